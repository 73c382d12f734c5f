#include "frame.glsl"
#include "shadow.glsl"

in vec3 inShade;
in vec3 fromSun;
in vec3 shadowPlace;
out vec4 result;

void main() {
    dissolve();
#ifdef UNLIT
    result = vec4(develop(inShade), 1.0);
#else
    result = vec4(develop(inShade + fromSun * sunArriving(shadowPlace)), 1.0);
#endif
}
