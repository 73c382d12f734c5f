#include "frame.glsl"

uniform vec4 viewShape;      // x: width over height; y: tangent of half the field of view
out vec3 direction;

void main() {
    vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    vec3 forward = cross(cameraUp.xyz, cameraRight.xyz);
    direction = forward + (cameraRight.xyz * corner.x * viewShape.x + cameraUp.xyz * corner.y) * viewShape.y;
    gl_Position = vec4(corner, 1.0, 1.0);
}
