// Car paint and glass: the sky and the sun mirror in them.
#include "frame.glsl"
#include "shadow.glsl"

in vec3 inShade;
in vec3 fromSun;
in vec3 shadowPlace;
in vec3 worldPlace;
in vec3 worldNormal;
in vec4 surface;
in vec2 fogAndGloss;
out vec4 result;

vec3 mirroredSky(vec3 direction) {
    vec3 air = hazeColour(direction);
    vec3 sky = mix(air, zenith.rgb, smoothstep(0.02, 0.6, direction.y));
    vec3 ground = groundLight.rgb * 0.55;
    return mix(ground, sky, smoothstep(-0.12, 0.06, direction.y));
}

void main() {
    dissolve();
    vec3 normal = normalize(worldNormal);
    vec3 view = normalize(worldPlace - camera.xyz);
    float facing = abs(dot(view, normal));
    float edge = 1.0 - facing;
    float fresnel = edge * edge * edge * edge;
    vec3 mirrored = reflect(view, normal);
    float lit = sunArriving(shadowPlace);
    float glint = max(dot(mirrored, toSun.xyz), 0.0);
    glint *= glint; glint *= glint; glint *= glint; glint *= glint; glint *= glint;    // to the 32nd
    float clear = 1.0 - fogAndGloss.x;
#ifdef GLASS
    float share = 0.22 + 0.7 * fresnel;
    vec3 light = mix(inShade + fromSun * lit * 0.35, mirroredSky(mirrored), share * clear);
    light += sunLight.rgb * (glint * glint * lit * 1.5 * clear);
    result = vec4(develop(light), min(1.0, surface.a * 0.55 + fresnel + glint));
#else
    float share = (0.05 + 0.55 * fresnel) * fogAndGloss.y;
    vec3 light = mix(inShade + fromSun * lit, mirroredSky(mirrored), share * clear);
    light += sunLight.rgb * ((glint * 0.12 + glint * glint * glint * 0.6) * lit * fogAndGloss.y * clear);
    result = vec4(develop(light), 1.0);
#endif
}
