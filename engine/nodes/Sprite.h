// A picture in a scene. Without one it has size 0 and draws nothing, and is still a good parent and touch area.
#pragma once

#include "engine/nodes/ColorNode.h"
#include "engine/nodes/Node.h"

namespace engine {

class ShaderProgram;
class SpriteFrame;
class Texture;

struct Vertex {
    float x = 0, y = 0, z = 0;
    Color4 color;
    float u = 0, v = 0;
};
static_assert(sizeof(Vertex) == 24, "shaders read positions at 0, colours at 12, texture places at 16");

// Four corners in triangle-strip order, in the node's own space.
struct Quad {
    Vertex bottomLeft, bottomRight, topLeft, topRight;
};

struct BlendFunc {
    unsigned source, destination;
    bool operator==(const BlendFunc&) const = default;
};

class Sprite : public Node, public ColorNode {
public:
    Sprite();
    ~Sprite() override;
    static Sprite* create();
    static Sprite* create(SpriteFrame* frame);  // null for a null frame
    static Sprite* create(Texture* texture);
    static Sprite* createWithFile(const std::string& picture);  // null when there is no such picture
    virtual bool init(SpriteFrame* frame);

    // Size = the frame's untrimmed size; the scale stays. Null: no texture, size 0.
    virtual void setDisplayFrame(SpriteFrame* frame);
    SpriteFrame* getDisplayFrame() const;  // autoreleased; null without a texture
    // Changes no rectangle.
    virtual void setTexture(Texture* texture);
    Texture* getTexture() const { return texture_.get(); }
    // Its size becomes the content size. y counts from the picture's top: a lower height shows the top part.
    virtual void setPictureRect(const Rect& rect);
    const Rect& getPictureRect() const { return rect_; }

    void setFlipX(bool flip);  // mirrors the picture in its own box, not the children
    bool isFlipX() const { return flipX_; }
    void setShader(ShaderProgram* program);  // null keeps the old one
    ShaderProgram* getShader() const;        // at first the standard one
    void setBlendFunc(const BlendFunc& blend) { blend_ = blend; }
    const BlendFunc& getBlendFunc() const { return blend_; }
    const Quad& quad() const;  // premultiplied colours

    void draw() override;
    void setOpacity(unsigned char opacity) override;
    void setColor(const Color3& color) override;

private:
    Quad makeQuad() const;
    void showPart(const Rect& rect, bool rotated, const Point& offset, const Size& untrimmed);

    Ref<Texture> texture_;
    Ref<ShaderProgram> shader_;  // null: the standard one
    Rect rect_;
    Point offset_;
    Size untrimmed_;
    BlendFunc blend_;
    mutable Quad quad_;
    mutable bool quadOld_ = true;
    bool flipX_ = false, rotated_ = false;
};

}  // namespace engine
