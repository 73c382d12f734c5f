// The sea. The vertex colour's alpha says how far the shore is: 0 at the waterline, 1 in open water.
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

uniform sampler2D grain;

void main() {
    float time = camera.w;
    vec2 place = worldPlace.xz;
    float a = texture(grain, place * 0.045 + vec2(time * 0.010, time * 0.006)).r;
    float b = texture(grain, place.yx * 0.11 - vec2(time * 0.017, -time * 0.009)).r;
    float swell = texture(grain, place * 0.012 + vec2(-time * 0.004, time * 0.005)).r;
    vec3 toCamera = camera.xyz - worldPlace;
    float distance = length(toCamera);
    vec3 view = -toCamera / distance;
    float calm = clamp(distance * 0.004, 0.0, 0.8);
    vec3 normal = normalize(vec3((a - 0.5) * 0.5 * (1.0 - calm), 1.0, (b - 0.5) * 0.5 * (1.0 - calm)));

    float edge = 1.0 - max(dot(-view, normal), 0.0);
    float fresnel = 0.04 + 0.75 * edge * edge * edge * edge * edge;
    vec3 mirrored = reflect(view, normal);
    mirrored.y = abs(mirrored.y);
    vec3 sky = mix(hazeColour(mirrored), zenith.rgb, smoothstep(0.0, 0.55, mirrored.y));
    vec3 body = (inShade + fromSun * 0.8) * (0.72 + 0.5 * swell);
    vec3 light = mix(body, sky, fresnel * (1.0 - fogAndGloss.x));

    // Sparks of sun along the path of light.
    float glint = max(dot(mirrored, toSun.xyz), 0.0);
    glint *= glint; glint *= glint; glint *= glint; glint *= glint; glint *= glint;
    float sparkle = step(1.13, a + b * 0.6 + swell * 0.15) * 2.0 + 0.15;
    light += sunLight.rgb * glint * sparkle * (1.0 - fogAndGloss.x);

    // Foam comes and goes at the waterline in bands.
    float shore = surface.a;
    float wave = sin(shore * 34.0 + time * 0.9 + swell * 5.0) * 0.5 + 0.5;
    float foam = smoothstep(0.62, 0.78, (1.0 - shore * 3.2) + wave * 0.25 + (a - 0.5) * 0.9);
    light = mix(light, vec3(1.25, 1.2, 1.1), foam * 0.85 * step(shore, 0.6));
    result = vec4(develop(light), clamp(0.55 + shore * 2.0 + foam, 0.0, 1.0));
}
