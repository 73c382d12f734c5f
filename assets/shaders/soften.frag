// A picture out of focus: what lies behind something that is to be looked at.
in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform vec4 amounts;      // xy: one pixel

const int TAPS = 56;
const float REACH = 0.022; // of the picture's height

void main() {
    vec2 reach = vec2(amounts.x / amounts.y, 1.0) * REACH;
    vec3 sum = vec3(0.0);
    for (int i = 0; i < TAPS; i++) {
        // Turned by the golden angle, so that they fill a disc evenly.
        float angle = float(i) * 2.39996;
        sum += texture(picture, place + vec2(cos(angle), sin(angle)) * sqrt((float(i) + 0.5) / float(TAPS)) * reach).rgb;
    }
    result = vec4(sum / float(TAPS), 1.0);
}
