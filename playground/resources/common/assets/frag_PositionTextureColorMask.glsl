precision mediump float;
uniform sampler2D u_texture;
uniform sampler2D u_mask_texture;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
varying mediump vec2 v_maskShare;
varying mediump vec2 v_maskCoord;
void main() {
    // The texture around the mask belongs to other pictures.
    vec2 inside = step(0.0, v_maskShare) * step(v_maskShare, vec2(1.0));
    float mask = inside.x * inside.y * texture2D(u_mask_texture, v_maskCoord).a;
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord) * mask;
}
