/*
 * Checks the row of notice icons above the town: told messages become icons, at most three are
 * visible, and a tapped one shows its text and leaves the row. The icons stand 100 apart around
 * the middle, so three are at -100, 0 and 100 and two at -50 and 50.
 */
#include "UI/panels/ZVContentPlaneBase.h"
#include "scene/hud/ZVButtonIcon.h"
#include "scene/hud/ZVDelayNotification.h"
#include "tests/support/HudTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
void tellNews(HudTown& town, int type, const char* message) {
    town.reply("player.receive_player_delay_notify_message",
               {{"delay_notify_message_list", {{{"type", type}, {"message", message}}}}});
}

// Hidden icons are skipped, and the places come in the order of the children, unsorted.
std::vector<float> placesOf(HudTown& town) {
    std::vector<float> places;
    for (const Node* icon : town.hud()->getDelayNotifyArea()->getChildren())
        if (icon->isVisible()) places.push_back(icon->getX());
    return places;
}
}  // namespace

TEST(Notices, WaitUntilTheyAreReadAndThreeAreShown) {
    HudTown town;
    // Two messages of type 49 get an icon each, so the fourth message has to wait for a free
    // place, and all four outlast the change of scene.
    tellNews(town, 14, "有人挑战你");
    tellNews(town, 49, "一朵花");
    tellNews(town, 49, "两朵花");
    tellNews(town, 0, "一封信");
    town.enter(sceneCity);
    EXPECT_EQ(placesOf(town), (std::vector<float>{-100, 0, 100}));
    EXPECT_FALSE(town.shows("信封"));

    town.tap("单剑");
    EXPECT_TRUE(town.shows("有人挑战你"));
    EXPECT_GT(placesOf(town)[0], -100);  // on its way
    town.close();
    town.wait(0.5f);
    EXPECT_EQ(placesOf(town), (std::vector<float>{-100, 0, 100}));

    // These icons were made while a panel was open, and must not work through the next one.
    town.open(panel::plain);
    town.tap("信封");
    EXPECT_FALSE(town.shows("一封信"));
    town.close();
    town.tap("信封");
    EXPECT_TRUE(town.shows("一封信"));
    EXPECT_EQ(placesOf(town), (std::vector<float>{-50, 50}));
}

TEST(Notices, StayBehindTheMenuAndNinetyNineFlowersRain) {
    HudTown town;
    town.tap("menubar_popup");
    // The open menu hides the icon but doesn't lose it: it can be tapped once the menu is folded.
    tellNews(town, 50, "九十九朵");
    EXPECT_TRUE(placesOf(town).empty());
    town.tap("menubar_popup");

    // Counted after the menu is folded, so that only the rain changes the number.
    const auto pieces = town.hud()->getChildren().size();
    town.tap("花.png");
    EXPECT_EQ(town.hud()->getChildren().size(), pieces + 80);
    town.wait(7.1f);
    EXPECT_EQ(town.hud()->getChildren().size(), pieces);
}

// The letter behind the name moves to the front as the colour, escaped marks are read like plain
// ones, and line breaks vanish.
TEST(Notices, KnowThreeKindsOfColourMarks) {
    for (const char* text : {"<阿青&R>来\r\n了", "&lt;阿青&amp;R&gt;来了", "{阿青,R}来了"})
        EXPECT_EQ(ZVButtonIcon::pre_parse_message(text), "<c:R>阿青</c>来了") << text;
}
