/*
 * Labels are measured and painted in an offscreen view of 200 by 100. Their size has to be right
 * straight after a setter, with no frame in between, while the pixels follow when frames run.
 * Whole pixel buffers are compared to tell whether a text was painted at its final size or merely
 * stretched.
 */
#include "engine/engine.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Label, HasItsSizeAtOnceAndPaintsWhenSeen) {
    View::open(View::offscreen, 200, 100);
    auto scene = make<Scene>();
    auto label = make<Label>("一二", "Courier New", 20);
    EXPECT_EQ(label->getKind(), 6);
    EXPECT_EQ(label->getContentSize().width, 40);
    const float line = label->getContentSize().height;

    label->setDimensions({50, 0});
    // Each character is 20 wide, so two fit into 50 and the third goes to a second line.
    label->setString("一二三");
    EXPECT_EQ(label->getContentSize(), Size(50, 2 * line));
    // Without a fixed width the text is one line again: three characters of 10 make 30.
    label->setDimensions({});
    label->setFontSize(10);
    EXPECT_EQ(label->getContentSize().width, 30);
    label->setString("");
    label->setFontSize(20);
    // An empty text is 0 wide but keeps the height of a line.
    EXPECT_EQ(label->getContentSize(), Size(0, line));

    const auto red = [] {
        int count = 0;
        const auto pixels = View::pixels();
        // Each pixel takes four bytes, red first. Strong red with little green leaves out white
        // and pale edges.
        for (std::size_t i = 0; i < pixels.size(); i += 4) count += pixels[i] > 200 && pixels[i + 1] < 50;
        return count;
    };
    label->setColor({255, 0, 0});
    label->setPosition({100, 50});
    scene->addChild(label.get());
    Director::run(scene.get());
    Director::frame(0);
    EXPECT_EQ(red(), 0);
    label->setString("仙");
    Director::frame(0);
    const int once = red();
    EXPECT_GT(once, 20);
    label->setString("仙仙");
    Director::frame(0);
    EXPECT_EQ(red(), 2 * once);
}

TEST(Label, IsPaintedAsLargeAsItIsSeenOnceItRests) {
    View::open(View::offscreen, 200, 100);
    const auto show = [](float size, float scale) {
        auto scene = make<Scene>();
        auto label = make<Label>("仙", "", size);
        // The top left corner is pinned to the window's, so size 40 at scale 1 covers the same
        // pixels as size 20 at scale 2.
        label->setAnchorPoint({0, 1});
        label->setPosition({0, 100});
        label->setScale(scale);
        scene->addChild(label.get());
        Director::run(scene.get());
        Director::frames(0.1f);
        return label;
    };
    show(40, 1);
    const auto sharp = View::pixels();
    const auto label = show(20, 2);
    EXPECT_TRUE(View::pixels() == sharp);
    EXPECT_EQ(label->getContentSize().width, 20);

    // Holding the old texture keeps its address from being used again, without which the
    // comparison of pointers below would prove nothing.
    const Ref<Texture> picture = label->getTexture();
    for (float scale = 1; scale < 2; scale += 0.1f) {
        label->setScale(scale);
        // Each pause is too short to count as rest, so the texture has to stay.
        Director::frames(0.03f);
        EXPECT_EQ(label->getTexture(), picture.get()) << "painted anew while it grows";
    }
    label->setScale(1);
    Director::frames(0.5f);
    EXPECT_EQ(label->getTexture()->getSize().width, 20);
    EXPECT_NE(label->getTexture(), picture.get());

    label->setScale(2);
    Director::frames(0.5f);
    Textures::reloadAll();  // after a lost context
    Director::frames(0.1f);
    EXPECT_TRUE(View::pixels() == sharp);
}
