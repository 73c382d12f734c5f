in vec2 place;
in vec4 shade;
out vec4 result;

uniform sampler2D picture;

void main() {
    result = texture(picture, place) * shade;
}
