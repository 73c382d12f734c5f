// The last touch on the finished picture.
#include "grade.glsl"

in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D glow;
uniform vec4 amounts;      // x: glow, y: vignette

void main() {
    vec4 taken = texture(picture, place);
    vec3 colour = taken.rgb;
#ifdef GLOW
    colour = shine(colour, texture(glow, place).rgb * amounts.x);
#endif
    colour = grade(colour, place, amounts.y);
#ifdef TOP_DOWN
    result = vec4(colour * taken.a, taken.a);
#else
    result = vec4(colour, 1.0);
#endif
}
