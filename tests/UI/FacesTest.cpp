#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "UI/text/ZV_UILink.h"
#include "engine/input/KeyboardInfo.h"
#include "engine/text/Label.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int faceType = 31;

struct Bar : ZV_UITopNavBarEx {
    int closed = 0;

    void loadUIFace() override {
        ZV_UITopNavBarEx::loadUIFace();
        setCloseButton("ui_common", "关闭.png");
        addNavCell("ui_common", "铜钱.png", "铜钱", "123456", 0);
        addNavCell("ui_common", "元宝.png", "声望", "", 1);
        addNavCell("", "", "等级", "7", 2);
    }
    void onTouchClose(void*) override { closed++; }
};

struct Face : ZVContentPlaneBase {
    std::vector<ZVButton*> tabs;

    void loadUIFace() override {
        setAnchorPoint({});
        setContentSize({960, 640});
        for (int i = 0; i < 3; ++i) {
            const Point at = gridPlace(i, 2, {200, 400}, {200, -100}, GridOrder::Serpentine);
            tabs.push_back(place(smallButton(std::to_string(i), this, i), center, at.x, at.y, this));
        }
    }
    void ZVOnTouch(Object*, int tag) override { selectOnly(tabs, tabs[std::size_t(tag)]); }
    std::string chosen() const {
        std::string all;
        for (const ZVButton* tab : tabs) all += tab->getStateNormal() ? "-" : "+";
        return all;
    }
};

struct Faces : testing::Test {
    TestTown town;
    Face* face = nullptr;

    void SetUp() override {
        registerPanel<Face>(faceType);
        face = town.open<Face>();
    }
    ZVProgressBar* addBar() {
        ZVProgressBar* bar = place(ZVProgressBar::getRedSmallProgressBar(), bottomLeft, 0, 100, face);
        bar->setContentSize({200, 20});
        return bar;
    }
    // Where the fill ends; its pictures follow each other without a gap.
    static float fillOf(ZVProgressBar* bar) {
        float end = 0;
        for (const Shown& part : shownIn(bar)) {
            if (part.picture.find("redsmall") == std::string::npos) continue;
            EXPECT_NEAR(part.place.minX(), end, 0.01f);
            end = part.place.maxX();
        }
        return end;
    }
};
}  // namespace

TEST_F(Faces, BarsFillWithTheirProgress) {
    ZVProgressBar* bar = addBar();
    const struct {
        float share, fill;
    } cases[] = {{0.5f, 100}, {1, 200}, {2, 200}, {-1, 0}, {0.05f, 16}, {0.1f, 20}, {NAN, 0}, {0.5f, 100}};
    for (const auto& [share, fill] : cases) {
        bar->setProgress(share);
        EXPECT_NEAR(fillOf(bar), fill, 0.01f) << share;
    }
}

TEST_F(Faces, BarsCreepUntilTheWorkIsDone) {
    ZVProgressBar* bar = addBar();
    bar->startTick();
    float before = 0;
    for (int second = 0; second < 30; ++second) {
        town.wait(1);
        EXPECT_GE(bar->getProgress(), before);
        before = bar->getProgress();
    }
    EXPECT_NEAR(before, 0.9f, 0.01f);
    bar->stopTick();
    EXPECT_EQ(bar->getProgress(), 1);
    bar->setProgress(0.3f);
    bar->stopTick();
    town.wait(2);
    EXPECT_EQ(bar->getProgress(), 0.3f);
}

TEST_F(Faces, TopBarsShowValues) {
    auto bar = make<Bar>();
    face->addContent(bar.get());
    const struct {
        int tag;
        const char* value;
        bool isShort;
        const char* shown;
    } cases[] = {{0, "1200000", true, "120万"},
                 {0, "9999", true, "9999"},
                 {0, "350000000", true, "3亿"},
                 {0, "3/10", false, "3/10"},
                 {1, "5000000", false, "1200000"},
                 {1, "5000000", true, "120万(满)"},
                 {1, "88", true, "88"},
                 {9, "1", true, "88"}};
    for (const auto& [tag, value, isShort, shown] : cases) {
        bar->setValueByTag(tag, value, isShort);
        EXPECT_TRUE(town.shows(shown, bar.get())) << value;
    }
    EXPECT_EQ(town.texts(bar.get()), (Texts{"铜钱", "3/10", "声望", "88", "等级", "7"}));

    EXPECT_LE(bar->childByTag(2)->boundingBox().maxX(), 863) << "where the close button begins";
    bar->showNavCell(1, false);
    bar->showNavCell(7, false);
    EXPECT_EQ(bar->childByTag(2)->getX(), bar->childByTag(0)->boundingBox().maxX() + bar->getFloatConfig("nav_s"));
    town.tap("关闭");
    EXPECT_EQ(bar->closed, 1);
}

TEST_F(Faces, OneTabOfAGroupIsChosen) {
    EXPECT_EQ(face->chosen(), "---");
    for (const auto& [tab, chosen] : {std::pair("2", "--+"), {"0", "+--"}, {"0", "+--"}}) {
        town.tap(face, tab);
        EXPECT_EQ(face->chosen(), chosen);
    }
    EXPECT_EQ(face->tabs[2]->getPosition(), Point(400, 300)) << "the second row runs back";
}

TEST_F(Faces, PicturesBlanksAndLinksAreTouched) {
    place(pictureButton("ui_common", "关闭.png", face, 1), center, 700, 500, face);
    place(blankButton({80, 80}, face, 2), center, 700, 300, face);
    place(textLink("查看", green, [this] { face->ZVOnTouch(nullptr, 0); }), center, 700, 100, face);
    town.tap("关闭");
    EXPECT_EQ(face->chosen(), "-+-");
    town.tapAt({735, 335});
    EXPECT_EQ(face->chosen(), "--+");
    town.tap("查看");
    EXPECT_EQ(face->chosen(), "+--");
}

TEST_F(Faces, FieldsStandOnTheKeyboard) {
    face->setScale(2);
    auto* field = place(ZVUIBase::object(), bottomLeft, 10, 40, face);
    for (int again = 0; again < 2; ++again) {
        liftAboveKeyboard(face, field, {{}, {0, 0, 960, 300}}, 5);
        EXPECT_EQ(field->toWorld(Point()).y, 300);
    }
    liftAboveKeyboard(face, field, {{}, {0, -300, 960, 300}}, 5);
    EXPECT_EQ(face->getY(), 5);
}

TEST_F(Faces, FloatingTextsVanish) {
    floatText(face, {500, 300}, "+100", green, 50, 1);
    town.wait(0.5f);
    EXPECT_TRUE(town.shows("+100"));
    town.wait(0.6f);
    EXPECT_FALSE(town.shows("+100"));
}
