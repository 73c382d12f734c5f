// Bright things shine over their edges.
vec3 shine(vec3 colour, vec3 glow) { return 1.0 - (1.0 - colour) * (1.0 - glow); }

// The mood of the picture.
vec3 grade(vec3 colour, vec2 place, float vignette) {
    float grey = dot(colour, vec3(0.30, 0.59, 0.11));
    colour = mix(vec3(grey), colour, 1.10);
    // Lights lean to gold, darks to violet.
    colour += mix(vec3(0.014, 0.000, 0.012), vec3(0.016, 0.006, -0.018), grey);
    vec2 middle = place - 0.5;
    return colour * (1.0 - dot(middle, middle) * vignette);
}
