#include "core/nodes/ZVEngineExtends.h"
#include "core/nodes/ZVParticleAround.h"
#include "core/nodes/ZVRotateAround.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Scene.h"
#include "engine/objects/Array.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/TestWorld.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Extends = ZVEngineExtends;

namespace {
// Shows its children only in its own left half.
struct HalfOpen : Node {
    bool clipRect(Rect& rect) const override {
        rect = {0, 0, getContentSize().width / 2, getContentSize().height};
        return true;
    }
};

template <class T>
T* sized(T* node, float x, float y, float width, float height) {
    node->setContentSize({width, height});
    node->setPosition(x, y);
    return node;
}
}  // namespace

TEST(NodeHelpers, KeepANodeInTheWindowAndBesideAnother) {
    const TestWorld test;
    const auto node = make<Node>(), other = make<Node>();
    sized(other.get(), 100, 100, 50, 50);
    const struct {
        Node* reference;
        int sides;
        Point from, to;
    } cases[] = {
        {nullptr, Extends::insideLeft, {-30, 10}, {5, 10}},
        {nullptr, Extends::insideLeft | Extends::insideRight | Extends::insideTop, {940, 630}, {915, 594}},
        {nullptr, Extends::rightOf, {110, 110}, {110, 110}},
        {other.get(), Extends::rightOf, {110, 110}, {155, 110}},
        {other.get(), Extends::below, {110, 110}, {110, 54}},
    };
    for (const auto& one : cases) {
        sized(node.get(), one.from.x, one.from.y, 40, 40);
        Extends::Node_AlignWithMargin(node.get(), one.reference, one.sides, {5, 6});
        EXPECT_EQ(node->getPosition(), one.to) << one.sides;
    }
}

TEST(NodeHelpers, ATouchCountsOnlyWhereTheNodeIsShown) {
    const TestWorld test;
    const auto clip = make<HalfOpen>();
    const auto node = make<Node>();
    test->getCurrentScene()->addChild(sized(clip.get(), 100, 100, 100, 100));
    clip->addChild(sized(node.get(), 0, 0, 50, 50));
    clip->setScale(2);
    const auto touches = [&](float x, float y) {
        const Touch touch(0, {x, 640 - y});
        return Extends::Node_CheckTouch(node.get(), {0, 0, 80, 50}, const_cast<Touch*>(&touch));
    };
    EXPECT_TRUE(touches(190, 190));
    EXPECT_FALSE(touches(190, 210));  // above the node
    EXPECT_FALSE(touches(230, 190));  // within the area asked for, but clipped
    clip->setVisible(false);
    EXPECT_FALSE(touches(190, 190));
}

TEST(NodeHelpers, ANodeStaysInPlaceUnderANewParent) {
    const TestWorld test;
    Node* scene = test->getCurrentScene();
    const auto first = make<Node>(), second = make<Node>(), node = make<Node>();
    scene->addChild(sized(first.get(), 100, 50, 0, 0));
    scene->addChild(sized(second.get(), 300, 80, 0, 0));
    node->setAnchorPoint({0.5f, 0.5f});
    first->addChild(sized(node.get(), 20, 20, 10, 10));
    Extends::Node_ChangeParent(node.get(), second.get(), 3);
    EXPECT_EQ(node->getParent(), second.get());
    EXPECT_EQ(node->toWorld({}), Point(115, 65));
}

TEST(NodeHelpers, SortTextsByTheirNumbers) {
    std::vector<std::string> texts{"10", "9", "100"};
    Extends::std_sort_string_by_int(texts, true);
    EXPECT_EQ(texts, (std::vector<std::string>{"9", "10", "100"}));
    const auto list = make<Array>();
    for (const std::string& text : texts) list->append(String::create(text));
    Extends::std_sort_string_by_int(list.get(), false);
    EXPECT_EQ(textOf(list->first()), "100");
}

TEST(RotateAround, LeadsClockwiseAlongAnEllipseAndBackToTheStart) {
    const TestWorld test;
    const auto node = make<Node>();
    test->getCurrentScene()->addChild(sized(node.get(), 200, 100, 0, 0));
    node->run(ZVRotateAround::create(2, {100, 100}, {200, 100}, 360));
    engine::Director::frames(0.5f);
    EXPECT_NEAR(node->getX(), 100, 1);
    EXPECT_NEAR(node->getY(), 50, 1);
    engine::Director::frames(2);
    EXPECT_NEAR(node->getX(), 200, 0.1);
    EXPECT_NEAR(node->getY(), 100, 0.1);
}

TEST(ParticleAround, TwoSparksRunAroundANode) {
    const TestWorld test;
    const MemoryFiles files{{"particles_star.plist",
                             "<plist><dict><key>count</key><string>5</string>"
                             "<key>life</key><string>1</string></dict></plist>"}};
    const auto node = make<Node>();
    test->getCurrentScene()->addChild(sized(node.get(), 0, 0, 96, 64));
    const struct {
        void (*decorate)(Node*);
        float seconds;
        Point first, second;
    } cases[] = {
        {[](Node* n) { ZVParticleAround::addRoundCircle(n, 0, 0); }, 0.5f, {96, 32}, {1.6f, 40.3f}},
        {[](Node* n) {
             ZVParticleAround::addBoxedCircle(n, {48, 32}, {96, 64});
         },
         0.7f,
         {96, 64},
         {48, 0}},
        {[](Node* n) { ZVParticleAround::addTopBottomLineCircle(n, 10, 4); }, 1.3f, {86, 60}, {10, 4}},
    };
    for (const auto& one : cases) {
        one.decorate(node.get());
        engine::Director::frames(one.seconds);
        const auto sparks = node->getChildren();
        ASSERT_EQ(sparks.size(), 2u) << "in place of those before";
        EXPECT_LT((sparks[0]->getPosition() - one.first).length(), 5);
        EXPECT_LT((sparks[1]->getPosition() - one.second).length(), 5);
    }
    ZVParticleAround::removeParticleAround(node.get());
    EXPECT_TRUE(node->getChildren().empty());
}
