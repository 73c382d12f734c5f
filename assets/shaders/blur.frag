in vec2 place;
out vec4 result;

uniform sampler2D picture;
uniform vec4 amounts;      // xy: one step, z: what counts as bright

void main() {
    vec3 sum = texture(picture, place).rgb * 0.2270;
    sum += (texture(picture, place + amounts.xy * 1.3846).rgb + texture(picture, place - amounts.xy * 1.3846).rgb) * 0.3162;
    sum += (texture(picture, place + amounts.xy * 3.2308).rgb + texture(picture, place - amounts.xy * 3.2308).rgb) * 0.0703;
    result = vec4(max(sum - amounts.z, 0.0) / (1.0 - amounts.z), 1.0);
}
