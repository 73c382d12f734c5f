uniform sampler2DShadow shadowMap;     // near box in the left half, far box in the right

float lookUp(vec3 place, vec2 low, vec2 high) {
    if (midSky.w < 0.5)
        return texture(shadowMap, place);
    // Four taps, each already smoothed by the hardware, spread for a soft edge.
    vec2 spread = vec2(hazeTowardsSun.w * 0.5, hazeTowardsSun.w) * midSky.w;
    float sum = texture(shadowMap, vec3(clamp(place.xy + spread * vec2(-0.9, -0.4), low, high), place.z));
    sum += texture(shadowMap, vec3(clamp(place.xy + spread * vec2(0.4, -0.9), low, high), place.z));
    sum += texture(shadowMap, vec3(clamp(place.xy + spread * vec2(0.9, 0.4), low, high), place.z));
    sum += texture(shadowMap, vec3(clamp(place.xy + spread * vec2(-0.4, 0.9), low, high), place.z));
    return sum * 0.25;
}

// How much of the sun arrives: 0 in full shadow, 1 in the open.
float sunArriving(vec3 place) {
    if (sunLight.w == 0.0)
        return 1.0;
    vec2 edge = abs(place.xy - 0.5);
    if (max(edge.x, edge.y) < 0.495)
        return mix(1.0, lookUp(vec3(place.x * 0.5, place.yz), vec2(0.001), vec2(0.499, 0.999)), sunLight.w);
    if (zenith.w < 0.5)
        return 1.0;
    vec3 far = place * farShadowScale.xyz + farShadowOffset.xyz;
    edge = abs(far.xy - 0.5);
    float border = max(edge.x, edge.y);
    if (border > 0.499)
        return 1.0;
    float lit = texture(shadowMap, vec3(far.x * 0.5 + 0.5, far.yz));
    return mix(1.0, lit, sunLight.w * clamp((0.499 - border) * 12.0, 0.0, 1.0));
}
