#ifdef DISSOLVES
uniform vec4 share;                    // xy: which part of a fixed pattern of pixels is drawn

in vec4 standing;

#ifdef STILL
// How much is left of an awning or a sign between the camera and its subject.
float left() {
    vec3 way = subject.xyz - camera.xyz;
    float along = clamp(dot(standing.xyz - camera.xyz, way) / max(dot(way, way), 0.01), 0.0, 0.85);
    float aside = distance(standing.xyz, camera.xyz + way * along);
    return 1.0 - subject.w * clamp(standing.w * 2.0, 0.0, 1.0) * (1.0 - smoothstep(1.3, 2.6, aside));
}
#else
// A large thing has a hole through which the subject is seen.
float left() {
    vec3 way = subject.xyz - camera.xyz, from = standing.xyz - camera.xyz;
    float along = dot(from, way) / max(dot(way, way), 0.01);
    float aside = distance(from, way * along) / max(along, 0.01);
    return 1.0 - standing.w * (1.0 - smoothstep(0.9, 1.3, aside)) * step(along, 0.9);
}
#endif

void dissolve() {
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    if (grain < share.x || grain >= share.y * left()) discard;
}
#else
void dissolve() { }
#endif

uniform sampler2DShadow shadowMap;     // near box in the left half, far box in the right

// How much of the sun arrives: 0 in full shadow, 1 in the open.
// Without a graphics card both sides of every branch are worked out, so the place is chosen first and looked up once.
float sunArriving(vec3 place) {
    vec2 edge = abs(place.xy - 0.5);
    bool isNear = max(edge.x, edge.y) < 0.495;
    vec3 far = place * farShadowScale.xyz + farShadowOffset.xyz;
    edge = abs(far.xy - 0.5);
    float farStrength = zenith.w * clamp((0.499 - max(edge.x, edge.y)) * 12.0, 0.0, 1.0);
    vec3 at = isNear ? place : far;
    at.x = at.x * 0.5 + (isNear ? 0.0 : 0.5);
#ifndef HARD_SHADOWS
    vec2 low = isNear ? vec2(0.001) : vec2(0.501, 0.001), high = low + vec2(0.498, 0.998);
    vec2 spread = vec2(hazeTowardsSun.w * 0.5, hazeTowardsSun.w) * midSky.w;
#endif
#ifdef SOFT_SHADOWS
    // The ring of taps is turned from pixel to pixel, so that the steps of the map dissolve into a fine penumbra.
    float turn = 6.2831853 * fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    vec2 ray = vec2(cos(turn), sin(turn));
    float lit = 0.0;
    for (int i = 0; i < 8; i++) {
        ray = mat2(-0.7374, 0.6755, -0.6755, -0.7374) * ray;
        lit += texture(shadowMap, vec3(clamp(at.xy + spread * ray * sqrt((float(i) + 0.5) / 8.0), low, high), at.z));
    }
    lit *= 0.125;
#elif defined(SMOOTH_SHADOWS)
    // Three taps, each already smoothed by the hardware.
    float lit = texture(shadowMap, vec3(clamp(at.xy + spread * vec2(-0.9, -0.2), low, high), at.z));
    lit += texture(shadowMap, vec3(clamp(at.xy + spread * vec2(0.6, -0.7), low, high), at.z));
    lit += texture(shadowMap, vec3(clamp(at.xy + spread * vec2(0.3, 0.9), low, high), at.z));
    lit /= 3.0;
#else
    float lit = texture(shadowMap, at);
#endif
    return mix(1.0, lit, sunLight.w * (isNear ? 1.0 : farStrength));
}
