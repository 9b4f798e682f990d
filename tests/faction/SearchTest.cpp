/*
 * Checks the faction window of a player who has no faction: paging through the list, applying and
 * withdrawing, and founding a faction of his own. The fixture opens the window without a faction
 * and has helpers for the server's answers. The server sends ten factions at a time while the
 * window shows five, so one server page makes two shown pages. Many tests let an answer come after
 * the player has moved on.
 */
#include "UI/text/ZVTextField.h"
#include "engine/input/KeyboardInfo.h"
#include "features/faction/search/ZV_UIFactionCreate.h"
#include "tests/faction/FactionTown.h"

#include <climits>

using namespace Zelvan;

namespace {
struct FactionSearch : FactionTown {
    FactionSearch() { openWithoutFaction(); }

    // The ids go on from page to page: page 1 begins with 1 and page 2 with 11, so three factions
    // on page 2 are 11 to 13.
    void list(int page, int pages, int count) {
        GivenList factions;
        for (int id = page * 10 - 9; count-- > 0; ++id)
            factions.add({{"list_faction_info", {{"faction_id", id}, {"faction_name", "帮" + std::to_string(id)}}}});
        reply("faction.faction_list", {{"page_current", page}, {"page_total", pages}, {"faction_list", factions}});
    }
    void tellRequest(int id) {
        reply("faction.faction_request",
              {{"result", 2}, {"faction_requeset", {{{"faction_request", {{"request_id", id}}}}}}});
    }
    void tellFounded() {
        reply("faction.found_faction", {{"result", 2}, {"faction_list", {{{"my_faction_info", {{"faction_id", 9}}}}}}});
    }
    void flip() {
        swipe(factionWindow()->getContent(), {0, 200});
        wait(0.5f);
    }
    // Opens the founding page, tells the price and taps the input, which attaches the text field.
    // The result is null if no such field is attached, so a test must check it before use.
    ZVTextField* nameField() {
        tap("创建帮派");
        reply("faction.found_faction_coin", {{"coin", 50000}});
        tap("输入框");
        sent();
        return dynamic_cast<ZVTextField*>(TextField::getAttached());
    }
};
}  // namespace

TEST_F(FactionSearch, ShowsTheSecondHalfOfAServerPageWithoutWaitingAndIgnoresLateReplies) {
    list(1, 2, 10);
    // The first flip shows 6 to 10 from what is already there. The second needs server page 2 and
    // asks for it. Page 1 coming again must not be taken for that answer.
    flip();
    EXPECT_TRUE(shows("帮6"));
    flip();
    EXPECT_TRUE(sent().back().ends_with("page_number=2"));
    list(1, 2, 10);
    EXPECT_FALSE(shows("点击查看"));
    list(2, 2, 3);
    flip();  // there is no fourth page
    EXPECT_TRUE(shows("帮13"));
}

TEST_F(FactionSearch, SurvivesAnyNumberOfPages) {
    // With two shown pages for each server page, INT_MAX doubled no longer fits an int. A total of
    // zero or less shows nothing, even though two factions came with it.
    for (const int pages : {INT_MAX, INT_MIN, 0}) {
        list(1, pages, 2);
        EXPECT_EQ(shows("帮2"), pages > 0);
    }
}

TEST_F(FactionSearch, WithdrawsTheRequestThatTheServerNamed) {
    list(1, 1, 1);
    tap("点击查看");
    tap("申请加入");
    // The id 44 is known from this answer alone, and the withdrawal has to use it.
    tellRequest(44);
    tap("取消");
    tap("申请中");
    tap("撤销申请");
    EXPECT_EQ(sent().back(), "faction.cancel_request request_id=44");
}

TEST_F(FactionSearch, AnAnswerThatComesLateIsForTheFactionThatWasAsked) {
    list(1, 1, 2);
    tap("点击查看");
    tap("申请加入");
    tap("取消");
    // The dialog is closed by now. The answer must mark the first faction, so the next button to
    // view one belongs to the second, which can still be applied to.
    tellRequest(44);
    EXPECT_TRUE(shows("申请中"));
    tap("点击查看");
    EXPECT_TRUE(shows("申请加入")) << "the other one";
}

TEST_F(FactionSearch, SendsNamesOfOneToEighteenBytes) {
    ZVTextField* field = nameField();
    ASSERT_TRUE(field);
    // The length counts in UTF-8 bytes, three for each of these characters: six make 18 and are
    // sent, one more letter makes 19 and is not. A line break or blanks alone do not stop a name.
    for (const auto& [name, isSent] : std::initializer_list<std::pair<const char*, bool>>{
             {"", false}, {"一\n二", true}, {"一二三四五六", true}, {"一二三四五六a", false}, {"  ", true}}) {
        field->setText(name);
        tap("确定创建");
        EXPECT_EQ(!sent().empty(), isSent) << name;
        reply("faction.found_faction", {{"result", 7}});
        wait(4);
        sent();
    }
}

TEST_F(FactionSearch, ComesDownFromTheKeyboardWhenTheFoundingPageGoes) {
    ZVTextField* field = nameField();
    KeyboardInfo keyboard;
    keyboard.end = {0, 0, 960, 400};
    field->keyboardWillShow(keyboard);
    // The window has moved up to clear the keyboard. When the founding page goes, its field goes
    // too, and the window must still come back to 0.
    EXPECT_GT(factionWindow()->getY(), 0);
    tellFounded();
    EXPECT_EQ(factionWindow()->getY(), 0);
    EXPECT_TRUE(shows("集会所"));
    EXPECT_EQ(worldNum("faction_id"), 9);
}

TEST_F(FactionSearch, ShowsTheFoundedFactionAlsoWhenThePlayerHasLeftTheFoundingPage) {
    tap("创建帮派");
    tap("搜索帮派");
    // The search page is on show when this answer comes, and it must still give way to the new
    // faction's page.
    tellFounded();
    EXPECT_TRUE(shows("集会所"));
}
