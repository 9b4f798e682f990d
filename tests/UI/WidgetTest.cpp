#include "UI/controls/Usable.h"
#include "UI/widgets/HardPicture.h"
#include "UI/widgets/SheetFrame.h"
#include "UI/widgets/ZVShader.h"
#include "UI/widgets/ZVUIBase.h"
#include "engine/engine.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
constexpr int side = 64;
const Color3 red{200, 0, 0}, black{0, 0, 0}, grey{60, 60, 60}, brighter{240, 0, 0};

// A small window that is really drawn.
struct Widgets : testing::Test {
    Ref<Scene> scene;
    Ref<ZVUIBase> widget;

    void SetUp() override {
        View::open(View::offscreen, side, side);
        Files::setAssetRoot("playground/resources/common/assets");
        ZVShader::_instance()->loadDefaultShaders();
        scene = make<Scene>();
        Director::run(scene.get());
        widget = square(side, red);
        scene->addChild(widget.get());
    }
    static Ref<ZVUIBase> square(int size, const Color3& color) {
        std::vector<unsigned char> rgba;
        for (int i = 0; i < size * size; ++i) rgba.insert(rgba.end(), {color.r, color.g, color.b, 255});
        const auto texture = make<Texture>(make<Image>(size, size, rgba).get());
        Ref<ZVUIBase> made = ZVUIBase::createWithSpriteFrame(SpriteFrame::create(texture.get()));
        made->setAnchorPoint({});
        return made;
    }
    static Color3 at(int x, int y) {
        Director::frame(0);
        const std::vector<unsigned char> all = View::pixels();
        const auto* pixel = &all[std::size_t((side - 1 - y) * side + x) * 4];
        return {pixel[0], pixel[1], pixel[2]};
    }
    // Software renderers round differently.
    static void expectNear(const Color3& seen, const Color3& wanted) {
        EXPECT_NEAR(seen.r, wanted.r, 3);
        EXPECT_NEAR(seen.g, wanted.g, 3);
        EXPECT_NEAR(seen.b, wanted.b, 3);
    }
};
}  // namespace

TEST(TouchPriority, PutsPanelsAboveThoseBeneath) {
    const struct {
        int level, base, priority;
    } cases[] = {{1, -15, -100015}, {3, -15, -300015}, {1, 85, 100085}, {1, 0, -100000}, {0, -15, -100015}};
    for (const auto& [level, base, priority] : cases) {
        ZVUIBase::setUIBaseTouchPriority(level);
        EXPECT_EQ(ZVUIBase::calcTouchPriority(base), priority) << level << " " << base;
    }
}

TEST_F(Widgets, AreShadedAndComeBackToTheirColours) {
    expectNear(at(9, 9), red);
    widget->setGrayscale(true);
    expectNear(at(9, 9), grey);
    widget->make_grayscale(false);
    expectNear(at(9, 9), red);
    widget->setScale(0.5f);
    widget->make_grayscale(true);
    expectNear(at(31, 31), grey);
    expectNear(at(33, 33), black);
    widget->setGrayscale(false);
    expectNear(at(31, 31), red);
    widget->setBrightness(1.2f);
    expectNear(at(9, 9), brighter);
}

TEST_F(Widgets, ButtonsTurnGreyWithAllTheirPictures) {
    setFrameLoader(
        [](const std::string&, const std::string&) { return SpriteFrame::create(square(side, red)->getTexture()); });
    const Ref<ZVButton> button = make<ZVButton>();
    button->setAnchorPoint({});
    button->setFrame("sheet", "normal.png", "pressed.png");
    scene->addChild(button.get());
    widget->setVisible(false);

    setUsable(button.get(), false);
    expectNear(at(9, 9), grey);
    button->setFrame("sheet", "another.png");
    expectNear(at(9, 9), grey);
    button->switchState();
    expectNear(at(9, 9), grey);
    setUsable(button.get(), true);
    expectNear(at(9, 9), red);
    setFrameLoader([](const std::string&, const std::string& frame) { return SpriteFrames::frame(frame); });
}

TEST_F(Widgets, AreCutToTheShapeOfAnAncestorsMask) {
    const Ref<ZVUIBase> child = square(side, red);
    widget->addChild(child.get());
    const Ref<ZVUIBase> mask = square(side / 2, red);
    widget->set_mask(mask.get());
    expectNear(at(9, 9), red);
    expectNear(at(side - 9, 9), black);
    widget->removeAllChildren();  // the mask stays in force
    expectNear(at(side - 9, 9), black);
    widget->set_mask(nullptr);
    expectNear(at(side - 9, 9), red);
}

TEST_F(Widgets, ClipTheirChildrenAlsoBesideOthersThatDo) {
    const Ref<ZVUIBase> list = make<ZVUIBase>(), inner = make<ZVUIBase>(), late = square(side, red);
    widget->setVisible(false);
    list->setAnchorPoint({});
    list->setEnableClipping(true);
    list->setClippingRegion({0, 0, side / 2, side});
    scene->addChild(list.get());
    inner->setEnableClipping(true);
    list->addChild(inner.get());
    list->addChild(late.get());
    expectNear(at(9, 9), red);
    expectNear(at(side - 9, 9), black);

    late->setEnableTouch(true);
    const auto claims = [&](float x) { return late->touchBegan(make<Touch>(0, Point(x, 9)).get()); };
    EXPECT_TRUE(claims(9));
    EXPECT_FALSE(claims(side - 9));
}

TEST_F(Widgets, HaveAnOpacityCeilingOfTheirOwn) {
    const Ref<ZVUIBase> child = make<ZVUIBase>();
    widget->addChild(child.get());
    widget->setEnableAutoAlpha(false);
    widget->setMaxAlpha(128);
    widget->setEnableAutoAlpha(true);
    widget->setOpacity(200);
    EXPECT_EQ(widget->getOpacity(), 128);
    EXPECT_EQ(child->getOpacity(), 200);
}

TEST_F(Widgets, WithHardPixelsLeavesTheRestOfItsSheetSmooth) {
    const auto texture =
        make<Texture>(make<Image>(2, 1, std::vector<unsigned char>{200, 0, 0, 255, 0, 0, 200, 255}).get());
    HardPicture* hard = HardPicture::object();
    ZVUIBase* smooth = ZVUIBase::object();
    for (ZVUIBase* picture : {static_cast<ZVUIBase*>(hard), smooth}) {
        picture->setDisplayFrame(SpriteFrame::create(texture.get()));
        picture->setAnchorPoint({});
        picture->setScaleX(side / 2);
        scene->addChild(picture);
    }
    smooth->setPosition(0, 1);
    constexpr int besideTheMiddle = side / 2 - 1;
    EXPECT_EQ(at(besideTheMiddle, 0), red);
    EXPECT_GT(at(besideTheMiddle, 1).b, 50);
}
