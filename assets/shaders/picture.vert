out vec2 place;

void main() {
    vec2 corner = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
    place = corner;
#ifdef TOP_DOWN
    place.y = 1.0 - place.y;      // screens expect the first row to be the top one
#endif
}
