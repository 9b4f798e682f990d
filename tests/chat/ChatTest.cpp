/*
 * Exercises the chat window, the ticker on the main screen, the friend list and the news lines.
 * Server messages go in through replies, and the tests then look at visible texts, at nodes
 * gathered from the scene and at the requests sent. Many cases concern answers that come late,
 * twice or after the player has moved on to another channel or friend. The line cache is a
 * singleton that outlives a test, so the fixture clears it first. Since sent() also empties the
 * record, bare calls discard requests that do not matter.
 */
#include "AccountCenter/RoleSession.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZVTextField.h"
#include "UI/text/ZV_UILink.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "features/chat/friends/FriendList.h"
#include "features/chat/ticker/NewsLines.h"
#include "features/chat/ticker/ZV_UIMainNotifyArea.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/window/PlayerCard.h"
#include "features/chat/window/ZV_UIChat.h"
#include "protocol/Module_Friend.h"
#include "tests/support/HudTown.h"
#include "tests/support/MemoryTables.h"

#include <gtest/gtest.h>
#include <algorithm>

using namespace Zelvan;

namespace {
using Texts = TestTown::Texts;

// Gathers visible nodes of one type, parents before children and siblings in their child order. A
// hidden node hides its whole subtree from the search, so counts made with this reflect what is on
// show.
template <class T>
void collect(Node* node, std::vector<T*>& found) {
    if (!node->isVisible()) return;
    if (auto* one = dynamic_cast<T*>(node)) found.push_back(one);
    for (Node* child : node->getChildren()) collect(child, found);
}

// Opens the chat and faction functions for a player whose id is 1, with lines of at most 60
// characters. Tests that need the window call open() or openFriends() first, as the pointer is
// null until then.
struct Chat : testing::Test {
    Chat() {
        cache->clear();
        town.tellFunctions({function::chat, function::faction});
    }

    // Also answers the question about the faction; an empty list stands for a player without one.
    void open(bool hasFaction = false) {
        window = town.open<ZV_UIChat>();
        GivenList factions;
        if (hasFaction) factions.add({{"my_faction_info", {{"faction_id", 3}}}});
        town.reply("faction.my_faction_info", {{"faction_list", factions}});
    }

    // Type 1 is heard in the world channel and type 2 in the faction's. Speaker 0 with no name is
    // used for notices.
    void hear(int speaker, const std::string& name, const std::string& words, int type = 1) {
        town.reply("chat.bro_to_players", {{"message_list",
                                            {{{"message_type", type},
                                              {"from_player_id", speaker},
                                              {"from_player_nickname", name},
                                              {"message", words}}}}});
    }

    void book(const std::vector<int>& ids) {
        GivenList entries;
        for (const int id : ids) entries.add({{"friend_id", id}, {"nickname", formatText("侠%d", id)}});
        town.reply("friend.get_friend_list", {{"friendinfo_list", entries}});
    }

    // The window expects three lists, one reply for each. The first holds the friends; the other
    // two are left empty here.
    void openFriends(const std::vector<int>& friends) {
        open();
        town.tap("好友频道");
        book(friends);
        book({});
        book({});
        town.sent();
    }

    // Takes the first visible field, and at() throws if there is none. Pass the current dialog to
    // reach its own field rather than the one in the chat window.
    ZVTextField* field(Node* within = nullptr) {
        std::vector<ZVTextField*> fields;
        collect(within ? within : window, fields);
        return fields.at(0);
    }

    void send(const std::string& text) {
        town.wait(4);  // until the hints are gone
        field()->setText(text);
        town.tap("发送");
    }

    HudTown town{{{"main_player_id", 1}, {"max_chat_length", 60}}};
    ZV_UIMainNotifyCache* const cache = ZV_UIMainNotifyCache::_instance();
    ZV_UIChat* window = nullptr;
};
}  // namespace

TEST_F(Chat, RemembersTheLastLinesOfTheRoleAndShowsFour) {
    town.tap("menubar_popup_icon");  // the ticker is away while the menu is out
    town.wait(1);
    for (int i = 1; i <= 50; ++i) hear(2, "甲", formatText("第%d句", i));
    EXPECT_EQ(cache->getCacheMessageWorld()->count(), 50);
    hear(2, "甲", "第51句");
    EXPECT_EQ(cache->getCacheMessageWorld()->count(), 49);
    EXPECT_TRUE(town.shows("第48句"));
    EXPECT_FALSE(town.shows("第47句"));
    EXPECT_TRUE(town.shows("聊天_感叹号"));

    // The exclamation mark stands for lines that came while the window was shut, so the next line
    // must not bring it back.
    open();
    hear(2, "甲", "第52句");
    EXPECT_FALSE(town.shows("聊天_感叹号"));
    town.sent();
    town.tap("关闭");
    EXPECT_EQ(town.sent(), Texts{"friend.get_unreceive_friend_list"});
    clearRoleSession();
    EXPECT_EQ(cache->getCacheMessageWorld()->count(), 0);
}

TEST_F(Chat, BringsTheNoticesAnewToWhoComesBackAfterAnother) {
    town.reply("player.get_affiche_list", {{"affiche_list", {{{"content", "新区"}}}}});
    // Without this key, clearing the session cannot look up whose notices to forget; the mark of
    // role 1 must go all the same.
    world()->del(key::main_player_id);  // the line was lost before the other one came
    clearRoleSession();
    EXPECT_FALSE(worldBool(key::noticesSeen(1).c_str()));
}

TEST_F(Chat, KeepsItsLinesAndMenusInPlaceOnALargeScreen) {
    View::open(View::none, 2560, 1440);
    ZV_UIMainNotifyArea::current()->refresh_control_pos();
    hear(0, "", "公告");
    hear(2, "甲", "短");
    hear(2, "甲", std::string(600, 'W'));
    hear(0, "", "通告");
    town.wait(1);
    std::vector<ZV_UILink*> rows;  // the newest first
    collect(HudTown::hud(), rows);
    ASSERT_EQ(rows.size(), 4u);
    // Each older row has to begin about where the newer one before it ends, with at most 16 units
    // between, so rows neither overlap nor drift apart.
    for (std::size_t i = 1; i < rows.size(); ++i)
        EXPECT_NEAR(rows[i]->getY(), rows[i - 1]->boundingBox().maxY(), 16) << i;
    // Row 1 is the line of 600 letters: it must be kept low and must end within the screen's
    // width.
    EXPECT_LT(rows[1]->getContentSize().height, 90) << "nor the lines of others";
    EXPECT_LT(rows[1]->toWorld({rows[1]->getContentSize().width, 0}).x, 2560);
    EXPECT_LE(rows[3]->toWorld({0, rows[3]->getContentSize().height}).y, 0.1f);  // the menu is out

    open();
    std::vector<PlayerCard*> cards;
    collect(window, cards);
    town.tap(cards.at(0));
    // The menu opens at the right edge of the card, 189 units from its origin, even on the large
    // screen.
    EXPECT_NEAR(town.current()->toWorld({}).x, cards[0]->toWorld({189, 0}).x, 1);
}

TEST_F(Chat, SendsOnlyWhatFitsAndFiltersIt) {
    open();
    town.sent();
    send("");
    EXPECT_EQ(town.hint(), "聊天内容不能为空");
    // One character more than the max_chat_length of 60 given to the town. Neither this nor the
    // empty line may reach the server.
    send(std::string(61, 'a'));
    EXPECT_EQ(town.hint(), "内容过长");
    EXPECT_EQ(town.sent(), Texts{});
    send("钓鱼岛和钓鱼岛");
    EXPECT_EQ(town.sent(), Texts{"chat.chat_with_players message_type=1 message=***和*** eip_num= eip_index="});
    // The refused line returns to the field in its filtered form, so the player can change it.
    town.reply("chat.chat_with_players", {{"result", 4}});
    EXPECT_EQ(field()->getText(), "***和***");
    field()->setText("下一句");
    // Something new has been typed since, and a further answer must not write over it.
    town.reply("chat.chat_with_players");
    EXPECT_EQ(field()->getText(), "下一句");
}

TEST_F(Chat, AsksAgainForTheLettersOfTheFriendChosen) {
    openFriends({1, 2});
    town.reply("friend.get_friendinfo_chatrecord_list", {{"friend_id", 1}});
    town.tap("侠2");
    town.sent();
    // The letters of friend 2 were never answered. After this wait they are asked for again,
    // exactly once, although the answer for friend 1 had come.
    town.wait(11);
    EXPECT_EQ(std::ranges::count(town.sent(), "friend.get_friendinfo_chatrecord_list friend_id=2"), 1);
}

TEST_F(Chat, KeepsFiveSpeakersAndHoldsThemWhileTheMenuIsOpen) {
    open();
    // Speaker 2 talks again and so counts as recent; when 7 comes as the sixth, 3 is the oldest
    // and goes. Speaker 1 is the player himself and gets no card.
    for (const int speaker : {2, 3, 4, 5, 6, 2, 7, 1}) hear(speaker, formatText("侠%d", speaker), "好");
    const auto hasCard = [&](const std::string& name) {
        return std::ranges::count(town.texts(window), name + "\n") == 1;
    };
    EXPECT_TRUE(hasCard("侠2"));
    EXPECT_FALSE(hasCard("侠3"));
    EXPECT_FALSE(hasCard("侠1"));

    // Opens the menu of a card. While it is out the cards stay as they are, so speaker 8 gets none
    // until the menu has closed and he speaks again.
    town.tap("聊天_好友单元格背景");
    hear(8, "侠8", "好");
    EXPECT_FALSE(hasCard("侠8"));
    town.wait(0.3f);
    town.tap("赠送鲜花");
    EXPECT_EQ(town.hint(), "鲜花功能尚未开放");
    hear(8, "侠8", "好");
    EXPECT_TRUE(hasCard("侠8"));

    town.wait(4);
    town.tap("聊天_好友单元格背景");
    town.enter(sceneCity);  // the menu goes with the window
}

TEST_F(Chat, LetsThePlayerReadFurtherUpWhileLinesCome) {
    open();
    for (int i = 0; i < 40; ++i) hear(2, "甲", "好");
    std::vector<ZVScroll*> logs;
    collect(window, logs);
    // The last child is the newest line now; lines that come later are added below it, so its
    // height tells whether the log has scrolled.
    Node* newest = logs.at(0)->getCurContent()->getChildren().back();
    const auto height = [&] { return newest->toWorld({}).y; };
    const float atBottom = height();
    hear(2, "甲", "好");
    EXPECT_GT(height(), atBottom + 10);

    // Drags the log down to older lines. From then on a new line must leave the view where it is,
    // within one unit.
    town.swipe(logs[0], {0, -200});
    const float read = height();
    hear(2, "甲", "好");
    EXPECT_NEAR(height(), read, 1);
}

TEST_F(Chat, HoldsNoMoreObjectsHoweverLongItListens) {
    open();
    const auto aliveAfterHundred = [&] {
        // Ten speakers in turn, more than there are cards. The first hundred lines fill the log
        // and the cache to their limits; after the second hundred the number of living objects
        // must be the same.
        for (int i = 0; i < 100; ++i) hear(2 + i % 10, "甲", "好");
        return Object::living();
    };
    const auto early = aliveAfterHundred();
    EXPECT_EQ(aliveAfterHundred(), early);
}

TEST_F(Chat, ShowsAnyTextHarmlessly) {
    // The samples are huge texts, a mass of line breaks, broken UTF-8, printf formats and a text
    // with a zero byte inside. Its length is given as 7, one byte each for a, the zero and b and
    // four for the emoji, since a plain literal would end at the zero.
    open();
    for (const std::string& bad : {std::string(32767, 'W'), std::string(32767, '\n'), std::string("\xff\xc3(\xe4\xb8"),
                                   std::string("%s%n%999999d"), std::string("a\0b😀", 7)}) {
        hear(2, bad, bad);
        hear(0, bad, bad);
        town.reply("player.get_affiche_list", {{"affiche_list", {{{"content", "href=\"x\"" + bad}}}}});
    }
    // Colour tags in a name are shown as typed, and the line break becomes a space, so that a
    // player's words cannot pass for a notice on a line of its own.
    hear(3, "<c:Y>乙</c>", "嗯\n[公告] 假的");
    EXPECT_TRUE(town.shows("<c:Y>乙</c>：嗯 [公告] 假的", window));
    // The limit is in bytes and holds for whatever is on the screen, far below the 32767 bytes
    // that were sent in.
    for (const std::string& text : town.texts()) EXPECT_LT(text.size(), 6100u);
}

TEST_F(Chat, ShowsTheNewsThatComeWhileItIsOpen) {
    open();
    town.reply("player.get_affiche_list", {{"affiche_list", {{{"content", "新区"}}}}});
    EXPECT_TRUE(town.shows("[公告] 新区", window));
}

TEST_F(Chat, OpensWhereTheFactionSpokeAndDoublesNothing) {
    // Heard before the window exists, which makes it open on the faction's channel.
    hear(2, "甲", "集合", 2);
    open(true);
    GivenList members;
    for (int id = 1; id <= 3; ++id)
        members.add({{"faction_member", {{"player_id", id}, {"player_name", formatText("侠%d", id)}}}});
    hear(2, "甲", "集合", 2);  // the record will hold it too
    // Both lists come twice, and the record repeats a line already heard live. Members and lines
    // must still appear once.
    for (int twice = 0; twice < 2; ++twice) {
        town.reply("faction.member_list", {{"member_list", members}});
        town.reply("chat.get_faction_chat_record",
                   {{"chat_record_list", {{{"player_id", 2}, {"nickname", "甲"}, {"message", "集合"}}}}});
    }
    EXPECT_EQ(std::ranges::count(town.texts(window), "侠2\n等级 0"), 1);
    EXPECT_EQ(std::ranges::count(town.texts(window), "甲\n集合\n\n"), 1);
}

TEST_F(Chat, ShowsTheFriendsForWhomItWasOpenedThoughItsTabsComeLater) {
    window = town.open<ZV_UIChat>();
    // The friends are asked for before the faction's answer has come; that answer must not lead
    // the window back to another channel.
    window->showFriends();
    town.reply("faction.my_faction_info");
    EXPECT_TRUE(window->getContentFriend());
}

TEST_F(Chat, ShowsTheNextFriendsAsSoonAsTheyArePulledIntoView) {
    openFriends({2, 3, 4, 5, 6});
    std::vector<PlayerCard*> cards;
    collect(window, cards);
    // A short pull, less than a page. One more card must already be visible, and no letters are
    // asked for, since the chosen friend has not changed.
    town.swipe(cards.at(1), {0, 60});
    std::vector<PlayerCard*> pulled;
    collect(window, pulled);
    EXPECT_EQ(pulled.size(), cards.size() + 1);
    EXPECT_EQ(town.sent(), Texts{});  // and still talks with the same one
}

TEST_F(Chat, TakesOneDeletionForTwoTaps) {
    openFriends({2, 3, 4});
    town.tap("删除");
    // The first request is still unanswered, so this tap must not send another one.
    town.tap("删除");
    EXPECT_EQ(town.sent(), Texts{"friend.delete_friend friend_id=2"});
    town.reply("friend.delete_friend", {{"result", 7}});
    town.sent();
    // A tap straight after the answer would hit the next friend, who has just taken the place of
    // the deleted one. Only after a pause does the button work again, and then it removes 侠3.
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{});
    town.wait(4);
    town.tap("删除");
    town.reply("friend.delete_friend", {{"result", 7}});
    EXPECT_FALSE(town.shows("侠3"));
    EXPECT_TRUE(town.shows("侠4"));
}

TEST_F(Chat, ShowsTheLastFriendAgainWhenHeWritesAfterHisDeletion) {
    openFriends({2});
    town.tap("删除");
    town.reply("friend.delete_friend", {{"result", 7}});
    EXPECT_TRUE(town.shows("您还没有添加好友"));
    town.sent();
    // The deleted friend is in no list any more, so the window asks which group the writer belongs
    // to.
    town.reply("friend.receive_message_from_friend", {{"friend_id", 2}, {"nickname", "侠2"}});
    EXPECT_EQ(town.sent(), Texts{"friend.get_group friend_nickname=侠2"});
}

TEST_F(Chat, SendsALetterOnceAndALateAnswerBelongsToItsReceiver) {
    openFriends({2, 3});
    send("头一封");
    // The first letter is still on its way, so the second tap sends nothing.
    town.tap("发送");
    EXPECT_EQ(town.sent().size(), 1u);
    field()->setText("下一封");
    town.tap("侠3");
    // This answer belongs to the letter for 侠2, but 侠3 is chosen by now. It may neither show the
    // letter in his log nor clear the field with the next one.
    town.reply("friend.send_message_to_friend", {{"result", 9}, {"message", "头一封"}});
    EXPECT_FALSE(town.shows("头一封"));
    EXPECT_EQ(field()->getText(), "下一封");
}

TEST_F(Chat, TheChosenFriendStaysChosenWhenTheListChanges) {
    openFriends({2, 3, 4, 5, 6, 7});
    town.tap("删除");
    std::vector<PlayerCard*> cards;
    collect(window, cards);
    town.swipe(cards.at(1), {0, 250});
    town.wait(1);
    // The deletion is answered after the list has been pulled on, and the friends behind 侠2 all
    // move up one place. The letter must still go to id 6, so a position in the list is not enough
    // to remember the choice.
    town.reply("friend.delete_friend", {{"result", 7}});  // the sixth moves to the first page
    town.sent();
    send("在吗");
    EXPECT_EQ(town.sent(), Texts{"friend.send_message_to_friend friend_id=6 message=在吗 eip_num= eip_index="});

    window->askServer();
    // The three lists are answered afresh, the first without friend 5; he must vanish though
    // nobody deleted him here.
    for (const std::vector<int>& ids : {std::vector{3, 4, 6, 7}, {}, {}}) book(ids);
    EXPECT_FALSE(town.shows("侠5")) << "he has gone meanwhile";
}

TEST_F(Chat, OffersALineAgainInItsOwnChannel) {
    open(true);
    town.tap("帮派频道");
    town.tap("世界频道");
    send("大家好");
    // An answer without a result gives the line back to the field. It belongs to the world
    // channel, so the faction's field must stay empty.
    town.reply("chat.chat_with_players");
    EXPECT_EQ(field()->getText(), "大家好");
    town.tap("帮派频道");
    EXPECT_EQ(field()->getText(), "");
}

TEST_F(Chat, ALetterIsReadWhenItsChannelIsOnShow) {
    openFriends({2});
    town.tap("世界频道");
    town.reply("friend.receive_message_from_friend", {{"friend_id", 2}, {"message", "在吗"}});
    // The letter has arrived but is not on show, so the server is not told that it was read until
    // the friends' channel is opened.
    EXPECT_EQ(town.sent(), Texts{});
    town.tap("好友频道");
    EXPECT_TRUE(town.shows("在吗"));
    EXPECT_EQ(town.sent(), Texts{"friend.check_receive_message friend_id=2"});
}

TEST_F(Chat, ShowsAStrangerWhoWritesAndClaimsOneEnvelope) {
    openFriends({2});
    town.reply("friend.receive_message_from_friend", {{"friend_id", 9}, {"nickname", "侠9"}});
    // Result 19 means that the writer is found in group 13, whose list is then fetched; only that
    // list brings his card.
    town.reply("friend.get_group", {{"result", 19}});
    EXPECT_EQ(town.sent(), (Texts{"friend.get_group friend_nickname=侠9", "friend.get_friend_list group=13"}));
    book({9});
    EXPECT_TRUE(town.shows("侠9"));

    town.reply("red_envelopes.is_red_envelope_on", {{"status", 1}});
    send("国庆快乐");
    // The greeting claims the envelope before the letter itself is sent. Once it has been granted,
    // another greeting sends just the letter.
    EXPECT_EQ(town.sent().front(), "red_envelopes.get_envelope_by_bainian type=2 from_id=2");
    town.reply("red_envelopes.get_envelope_by_bainian", {{"type", 2}});
    town.reply("friend.send_message_to_friend", {{"result", 9}});
    send("中秋快乐");
    EXPECT_EQ(town.sent().size(), 1u);
}

TEST_F(Chat, LetsThePlayerTypeAgainWhenTheNewFriendIsSpeltOtherwise) {
    openFriends({2});
    town.tap("添加");
    // The line break at the end must not go into the request.
    field(town.current())->setText("XIA\n");
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{"friend.add_friend friend_nickname=XIA"});
    town.reply("friend.add_friend", {{"result", 0}});
    EXPECT_EQ(town.current(), window);
    EXPECT_TRUE(field()->getEnableKeyBoard());
}

TEST_F(Chat, TellsOfANewFriendWhenItsFriendsWereOpenedMeanwhile) {
    open();
    // Sent past the dialog, before the friends' channel has been opened; the refusal must still be
    // told afterwards.
    Module_Friend::_instance()->sendAdd_friend(box("侠9"));
    town.tap("好友频道");
    town.reply("friend.add_friend", {{"result", 5}});
    EXPECT_EQ(town.hint(), "超过好友上限");
}

TEST_F(Chat, ListsANewFriendWhoseAnswerCameAfterTheDialog) {
    openFriends({2});
    town.tap("添加");
    field(town.current())->setText("侠♥️9");  // typed with a sign that nobody sees
    town.tap("确定");
    // The dialog is gone before the answer comes, so the window itself must report the success and
    // show the new friend.
    town.close();
    town.reply("friend.add_friend", {{"result", 0}});
    EXPECT_EQ(town.hint(), "添加成功");
    book({2, 9});
    EXPECT_TRUE(town.shows("侠9"));
}

// The list is driven directly here, without a window. Nicknames are the ids, so order() reads as a
// string of digits.
TEST(FriendList, PutsThoseFirstWhoHaveWrittenAndTheBlackListLast) {
    const auto entry = [](int id, int unread) { return FriendEntry{id, std::to_string(id), 1, true, unread}; };
    FriendList list;
    const auto order = [&] {
        std::string ids;
        for (const FriendEntry& shown : list.shown()) ids += shown.nickname;
        return ids;
    };
    list.setBook(FriendGroup::friends, {entry(1, 0), entry(2, 1), entry(3, 5)});
    list.setBook(FriendGroup::contacts, {entry(2, 1), entry(4, 2), entry(5, 0)});
    list.setBook(FriendGroup::black, {entry(6, 0), entry(7, 0)});
    list.build_friend_info();
    // Friends with unread lines lead, 3 with five before 2 with one, then contact 4, then friend 1
    // who has none, then the black list. Contact 2 is not repeated, and contact 5 has written
    // nothing and is left out.
    EXPECT_EQ(order(), "324167");

    list.setBook(FriendGroup::friends, {entry(1, 2), entry(2, 1), entry(3, 5)});  // a lost line is back
    // A new book updates the number of unread lines at once but leaves the order alone, so cards
    // do not jump about.
    EXPECT_EQ(list.find(1)->unread, 2);
    EXPECT_EQ(order(), "324167");

    list.setBook(FriendGroup::friends, {entry(1, 2), entry(2, 1), entry(3, 5), entry(4, 0), entry(7, 0)});
    list.placeNewFriends();
    // 4 and 7 are friends now and move behind the old ones, before 6; the old friends keep their
    // places even though 1 has more unread lines than 2.
    EXPECT_EQ(order(), "321476");
}

TEST(News, TellOfLinksAndDice) {
    MemoryTables tables;
    tables.give("map_roll_cake.plist",
                R"({"奖励": {"1": {"skill": "100", "state_point": "5", "coin": "1000", "nick_name": "状元"},
                    "2": {"skill": "0", "state_point": "0", "coin": "50", "nick_name": "一秀"}}})");
    TestTown town;
    const auto rolled = [](int type) {
        // The second time in a festival multiplies the state points, 5 * 2 = 10, while skill and
        // coin stay as in the table. Rewards of 0 are not mentioned, and a type that the table
        // lacks gives an empty line.
        return rollCakeLine(recordOf({{"nickname", "<甲"}, {"type", type}, {"festival_times", 2}}).get());
    };
    // The bracket in the nickname becomes a full-width one, so that a name cannot open a colour
    // tag.
    EXPECT_EQ(rolled(1), "<c:Y>[通告] ＜甲</c>博到了<c:Y>状元</c>，获得了<c:Y>100阅历、10点境界点</c>、1000铜钱");
    EXPECT_EQ(rolled(2), "<c:Y>[通告] ＜甲</c>博到了<c:Y>一秀</c>，获得了50铜钱");
    EXPECT_EQ(rolled(3), "");

    // Only the text inside the link makes up the line; the word before it is dropped, and the
    // address is returned apart.
    const auto [line, url] = announcementOf(R"(看<a href="https://a.example/b">新区</a>)");
    EXPECT_EQ(line, "<c:Y>[公告] 新区</c>");
    EXPECT_EQ(url, "https://a.example/b");
}
