/*
 * Draws small scenes on a canvas and compares single pixels, covering sprites, bars, render
 * textures, clipping, shaders, textures and the loss of the GL context. Most tests build a Canvas
 * first, place nodes in its scene and then read colours with at(), whose y grows upwards. The
 * picture used throughout is squares(), 16 by 16, with red and green above blue and white. After a
 * change to something already read, show() has to draw the scene anew.
 */
#include "Canvas.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {
// With the anchor at {0, 0}, x and y are the lower left corner, so expected pixels can be counted
// from there. The node comes back in its own type, so creating, placing and changing it can be
// chained.
template <class T>
T* stand(T* node, Node* parent, float x, float y) {
    node->setAnchorPoint({0, 0});
    node->setPosition(x, y);
    parent->addChild(node);
    return node;
}
}  // namespace

TEST(Sprite, ShowsItsPartOfThePicture) {
    struct {
        const char* what;
        void (*change)(Sprite*);
        Color4 lowerLeft, lowerRight, upperLeft, upperRight;
    } cases[] = {
        {"whole", [](Sprite*) {}, blue, white, red, green},
        {"mirrored", [](Sprite* s) { s->setFlipX(true); }, white, blue, green, red},
        {"top half",
         [](Sprite* s) {
             // Picture rows count from the top, so this takes red and green. The sprite becomes 8
             // high, covers y from 10 to 18 and leaves the samples at 24 black.
             s->setPictureRect({0, 0, 16, 8});
         },
         red, green, black, black},
        {"half faded", [](Sprite* s) { s->setOpacity(127); }, Color3(0, 0, 127), Color3(127, 127, 127),
         Color3(127, 0, 0), Color3(0, 127, 0)},
        {"tinted",
         [](Sprite* s) {
             // The tint multiplies channel by channel: white and red keep their red, while blue
             // and green have none and turn black.
             s->setColor({255, 0, 0});
         },
         black, red, red, black},
        {"without a frame", [](Sprite* s) { s->setDisplayFrame(nullptr); }, black, black, black, black},
        // On the sheet it lies on its side, and a strip of 8 was cut off below it.
        {"turned and trimmed",
         [](Sprite* s) {
             // The offset leads from the middle of the original to the middle of what is left of
             // it: 12 - 8 = 4 upwards, so the rest fills y from 8 to 16. The rect gives the
             // upright size 16 by 8, but on the sheet it takes 8 across and 16 down, red above
             // blue. Turned upright, red is on the left and blue on the right.
             const Point offset(0, 4);
             s->setDisplayFrame(
                 make<SpriteFrame>(s->getTexture(), Rect(0, 0, 16, 8), true, offset, Size(16, 16)).get());
         },
         black, black, red, blue},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Canvas canvas;
        c.change(stand(Sprite::create(squares()), canvas.scene, 10, 10));
        // The sprite covers 10 to 26 both ways and its quarters meet at 18, so 12 and 24 lie well
        // inside a quarter.
        EXPECT_EQ(canvas.at(12, 12), c.lowerLeft);
        EXPECT_EQ(canvas.at(24, 12), c.lowerRight);
        EXPECT_EQ(canvas.at(12, 24), c.upperLeft);
        EXPECT_EQ(canvas.at(24, 24), c.upperRight);
    }
}

TEST(Sprite, KeepsItsPictureWhenOnlyTheContentSizeChanges) {
    Canvas canvas;
    Sprite* sprite = stand(Sprite::create(squares()), canvas.scene, 0, 0);
    sprite->setContentSize({40, 40});
    // A picture stretched to 40 would show its blue quarter here, as that would reach to 20. At
    // its own size, 12 is past the middle at 8, and 20 is already outside.
    EXPECT_EQ(canvas.at(12, 12), green);
    EXPECT_EQ(canvas.at(20, 20), black);
}

TEST(Sprite, LosesItsSizeWithItsFrame) {
    View::open(View::none);
    auto* sprite = Sprite::create(squares());
    EXPECT_EQ(sprite->getContentSize(), Size(16, 16));
    sprite->setDisplayFrame(nullptr);
    EXPECT_EQ(sprite->getContentSize(), Size());
    EXPECT_EQ(sprite->getTexture(), nullptr);
    // The cast picks the overload for frames. No frame gives no sprite, while a frame without a
    // texture, as in the next line, gives a sprite of size zero.
    EXPECT_EQ(Sprite::create(static_cast<SpriteFrame*>(nullptr)), nullptr);
    EXPECT_EQ(Sprite::create(make<SpriteFrame>().get())->getContentSize(), Size());
}

TEST(Sprite, NeighboursOnOneSheetTakeOneDrawCall) {
    Canvas canvas;
    Texture* sheet = squares();
    for (int i = 0; i < 5000; ++i) canvas.scene->addChild(Sprite::create(sheet));
    canvas.show();
    // The second call leaves room for the batch to be sent once on the way, but not for one call
    // per sprite.
    EXPECT_LE(Director::drawCalls(), 2);
}

TEST(BarTimer, ShowsItsPictureFromTheLeft) {
    Canvas canvas;
    BarTimer* bar = stand(BarTimer::create(Sprite::create(squares())), canvas.scene, 0, 0);
    bar->setPercentage(25);
    // A quarter of 16 is 4 columns, so 3 is the last one shown. The picture is cut, not squeezed:
    // squeezed into 4 columns it would be white here.
    EXPECT_EQ(canvas.at(3, 3), blue);
    EXPECT_EQ(canvas.at(5, 3), black);
    bar->setPercentage(75);
    canvas.show();
    EXPECT_EQ(canvas.at(11, 12), green);
    EXPECT_EQ(canvas.at(13, 12), black);
}

TEST(RenderTexture, DrawsANodeThatWasNeverShownUnclippedAndRestoresTheRest) {
    Canvas canvas;
    auto* layer = ColorLayer::create(255, 0, 0, 128);
    layer->setContentSize({4, 4});
    auto* target = RenderTexture::create(8, 8);
    // A clip of one pixel is in force when the target begins. If it also held inside the target,
    // the pixel at column 3 checked below would stay empty.
    Scissor::push(0, 0, 1, 1);
    target->begin();
    layer->visit();
    target->end();
    Scissor::pop();
    const auto& pixels = target->image()->pixels();
    // Row 4 from the top of 8 is y = 3 from below, the highest row of the 4 by 4 layer. The image
    // holds the full red beside its alpha, not a red already multiplied by it.
    EXPECT_EQ(Canvas::colorAt(pixels, 8, 3, 4), Color4(255, 0, 0, 128));
    EXPECT_EQ(Canvas::colorAt(pixels, 8, 3, 3), clear);  // the first row is the top one
    EXPECT_EQ(Canvas::colorAt(pixels, 8, 4, 4), clear);

    stand(target, canvas.scene, 20, 20);
    // The alpha counts once: 255 * 128 / 255 = 128 over black. Applied again when the target is
    // shown, it would leave about 64.
    EXPECT_EQ(canvas.at(21, 21), Color4(128, 0, 0, 255));
    EXPECT_EQ(canvas.at(21, 25), black);
    EXPECT_EQ(canvas.at(1, 1), black);
}

namespace {
// Clips itself and its children to a box given as x, y, width and height. The push has to come
// before Node::visit() and the pop after it, so that the children are clipped and the siblings
// drawn later are not.
struct Clipped : Node {
    int box[4];
    Clipped(int x, int y, int w, int h) : box{x, y, w, h} {}
    void visit() override {
        Scissor::push(box[0], box[1], box[2], box[3]);
        Node::visit();
        Scissor::pop();
    }
};
}  // namespace

TEST(Scissor, AClippedNodeInAClippedNodeShowsOnlyWhatBothLetThrough) {
    Canvas canvas;
    const auto outer = make<Clipped>(0, 0, 20, 64), inner = make<Clipped>(10, 0, 54, 64);
    // A negative width must let nothing through. This node is added after the red one, so any
    // green that got out would lie over it.
    const auto empty = make<Clipped>(30, 0, -5, 9);
    canvas.scene->addChild(outer.get());
    outer->addChild(inner.get());
    outer->addChild(empty.get());
    inner->addChild(ColorLayer::create(255, 0, 0, 255));
    empty->addChild(ColorLayer::create(0, 255, 0, 255));
    // The boxes share x from 10 to 20: 9 is outside the inner one, 15 is in both, and 21 is
    // outside the outer one.
    EXPECT_EQ(canvas.at(9, 5), black);
    EXPECT_EQ(canvas.at(15, 5), red);
    EXPECT_EQ(canvas.at(21, 5), black);
}

namespace {
// Left of 8 in its own space the picture of unit 0, right of it that of unit 1.
struct Joined : Sprite {
    Ref<Texture> second = squares();
    void draw() override {
        const float edge[] = {8, 0, 0};
        // The uniforms and the texture of unit 1 must be in place before quadAlone() draws. The
        // edge is compared with a_position.x, so the corners have to reach the shader in the
        // node's own space, with u_matrix moving them afterwards.
        getShader()->setUniform3("u_edge", edge, 1);
        getShader()->setUniform("u_second", 1);
        GL::bindTexture(second->glName(), 1);
        Draw::quadAlone(quad(), getTexture(), getBlendFunc(), getShader());
    }
};
}  // namespace

TEST(ShaderProgram, MayWorkWithPlacesInTheNodeAndASecondPicture) {
    Canvas canvas;
    const auto program = make<ShaderProgram>(R"(
        attribute vec4 a_position;
        attribute vec2 a_texCoord;
        uniform mat4 u_matrix;
        varying vec2 v_texCoord;
        varying float v_x;
        void main() { gl_Position = u_matrix * a_position; v_texCoord = a_texCoord; v_x = a_position.x; })",
                                             R"(
        precision mediump float;
        uniform sampler2D u_texture, u_second;
        uniform vec3 u_edge[1];
        varying vec2 v_texCoord;
        varying float v_x;
        void main() {
            gl_FragColor = v_x < u_edge[0].x ? texture2D(u_texture, v_texCoord) : texture2D(u_second, v_texCoord);
        })");
    ASSERT_TRUE(program->link());
    stand(Sprite::create(squares()), canvas.scene, 0, 0);
    const auto joined = make<Joined>();
    joined->setTexture(Texture::create(picture(1, {red}).get()));
    // The texture has a single pixel, so the rect is what makes the quad 16 by 16 and gives it a
    // part to the right of 8.
    joined->setPictureRect({0, 0, 16, 16});
    joined->setShader(program.get());
    stand(joined.get(), canvas.scene, 20, 0);
    stand(Sprite::create(squares()), canvas.scene, 40, 0);
    // The node stands at 20: 22 is 2 in its own space and shows the first picture, while 34 is 14
    // and shows the second.
    EXPECT_EQ(canvas.at(22, 2), red);
    EXPECT_EQ(canvas.at(34, 2), white);
    for (int x : {0, 40}) EXPECT_EQ(canvas.at(x + 12, 12), green);  // what stands around it is drawn as ever
}

TEST(Texture, ALargeFileIsUnpackedAsideAndADamagedOneShowsNothing) {
    constexpr int side = 300;
    const std::string whole = pngBytes(*picture(side, std::vector<Color4>(side * side, Color4(0, 255, 0, 127))));
    std::string damaged = whole;
    // Overwrites 20 bytes in the middle and leaves the beginning as it was. Such a file still
    // yields a sprite, which then stays empty, whereas the one cut in half is refused by
    // Textures::add() at once.
    damaged.replace(whole.size() / 2, 20, 20, 'x');
    MemoryFiles files({{"whole.png", whole}, {"damaged.png", damaged}, {"cut.png", whole.substr(0, whole.size() / 2)}});
    Canvas canvas;
    EXPECT_EQ(Textures::add("cut.png"), nullptr);
    EXPECT_EQ(stand(Sprite::createWithFile("whole.png"), canvas.scene, 30, 0)->getContentSize(), Size(side, side));
    stand(Sprite::createWithFile("damaged.png"), canvas.scene, 0, 0);
    EXPECT_EQ(canvas.at(10, 10), black);
    // The damaged sprite was added later and is placed over this point too, so anything it drew
    // would show here. Green at alpha 127 over black gives 127.
    EXPECT_EQ(canvas.at(40, 10), Color4(0, 127, 0, 255));
    Textures::purge();
}

TEST(LostContext, PicturesAndProgramsReturn) {
    const Ref<Image> green8 = picture(8, std::vector<Color4>(64, green));
    MemoryFiles files({{"green.png", pngBytes(*green8)}});
    Canvas canvas;
    stand(Sprite::create(squares()), canvas.scene, 0, 0);
    Sprite* fromFile = stand(Sprite::createWithFile("green.png"), canvas.scene, 20, 0);
    const auto inverted = make<ShaderProgram>(Shaders::vertexText(), R"(
        precision mediump float;
        uniform sampler2D u_texture;
        varying vec2 v_texCoord;
        void main() { gl_FragColor = vec4(1.0 - texture2D(u_texture, v_texCoord).rgb, 1.0); })");
    ASSERT_TRUE(inverted->link());
    Shaders::add("inverted", inverted.get());
    fromFile->setShader(inverted.get());
    canvas.show();
    // Plain auto makes a copy, which the later show() cannot overwrite.
    const auto before = canvas.shown;
    EXPECT_EQ(canvas.at(21, 1), Color4(255, 0, 255, 255));

    View::makeSurface(View::offscreen, 64, 64);
    // What was remembered of the old context's bindings does not hold in the new one, so it is
    // dropped before programs, drawing buffers and textures are made again. The next picture is
    // drawn only when all of them are back.
    GL::forgetState();
    Shaders::reload();
    Draw::reload();
    Textures::reloadAll();
    Director::setGLDefaults();
    canvas.show();
    EXPECT_EQ(canvas.shown, before);
    Textures::purge();
}
