// The last touch on the finished picture.
in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D glow;
uniform vec4 amounts;      // x: glow, y: vignette

void main() {
    vec4 taken = texture(picture, place);
    vec3 colour = taken.rgb;
#ifdef GLOW
    vec3 shine = texture(glow, place).rgb;
    colour = 1.0 - (1.0 - colour) * (1.0 - shine * amounts.x);
#endif
    float grey = dot(colour, vec3(0.30, 0.59, 0.11));
    colour = mix(vec3(grey), colour, 1.10);
    // Lights lean to gold, darks to violet.
    colour += mix(vec3(0.014, 0.000, 0.012), vec3(0.016, 0.006, -0.018), grey);
    vec2 middle = place - 0.5;
    colour *= 1.0 - dot(middle, middle) * amounts.y;
#ifdef TOP_DOWN
    result = vec4(colour * taken.a, taken.a);
#else
    result = vec4(colour, 1.0);
#endif
}
