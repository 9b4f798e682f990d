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
    label->setString("一二三");
    EXPECT_EQ(label->getContentSize(), Size(50, 2 * line));
    label->setDimensions({});
    label->setFontSize(10);
    EXPECT_EQ(label->getContentSize().width, 30);
    label->setString("");
    label->setFontSize(20);
    EXPECT_EQ(label->getContentSize(), Size(0, line));

    const auto red = [] {
        int count = 0;
        const auto pixels = View::pixels();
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
