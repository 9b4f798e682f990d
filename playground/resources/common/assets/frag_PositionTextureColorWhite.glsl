precision lowp float;
uniform sampler2D u_texture;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    gl_FragColor = vec4(v_color.a * texture2D(u_texture, v_texCoord).a);
}
