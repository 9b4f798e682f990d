attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_matrix;
uniform vec3 u_mask_coord_sp[2];   // lower left and upper right corner of the mask, in the widget's own space
uniform vec2 u_mask_coord_tex[2];  // the same corners in the mask's texture
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
varying mediump vec2 v_maskShare;  // 0 to 1 within the mask
varying mediump vec2 v_maskCoord;
void main() {
    gl_Position = u_matrix * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
    v_maskShare = (a_position.xy - u_mask_coord_sp[0].xy) / (u_mask_coord_sp[1].xy - u_mask_coord_sp[0].xy);
    v_maskCoord = u_mask_coord_tex[0] + v_maskShare * (u_mask_coord_tex[1] - u_mask_coord_tex[0]);
}
