// Large even surfaces: a quiet unevenness keeps sand, asphalt and plaster from looking like paper.
// The vertex colour's alpha chooses the pattern: 1 plain, 0.92 painted lines, 0.7 slabs, 0.4 cobbles, 0.1 ripples of sand.
#include "frame.glsl"
#include "shadow.glsl"

in vec3 inShade;
in vec3 fromSun;
in vec3 shadowPlace;
in vec3 worldPlace;
in vec4 surface;
out vec4 result;

uniform sampler2D grain;
uniform sampler2D patterns;

void main() {
    dissolve();
    // Height counts too, or a steep side would smear what it shows: it lies there in layers.
    float broad = texture(grain, worldPlace.xz * 0.021 + vec2(0.0, worldPlace.y * 0.11)).r;
    vec4 near = texture(patterns, worldPlace.zx * 0.19);
    float fine = surface.a > 0.85 ? 0.25 + 0.5 * near.r : surface.a > 0.55 ? near.g : surface.a > 0.25 ? near.b : near.a;
    float tone = 0.71 + 0.22 * broad + 0.36 * fine;
    result = vec4(develop((inShade + fromSun * sunArriving(shadowPlace)) * tone), 1.0);
}
