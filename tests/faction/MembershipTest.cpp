/*
 * Checks the faction window of a player who is a member: the lists of members and applicants, the
 * menu on a member, the management dialog and the ways to leave. The fixture builds the server's
 * lists from short descriptions and names people by their number, so 侠3 is player 3. Most tests
 * open the window as master or as plain member, tell a list, tap and then compare names, menus or
 * requests. Several tell a list or an answer late or twice, since the window must stay with what
 * the player chose.
 */
#include "core/Clock.h"
#include "core/ZVWorld.h"
#include "tests/faction/FactionTown.h"
#include "tests/support/Shown.h"

using namespace Zelvan;

namespace {
// The tests use job 1 for the master, 2 for a raised member and 0 for a plain one. The time away
// is in seconds before the server's present time.
struct Person {
    int id, job, contribution = 0, away = 60;
};

struct Membership : FactionTown {
    // The different ids of one person are kept apart by 100 and 200, so a request shows which of
    // them was used: player 3 has to be kicked out as member 103.
    void members(const std::vector<Person>& people) {
        GivenList list;
        for (const Person& person : people)
            list.add({{"faction_member",
                       {{"player_id", person.id},
                        {"player_name", "侠" + std::to_string(person.id)},
                        {"member_id", person.id + 100},
                        {"job_id", person.job},
                        {"faction_job", person.id + 200},
                        {"contribution", person.contribution},
                        {"last_login_time", int(serverNow()) - person.away}}}});
        reply("faction.member_list", {{"member_list", list}});
    }
    void requests(int count) {
        GivenList list;
        for (int id = 1; id <= count; ++id)
            list.add({{"faction_request", {{"request_id", id}, {"player_name", "侠" + std::to_string(id)}}}});
        reply("faction.request_list", {{"request_list", list}});
    }
    // Keeps the order in which the texts are shown, so it serves for checks of sorting and paging
    // too.
    Texts names() {
        Texts found = texts();
        std::erase_if(found, [](const std::string& text) { return !text.starts_with("侠"); });
        return found;
    }
    // Taps the wanted words within the parent of the name, which picks the button of that person
    // when several rows have the same one. A name that is not shown fails the test.
    void answer(const std::string& name, const std::string& words) {
        for (const Shown& shown : shownIn(current()))
            if (shown.text == name) return tap(shown.node->getParent(), words);
        FAIL() << name;
    }
};
}  // namespace

TEST_F(Membership, ListsByJobThenContribution) {
    openAsMember(4);
    // Job 1 comes first, then job 2, then job 0, and within a job the higher contribution leads: 5
    // with 20 stands before 2 with 10. A page holds five, so 侠6 with a contribution of 1 is not
    // shown.
    members({{1, 0, 50}, {2, 2, 10}, {3, 0, 90}, {4, 1, 0}, {5, 2, 20}, {6, 0, 1}});
    EXPECT_EQ(names(), (Texts{"侠4", "侠5", "侠2", "侠3", "侠1"}));
}

TEST_F(Membership, OffersWhatThePlayersJobAllows) {
    openAsMember(1);
    members({{1, 1}, {2, 2}, {3, 0}});
    const struct {
        int master;
        const char* name;
        Texts menu;
    } cases[] = {{1, "侠1", {}},
                 {1, "侠2", {"加为关注", "降低职位", "踢出帮派"}},
                 {1, "侠3", {"加为关注", "提升职位", "踢出帮派"}},
                 {2, "侠3", {"加为关注"}}};
    for (const auto& each : cases) {
        tellFaction(each.master);
        tap(each.name);
        // If the tap opened no menu, the faction window itself is still on top. Closing then would
        // close that window, hence the check before it.
        const bool hasMenu = current() != factionWindow();
        EXPECT_EQ(hasMenu ? texts(current()) : Texts(), each.menu);
        if (hasMenu) close();
        wait(1);
    }
}

TEST_F(Membership, AMenuDoesWhatIsTouchedAlsoWhereItWasOpened) {
    openAsMember(1);
    members({{1, 1}, {3, 0}});
    tap("侠3");
    const std::vector<Shown> menu = shownIn(current());
    // The place of the entry is noted while the menu is open, since the touches below go to a bare
    // point and not to a text.
    const Point entry = Shown::find(menu, "加为关注")->middle();
    close();
    wait(3);
    sent();
    // The first touch finds no menu open and the second comes 0.8 later. The two together must
    // lead to one request.
    for (int touch = 0; touch < 2; ++touch) {
        tapAt(entry);
        wait(0.8f);
    }
    EXPECT_EQ(sent(), Texts{"friend.add_friend friend_nickname=侠3"});
}

TEST_F(Membership, KicksWhomThePlayerChoseThoughTheListHasChanged) {
    openAsMember(1);
    members({{1, 1}, {3, 0}});
    tap("侠3");
    // The new list no longer has 侠3 and puts 侠2 there instead. The open menu must still act on 3,
    // whose member id is 103.
    members({{1, 1}, {2, 2}});
    wait(0.3f);
    tap("踢出帮派");
    tap("确定");
    EXPECT_EQ(sent(), Texts{"faction.kickout_member member_id=103"});
}

TEST_F(Membership, WhoHasGoneLeavesTheListsWhenTheServerSaysSo) {
    openAsMember(1);
    members({{1, 1}, {3, 0}});
    tap("侠3");
    tap("踢出帮派");
    tap("确定");
    sent();
    // This refusal means for the window that its list is out of date, so it has to ask for the
    // members again, and just once.
    reply("faction.kickout_member", {{"result", 21}});
    EXPECT_EQ(std::ranges::count(sent(), "faction.member_list faction_id=7 member_name="), 1);
    tap("审核");
    requests(2);
    answer("侠1", "通过");
    // Here the failed answer takes the applicant off the list, so 侠2 is left alone.
    reply("faction.accept_request", {{"result", 16}});
    EXPECT_EQ(names(), Texts{"侠2"});
}

TEST_F(Membership, PairsAnswersWithRequestsAndAsksOnceForEach) {
    openAsMember(1);
    tap("审核");
    requests(3);
    requests(3);  // that of a page that was left too early
    sent();
    // The second touch on 侠2 is ignored because a request for him is already on its way, even
    // though it is the opposite answer.
    answer("侠2", "通过");
    answer("侠2", "拒绝");
    answer("侠1", "通过");
    EXPECT_EQ(sent(), (Texts{"faction.accept_request request_id=2", "faction.accept_request request_id=1"}));
    // Answers carry no request id and are matched in the order of asking. The 19 belongs to
    // request 2, which stays. The first 2 belongs to request 1, which goes. The last has nothing
    // left to match and must remove nobody.
    reply("faction.accept_request", {{"result", 19}});
    reply("faction.accept_request", {{"result", 2}});
    reply("faction.accept_request", {{"result", 2}});
    EXPECT_EQ(names(), (Texts{"侠2", "侠3"}));
    EXPECT_EQ(sent().back(), "faction.my_faction_info") << "it counts the members";
    tapAgain();
    EXPECT_EQ(sent(), Texts()) << "another one has moved up under the finger";
}

TEST_F(Membership, KeepsThePageWhenItsListComesAgain) {
    openAsMember(1);
    const auto tellMembers = [this] { members({{11, 0}, {12, 0}, {13, 0}, {14, 0}, {15, 0}, {16, 0}}); };
    tellMembers();
    // Five members fill a page, so the sixth stands alone on the second. Telling the same list
    // again must not turn back to the first page.
    swipe(factionWindow()->getContent(), {0, 200});
    wait(0.5f);
    EXPECT_EQ(names(), Texts{"侠16"});
    tellMembers();
    EXPECT_EQ(names(), Texts{"侠16"});

    tap("审核");
    requests(7);
    swipe(factionWindow()->getContent(), {0, 200});
    wait(0.5f);
    EXPECT_EQ(names(), (Texts{"侠6", "侠7"}));
    requests(7);
    EXPECT_EQ(names(), (Texts{"侠6", "侠7"})) << "another applicant would stand under the finger";
}

TEST_F(Membership, AsksForAllOnShowAfterANewConnection) {
    openAsMember(1);
    tap("日志");
    sent();
    factionWindow()->appearDidFinish();
    EXPECT_EQ(sent(),
              (Texts{"faction.my_faction_info", "faction.faction_contribution_list", "faction.my_faction_info"}));
}

TEST_F(Membership, ShowsNoRequestsToOneWhoHasLostHisJob) {
    openAsMember(1);
    tap("审核");
    // The new master is 2, so the player's job falls to 0 while the page of applicants is open.
    tellFaction(2);
    EXPECT_FALSE(shows("申请列表"));
    EXPECT_TRUE(shows("成员列表"));
}

TEST_F(Membership, OffersImpeachmentAfterAWeeksAbsence) {
    constexpr int week = 604800;
    openAsMember(2);
    // The absence is counted in seconds, and 604800 are seven days. Five seconds on either side
    // leave room for the clock to move on between telling and showing.
    for (const int away : {week + 5, week - 5}) {
        members({{1, 0}, {2, 1, 0, away}});
        tap("帮派管理");
        EXPECT_EQ(shows("弹劾"), away > week);
        close();
        wait(1);
    }
}

TEST_F(Membership, TheHeirStaysChosenWhenTheMembersAreToldAnew) {
    openAsMember(1);
    members({{1, 1}, {2, 2}});
    tap("帮派管理");
    tap("勾选框");
    // 侠3 now stands before 侠2. A choice kept by its place in the list would pass to the wrong
    // heir.
    members({{1, 1}, {3, 2}, {2, 2}});
    tap(current(), "确定");
    EXPECT_EQ(question(), "确定将帮派转让给侠2?");
}

TEST_F(Membership, ClosesTheSettingsOnlyWhenBothTextsWereSaved) {
    openAsMember(1);
    tap("帮派管理");
    // The dialog is opened once for both rounds. In the first the notice is refused and the
    // description saved, so it stays open; in the second both are saved and it closes.
    for (const int noticeResult : {25, 2}) {
        reply("faction.modify_faction_notice", {{"result", noticeResult}});
        reply("faction.modify_faction_desc", {{"result", 2}});
        EXPECT_EQ(current() == factionWindow(), noticeResult == 2);
    }
}

TEST_F(Membership, LeavesTheHallWithTheFactionHoweverSoonTheDialogWasClosed) {
    // No window is open here, so the answer alone has to take the player from town 16 back to the
    // last city, 3.
    world()->set(box(16), "town_id");
    world()->set(box(3), "last_city_town_id");
    reply("faction.disband_faction", {{"result", 2}});
    EXPECT_EQ(worldNum("town_id"), 3);
}

TEST_F(Membership, LeavesTheDialogInTheHallWhenNoTownIsKnownToReturnTo) {
    openAsMember(2);
    // No last city is set in this test. The dialog still closes, but the faction window stays and
    // asks how the player stands.
    world()->set(box(16), "town_id");
    tap("帮派管理");
    reply("faction.quit_faction", {{"result", 2}});
    EXPECT_EQ(current(), factionWindow());
    EXPECT_EQ(sent(), Texts{"faction.my_faction_info"});
}

TEST_F(Membership, EndsWithAllDialogsWhenThePlayerIsExpelled) {
    openAsMember(2);
    tap("帮派管理");
    tap("退出帮派");
    // The notice names player 1, who is the player himself, while the question about quitting lies
    // over the dialog. The member list after it comes too late and must bring nothing back.
    // Nothing was sent since the window opened, not even by the taps.
    reply("faction.faction_message_notify", {{"type", 40}, {"player_id", 1}});
    members({{2, 1}});
    wait(1);
    EXPECT_EQ(current(), nullptr);
    EXPECT_EQ(sent(), Texts());
}

TEST_F(Membership, TellsTheLevelThatAnActivityStillNeeds) {
    openAsMember(2);
    tap("活动");
    // One level short the hint must name level 5; at exactly 5 it must not.
    for (const int level : {4, 5}) {
        tellFaction(2, level);
        tap("帮派_小图标_仙宴会");
        EXPECT_EQ(hint().ends_with("需要帮派等级5级"), level < 5);
        wait(4);
    }
}
