// Softens the steps along edges, for pictures taken with one sample a pixel.
#include "grade.glsl"

in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform vec4 amounts;      // xy: size of a pixel, z: vignette

float brightness(vec3 colour) { return dot(colour, vec3(0.30, 0.59, 0.11)); }

vec4 finish(vec4 colour) {
#ifdef GRADED
    colour.rgb = grade(colour.rgb, place, amounts.z);
#endif
    return colour;
}

void main() {
    vec4 here = textureLod(picture, place, 0.0);
    ivec2 pixel = ivec2(gl_FragCoord.xy), first = max(pixel - 1, 0), last = min(pixel + 1, textureSize(picture, 0) - 1);
    float middle = brightness(here.rgb);
    float northWest = brightness(texelFetch(picture, first, 0).rgb);
    float northEast = brightness(texelFetch(picture, ivec2(last.x, first.y), 0).rgb);
    float southWest = brightness(texelFetch(picture, ivec2(first.x, last.y), 0).rgb);
    float southEast = brightness(texelFetch(picture, last, 0).rgb);
    float low = min(middle, min(min(northWest, northEast), min(southWest, southEast)));
    float high = max(middle, max(max(northWest, northEast), max(southWest, southEast)));
    if (high - low < max(0.035, high * 0.10)) {
        result = finish(here);
        return;
    }
    // Along the edge, which runs across the steepest change.
    vec2 along = vec2(southWest + southEast - northWest - northEast, northWest + southWest - northEast - southEast);
    float shortest = min(abs(along.x), abs(along.y)) + (northWest + northEast + southWest + southEast) * 0.03 + 0.008;
    along = clamp(along / shortest, -6.0, 6.0) * amounts.xy;
    vec3 close = 0.5 * (textureLod(picture, place + along * 0.1667, 0.0).rgb + textureLod(picture, place - along * 0.1667, 0.0).rgb);
    vec3 wide = 0.5 * close + 0.25 * (textureLod(picture, place + along * 0.5, 0.0).rgb + textureLod(picture, place - along * 0.5, 0.0).rgb);
    float reached = brightness(wide);
    result = finish(vec4(reached < low || reached > high ? close : wide, here.a));
}
