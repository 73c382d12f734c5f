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
    float away = length(toCamera) * haze.w;
    float fog = away * away / (away * away + 0.5);
    shade = vec4(mix(colour.rgb, develop(hazeColour(-normalize(toCamera))) * colour.a, fog), colour.a);
}
