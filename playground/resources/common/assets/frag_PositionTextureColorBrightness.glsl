precision mediump float;
uniform sampler2D u_texture;
uniform float f_brightness;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    vec4 color = v_color * texture2D(u_texture, v_texCoord);
    gl_FragColor = vec4(min(color.rgb * f_brightness, color.a), color.a);
}
