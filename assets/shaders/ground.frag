// Large even surfaces: a quiet unevenness keeps sand, asphalt and plaster from looking like paper.
#include "frame.glsl"
#include "shadow.glsl"

in vec3 inShade;
in vec3 fromSun;
in vec3 shadowPlace;
in vec3 worldPlace;
out vec4 result;

uniform sampler2D grain;

void main() {
    float broad = texture(grain, worldPlace.xz * 0.021).r;
    float fine = texture(grain, worldPlace.zx * 0.19).r;
    float tone = 0.80 + 0.22 * broad + 0.18 * fine;
    result = vec4(develop((inShade + fromSun * sunArriving(shadowPlace)) * tone), 1.0);
}
