#include "frame.glsl"

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 colour;       // display values, multiplied by opacity; opacity 0 adds light

out vec2 place;
out vec4 shade;

void main() {
    gl_Position = viewProjection * vec4(position, 1.0);
    place = texturePlace;
    vec3 toCamera = camera.xyz - position;
    float metres = length(toCamera);
    float away = metres * haze.w;
    float fog = away * away / (away * away + 0.5);
    // Smoke that the eye drives through would veil everything.
    shade = vec4(mix(colour.rgb, develop(hazeColour(-normalize(toCamera))) * colour.a, fog), colour.a) * smoothstep(0.5, 3.0, metres);
}
