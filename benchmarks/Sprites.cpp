// A frame of 2,000 moving sprites in 200 nested nodes, against the same quads in one bare draw call.
#include "benchmarks/Bench.h"
#include "engine/engine.h"

#include <GLES2/gl2.h>

#include <vector>

using namespace engine;

namespace {
// Times the engine's frame for 2,000 sprites in a chain of nested nodes against a single
// hand-written draw call for the same quads. Both take their positions from placeOf, so they show
// the same picture for the same frame number. The engine's side advances that number and the bare
// side draws with it afterwards, and both wait for the drawing to end.
constexpr int nodes = 200, spritesPerNode = 10, sprites = nodes * spritesPerNode;
constexpr float side = 4;

// Moves each sprite by one point a frame and wraps at 950 and 630. Sprite 30 in frame 5 is at
// (1115 % 950, 335 % 630) = (165, 335).
Point placeOf(int sprite, int frame) {
    return {float((sprite * 37 + frame) % 950), float((sprite * 11 + frame) % 630)};
}

class Bare {
public:
    explicit Bare(Texture* texture) : corners_(sprites * 4), texture_(texture) {
        // Two triangles for each quad, which share the corners 1 and 2. The indices go up to
        // 7,999; unsigned short allows no more than 16,384 quads.
        for (unsigned short quad = 0; quad < sprites; ++quad)
            for (int corner : {0, 1, 2, 2, 1, 3}) indices_.push_back(static_cast<unsigned short>(quad * 4 + corner));
    }

    void draw(int frame) {
        for (int i = 0; i < sprites; ++i) {
            const Point p = placeOf(i, frame);
            Vertex* corner = &corners_[std::size_t(i) * 4];
            // The corners go left to right, first below, then above. The texture's second
            // coordinate is 1 below and 0 above.
            corner[0] = {p.x, p.y, 0, {}, 0, 1};
            corner[1] = {p.x + side, p.y, 0, {}, 1, 1};
            corner[2] = {p.x, p.y + side, 0, {}, 0, 0};
            corner[3] = {p.x + side, p.y + side, 0, {}, 1, 0};
        }
        Draw::clear();
        ShaderProgram* program = Shaders::get(Shaders::standard);
        Draw::setTransform({});
        program->use();
        program->setMatrices();
        GL::blend(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        GL::bindTexture(texture_->glName());
        const char* first = reinterpret_cast<const char*>(corners_.data());
        glVertexAttribPointer(ShaderProgram::position, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), first);
        // The offsets must match Vertex: three floats of position take 12 bytes, the four bytes of
        // colour end at 16.
        glVertexAttribPointer(ShaderProgram::color, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), first + 12);
        glVertexAttribPointer(ShaderProgram::texCoord, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), first + 16);
        glDrawElements(GL_TRIANGLES, GLsizei(indices_.size()), GL_UNSIGNED_SHORT, indices_.data());
        glFinish();
    }

private:
    std::vector<Vertex> corners_;
    std::vector<unsigned short> indices_;
    // Not owned: main holds the texture for longer than this object lives.
    Texture* texture_;
};
}  // namespace

int main() {
    View::open(View::offscreen);
    const auto image = make<Image>(int(side), int(side), std::vector<unsigned char>(int(side * side) * 4, 255));
    const auto texture = make<Texture>(image.get());
    const auto scene = make<Scene>();
    std::vector<Sprite*> moving;
    Node* parent = scene.get();
    for (int i = 0; i < nodes; ++i) {
        Node* node = Node::create();
        parent->addChild(node);
        // Each node hangs in the one before, so the last sprites lie 200 nodes deep.
        parent = node;
        for (int s = 0; s < spritesPerNode; ++s) {
            moving.push_back(Sprite::create(texture.get()));
            // Puts the sprite's corner at its position, as the bare quads have it.
            moving.back()->setAnchorPoint({});
            node->addChild(moving.back());
        }
    }
    Director::run(scene.get());
    Director::frame(1 / 30.0f);

    int frame = 0;
    const auto ours = [&] {
        ++frame;
        for (int i = 0; i < sprites; ++i) moving[std::size_t(i)]->setPosition(placeOf(i, frame));
        Director::frame(1 / 30.0f);
        glFinish();
    };
    Bare bare(texture.get());
    bench::compare(
        "sprites", 1.5, ours, [&] { bare.draw(frame); }, 200);
}
