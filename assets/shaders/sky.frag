#include "frame.glsl"

in vec3 direction;
out vec4 result;

uniform sampler2D clouds;    // r: how thick, g: how much light falls on it

void main() {
    vec3 look = normalize(direction);
    float height = max(look.y, 0.0);
    vec3 colour = mix(hazeColour(look), midSky.rgb, smoothstep(0.0, 0.22, height));
    colour = mix(colour, zenith.rgb, smoothstep(0.15, 0.75, height));

    float towards = max(dot(look, toSun.xyz), 0.0);
    float halo = pow(towards, 24.0) * 0.35 + pow(towards, 220.0) * 0.8;
    float disc = smoothstep(0.99955, 0.99975, towards);
    colour += sunLight.rgb * halo * 0.5;

    vec2 place = vec2(atan(look.x, -look.z) * 0.15915 + camera.w * 0.0004, 1.0 - height / 0.62);
    vec2 cloud = textureLod(clouds, place, 0.0).rg * step(height, 0.61);
    vec3 lit = mix(midSky.rgb * 0.55 + haze.rgb * 0.35, vec3(1.5, 1.36, 1.16) * min(1.0, dot(skyLight.rgb, vec3(0.62))) + sunLight.rgb * halo, cloud.g);
    lit = mix(hazeColour(look), lit, smoothstep(0.0, 0.16, height) * 0.75 + 0.1);
    colour = mix(colour + sunLight.rgb * disc * 4.0, lit, cloud.r);
    result = vec4(develop(colour), 1.0);
}
