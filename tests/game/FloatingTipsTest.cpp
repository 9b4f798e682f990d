/*
 * Checks where floating tips are put, which touches end them and what they say. Placement is
 * tested with a tip of fixed size beside an anchor, the others by touching or reading the tips in
 * a test town. A tip is given its hints or entries before it is shown or laid out.
 */
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Callbacks.h"
#include "game/floating/ZV_UITipFaction.h"
#include "game/floating/ZV_UITipFightRole.h"
#include "game/floating/ZV_UITipRedDrug.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
// The size is divided by the scale, so the anchor covers 40 x 40 on the screen whatever its scale.
// A placement that forgot the scale would miss the expected corners.
Node* anchorAt(TestTown& town, const Point& corner, float scale = 1) {
    auto* anchor = place(ZVUIBase::object(), bottomLeft, corner.x, corner.y, town.scene());
    anchor->setContentSize({40 / scale, 40 / scale});
    anchor->setScale(scale);
    return anchor;
}
}  // namespace

TEST(FloatingTips, TakeTheFirstSideWithRoomAndStayOnTheScreen) {
    // The gap is 3 and the tip 200 x 100. To the right of (400, 300) it starts at 400 + 40 + 3 =
    // 443, with its top level with the anchor's top: 340 - 100 = 240. Below x 900 it is pushed
    // back to 960 - 200 = 760. When no given side has room it goes to the middle of the screen,
    // (380, 270). One hint holding both right and left goes left.
    const struct {
        Point anchor;
        std::vector<TipDir> sides;
        Point lowerLeft;
    } cases[] = {{{400, 300}, {TipDir_Right, TipDir_Left}, {443, 240}},
                 {{400, 300}, {TipDir(TipDir_Right | TipDir_Left)}, {197, 240}},
                 {{400, 10}, {TipDir_Down, TipDir_Left}, {197, 0}},
                 {{900, 300}, {TipDir_Right, TipDir_Down}, {760, 197}},
                 {{10, 300}, {TipDir_Left, TipDir_Up}, {10, 343}},
                 {{10, 300}, {TipDir_Left}, {380, 270}}};
    TestTown town;
    for (const auto& [anchor, sides, lowerLeft] : cases) {
        auto* tip = town.open<ZV_UITipRedDrug>();
        tip->setContentSize({200, 100});
        for (const TipDir side : sides) tip->addHint(side);
        tip->show(anchorAt(town, anchor, 2));
        EXPECT_EQ(tip->boundingBox().origin, lowerLeft) << lowerLeft.x;
        town.close();
    }
}

TEST(FloatingTips, GoWithATouchBesideThem) {
    TestTown town;
    showTextTip(anchorAt(town, {400, 300}), {TipDir_Up}, "气血包");
    // Lets the tip finish opening before it is touched.
    town.wait(0.2f);
    // A touch on the tip itself leaves it open; the one in the corner ends it.
    town.tap("气血包");
    EXPECT_TRUE(town.shows("气血包"));
    town.tapAt({5, 5});
    EXPECT_EQ(town.current(), nullptr);
}

TEST(FloatingTips, AMenuRunsTheChosenEntryAndTellsOfItsEndOnce) {
    TestTown town;
    std::string said;
    auto* menu = town.open<ZV_UITipFaction>();
    for (const char* entry : {"查看", "踢出帮派"}) menu->add_menu(entry, callClosure([&, entry] { said += entry; }));
    menu->set_block(callClosure([&] { said += "。"; }));
    menu->layout();
    // The touch below, at y 20, meets the entry added last. Its own block runs first and the
    // closing block once after it, hence a single "。" at the end.
    menu->hangFrom({100, 10});
    const Point entry(100 + menu->getWidth() / 2, 20);
    town.tapAt(entry);
    EXPECT_EQ(said, "踢出帮派。");
    EXPECT_EQ(town.current(), nullptr);
}

TEST(FloatingTips, AFighterShowsOnlyWhatHeHas) {
    TestTown town;
    registerPanel<ZVContentPlaneBase>(panel::fightStage);
    // The names are looked up in the open fight stage under the fighter's number, so the stage has
    // to hold them before setNatural runs.
    town.open(panel::fightStage)->set(recordOf({{"7", {{"origin_name", "金刚"}}}}).get(), "naturalName2");
    auto* tip = town.open<ZV_UITipFightRole>();
    tip->setHealth(5, 0);
    tip->setMomentum(150);
    tip->setArmorNum(3, 0);
    tip->setNatural(7);
    // 8 has no name there, and the name found for 7 stays.
    tip->setNatural(8);
    tip->refreshPosition();
    town.wait(0.1f);
    // A greatest value of 0 leaves health without figures and armour without a line. Momentum is
    // shown against 100 and may exceed it.
    EXPECT_EQ(town.texts(tip), (TestTown::Texts{"神通 金刚", "生命 ", "气势 ", "150/100"}));
}
