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
    // Returns to 0 after 1000 seconds: all that is multiplied with it comes round in that time.
    float time = camera.w;
    vec2 place = worldPlace.xz;
    float a = texture(grain, place * 0.16 + vec2(time * 0.022, time * 0.013)).r;
    float b = texture(grain, mat2(0.8, 0.6, -0.6, 0.8) * place * 0.21 - vec2(time * 0.031, -time * 0.017)).r;
    float swell = texture(grain, place * 0.017 + vec2(-time * 0.004, time * 0.005)).r;
    vec3 toCamera = camera.xyz - worldPlace;
    float distance = length(toCamera);
    vec3 view = -toCamera / distance;
    // Ripples too small to be seen one by one only roughen the mirror.
    float tilt = 0.34 / (1.0 + distance * 0.012);
    // Far off only the long swell shows: the ripples' pattern would repeat before the eye.
    float far = smoothstep(25.0, 110.0, distance);
    float wide = texture(grain, mat2(0.6, 0.8, -0.8, 0.6) * place * 0.0123 + vec2(time * 0.003, -time * 0.002)).r;
    tilt *= 1.0 - 0.7 * far;
    vec3 normal = normalize(vec3((mix(a, wide, far) - 0.5) * tilt, 1.0, (mix(b, swell, far) - 0.5) * tilt));

    float edge = 1.0 - max(dot(-view, normal), 0.0);
    float fresnel = 0.03 + 0.62 * edge * edge * edge * edge * edge;
    vec3 mirrored = reflect(view, normal);
    mirrored.y = abs(mirrored.y);
    vec3 sky = mix(hazeColour(mirrored), midSky.rgb, smoothstep(0.0, 0.12, mirrored.y));
    sky = mix(sky, zenith.rgb, smoothstep(0.1, 0.6, mirrored.y));
    vec3 body = (inShade + fromSun * 0.8) * (0.80 + 0.4 * swell);
    vec3 light = mix(body, sky, fresnel * (1.0 - fogAndGloss.x));

    // Crests catch the light in small bright strokes, most along the path of the sun.
    float crest = smoothstep(0.60, 0.66, a * 0.55 + b * 0.45 + swell * 0.06);
    light += sky * crest * 0.16 / (1.0 + distance * distance * 0.0004);
    float glint = max(dot(mirrored, toSun.xyz), 0.0);
    glint *= glint; glint *= glint; glint *= glint; glint *= glint;
    light += sunLight.rgb * glint * (crest * 1.3 + 0.10) * (1.0 - fogAndGloss.x);

    // Foam comes and goes at the waterline in bands.
    float shore = surface.a;
    float wave = sin(shore * 34.0 + time * 0.9047787 + swell * 5.0) * 0.5 + 0.5;
    float foam = smoothstep(0.62, 0.78, (1.0 - shore * 3.2) + wave * 0.25 + (a - 0.5) * 0.9);
    light = mix(light, vec3(1.25, 1.2, 1.1), foam * 0.85 * step(shore, 0.6));
    result = vec4(develop(light), clamp(0.55 + shore * 2.0 + foam, 0.0, 1.0));
}
