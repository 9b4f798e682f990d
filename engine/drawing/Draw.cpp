/*
 * Turns quads into OpenGL calls, gathering neighbours that share picture, blending, program and
 * hardness in one batch. Corners are moved to window space as they are collected, so a new node
 * transform doesn't end a batch. A change of those shared settings, a full batch or a call into GL
 * sends it off. reload() has to run before the first shape, because it makes the white pixel and
 * the index buffer that drawing relies on.
 */
#include "engine/drawing/Draw.h"

#include "engine/drawing/GL.h"
#include "engine/drawing/ShaderProgram.h"
#include "engine/drawing/Shaders.h"
#include "engine/drawing/Texture.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Sprite.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <utility>
#include <vector>

namespace engine {

namespace {
// The indices are unsigned shorts: 4096 quads use 0 to 16383, and more than 16384 quads would not
// fit.
constexpr int mostQuads = 4096;
constexpr BlendFunc overlay{GL_ONE, GL_ONE_MINUS_SRC_ALPHA};

// Neighbours that share picture, blending and program.
struct Batch {
    std::vector<Vertex> corners = std::vector<Vertex>(mostQuads * 4);
    int quads = 0;
    unsigned picture = 0;
    BlendFunc blend = overlay;
    ShaderProgram* program = nullptr;
    // A soft picture is held by name alone, which works because GL::deleteTexture flushes before
    // the name goes.
    Ref<Texture> aliased;  // the picture again while its pixels are hard
};
Batch batch;
unsigned whitePixel = 0, indexBuffer = 0;

void pointTo(const Vertex* corners) {
    const char* first = reinterpret_cast<const char*>(corners);
    // These are addresses in main memory, so no array buffer may be bound here. The color follows
    // three floats, at byte 12, and the texture place follows its four bytes, at 16.
    glVertexAttribPointer(ShaderProgram::position, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), first);
    glVertexAttribPointer(ShaderProgram::color, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), first + 12);
    glVertexAttribPointer(ShaderProgram::texCoord, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), first + 16);
}

void makeWhitePixel() {
    // Plain shapes are drawn with this picture, so they go through the same batch and programs as
    // sprites.
    const unsigned char white[] = {255, 255, 255, 255};
    glGenTextures(1, &whitePixel);
    GL::bindTexture(whitePixel);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, white);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
}

// Two triangles a quad, the same for every batch.
void makeIndexBuffer() {
    std::vector<unsigned short> corners;
    corners.reserve(mostQuads * 6);
    for (int quad = 0; quad < mostQuads; ++quad)
        for (int corner : {0, 1, 2, 2, 1, 3}) corners.push_back(static_cast<unsigned short>(quad * 4 + corner));
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(corners[0])), corners.data(),
                 GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
}

Quad plainQuad(const Rect& area, const Color4& color) {
    // The overlay blending adds the source color as it is, so alpha has to be in it already: 200
    // at alpha 128 becomes 100.
    const auto share = [&](int part) { return part * color.a / 255; };
    const Color4 premultiplied(share(color.r), share(color.g), share(color.b), color.a);
    const auto corner = [&](float x, float y) { return Vertex{x, y, 0, premultiplied, 0, 0}; };
    // Bottom left, bottom right, top left, top right: the index pattern and the triangle strip
    // both count on this order.
    return {corner(area.minX(), area.minY()), corner(area.maxX(), area.minY()), corner(area.minX(), area.maxY()),
            corner(area.maxX(), area.maxY())};
}

unsigned pictureOf(Texture* texture) {
    // Without a texture the white pixel leaves the corner colors as they are.
    return texture ? texture->glName() : whitePixel;
}
}  // namespace

void Draw::rect(const Rect& area, const Color4& color) {
    quad(plainQuad(area, color), nullptr, overlay);
}

// One unit wide, inside the area.
void Draw::outline(const Rect& area, const Color4& color) {
    const float width = area.size.width, height = area.size.height;
    rect({area.minX(), area.minY(), width, 1}, color);
    rect({area.minX(), area.maxY() - 1, width, 1}, color);
    // The sides leave out the rows that top and bottom have covered, or a translucent color would
    // be darker in the corners. A height of 10 leaves 8.
    rect({area.minX(), area.minY() + 1, 1, height - 2}, color);
    rect({area.maxX() - 1, area.minY() + 1, 1, height - 2}, color);
}

void Draw::quad(const Quad& corners, Texture* texture, const BlendFunc& blend, ShaderProgram* program) {
    // Name 0 stands for nothing to draw: the window is skipped, or the texture has no GL name.
    const unsigned picture = skips_ ? 0 : pictureOf(texture);
    if (!picture) return;
    Texture* hard = aliased_ ? texture : nullptr;
    if (batch.quads == mostQuads || picture != batch.picture || program != batch.program || !(blend == batch.blend) ||
        hard != batch.aliased) {
        // Must come before the new settings are stored, since flush() draws with those in the
        // batch.
        flush();
        batch.picture = picture;
        batch.program = program;
        batch.blend = blend;
        batch.aliased = hard;
    }
    const Transform t = transform_;
    // The four corners are read as an array that begins at bottomLeft. Depth, color and texture
    // place are copied unchanged.
    const Vertex* from = &corners.bottomLeft;
    Vertex* to = &batch.corners[std::size_t(batch.quads++) * 4];
    for (int i = 0; i < 4; ++i) {
        to[i] = from[i];
        to[i].x = t.a * from[i].x + t.c * from[i].y + t.tx;
        to[i].y = t.b * from[i].x + t.d * from[i].y + t.ty;
    }
}

void Draw::quadAlone(const Quad& corners, Texture* texture, const BlendFunc& blend, ShaderProgram* program) {
    // The corners stay in the node's space here; the program's matrices have to bring them to the
    // window.
    const unsigned picture = skips_ ? 0 : pictureOf(texture);
    if (!picture || !program) return;
    program->use();
    program->setMatrices();
    GL::blend(blend.source, blend.destination);
    GL::bindTexture(picture);
    pointTo(&corners.bottomLeft);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    Director::countDraw();
}

void Draw::flush() {
    // Emptied first, because GL::blend and GL::bindTexture below call flush() again; that inner
    // call finds 0 quads and returns.
    const int quads = std::exchange(batch.quads, 0);
    if (!quads) return;
    const Ref<Texture> hard = std::exchange(batch.aliased, nullptr);
    // Hardness belongs to the texture, not to the quad, so it is switched on for this one call and
    // off again after it.
    if (hard) hard->setAliased(true);
    ShaderProgram* program = batch.program ? batch.program : Shaders::get(Shaders::standard);
    program->use();
    program->setMatrix(projection_);
    GL::blend(batch.blend.source, batch.blend.destination);
    GL::bindTexture(batch.picture);
    pointTo(batch.corners.data());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    // With the index buffer bound, the null is an offset into it: 10 quads read its first 60
    // indices.
    glDrawElements(GL_TRIANGLES, quads * 6, GL_UNSIGNED_SHORT, nullptr);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    if (hard) hard->setAliased(false);
    Director::countDraw();
}

void Draw::clear() {
    if (!View::shared()->canDraw() || skips_) return;
    // Sent before the clearing, or the quads would turn up on top of the new frame.
    flush();
    glClear(GL_COLOR_BUFFER_BIT);
}

void Draw::reload() {
    if (!View::shared()->canDraw()) return;
    // Quads collected before the loss name pictures of the old context, so they are dropped, not
    // drawn. GL::forgetState() has to come before this, or binding the white pixel could be taken
    // for done.
    batch.quads = 0;
    makeWhitePixel();
    makeIndexBuffer();
    glClearColor(0, 0, 0, 1);
    glEnable(GL_BLEND);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    for (unsigned place : {ShaderProgram::position, ShaderProgram::color, ShaderProgram::texCoord})
        glEnableVertexAttribArray(place);
    setTarget({View::shared()->getWidth(), View::shared()->getHeight()}, false);
}

void Draw::setTarget(const Size& size, bool picture) {
    // What was collected belongs to the old viewport and projection.
    flush();
    glViewport(0, 0, int(size.width), int(size.height));
    const float up = picture ? -1.0f : 1.0f;
    // At a height of 100, y = 0 goes to -1 and y = 100 to 1 in the window; in a picture they go to
    // 1 and -1.
    projection_ = {2 / size.width, 0, 0, up * 2 / size.height, -1, -up};
}

}  // namespace engine
