// Softens the steps along edges, for pictures taken with one sample a pixel.
#include "grade.glsl"

in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D glow;
uniform vec4 amounts;      // xy: size of a pixel, z: vignette, w: glow

// Green is most of what the eye calls bright, and the others need not be looked up.
float brightness(vec3 colour) { return colour.g; }

void main() {
    ivec2 pixel = ivec2(gl_FragCoord.xy), first = max(pixel - 1, 0), last = min(pixel + 1, textureSize(picture, 0) - 1);
    vec4 here = texelFetch(picture, pixel, 0);
    float middle = brightness(here.rgb);
    float northWest = brightness(texelFetch(picture, first, 0).rgb);
    float northEast = brightness(texelFetch(picture, ivec2(last.x, first.y), 0).rgb);
    float southWest = brightness(texelFetch(picture, ivec2(first.x, last.y), 0).rgb);
    float southEast = brightness(texelFetch(picture, last, 0).rgb);
    float low = min(middle, min(min(northWest, northEast), min(southWest, southEast)));
    float high = max(middle, max(max(northWest, northEast), max(southWest, southEast)));
    // A loop of one round: without a graphics card that is the only kind of branch that is really left out.
    for (bool isEdge = high - low >= max(0.035, high * 0.10); isEdge; isEdge = false) {
        // Along the edge, which runs across the steepest change.
        vec2 along = vec2(southWest + southEast - northWest - northEast, northWest + southWest - northEast - southEast);
        float shortest = min(abs(along.x), abs(along.y)) + (northWest + northEast + southWest + southEast) * 0.03 + 0.008;
        along = clamp(along / shortest, -6.0, 6.0) * amounts.xy;
        here.rgb = 0.5 * (textureLod(picture, place + along * 0.25, 0.0).rgb + textureLod(picture, place - along * 0.25, 0.0).rgb);
    }
    // The picture is enlarged afterwards, which softens it: what stands out does so a little more, but never beyond its surroundings.
    float around = 0.25 * (northWest + northEast + southWest + southEast);
    here.rgb += clamp(middle + (middle - around) * 0.6, low, high) - middle;
#ifdef GLOW
    here.rgb = shine(here.rgb, texture(glow, place).rgb * amounts.w);
#endif
#ifdef GRADED
    here.rgb = grade(here.rgb, place, amounts.z);
#endif
    result = here;
}
