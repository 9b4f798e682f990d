// The realm's opening days, the schedule of its boss, and its vote.
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int week = 7 * 24 * 3600, boutHour = 15;
enum { realmOpen = 0, realmClosed = 2 };
enum { counted = 0, refused = 1 };
// The length of this list is also the number of options in the vote.
constexpr int othersVotes[] = {1286, 2035, 974};

// The value is counted from the present moment, not from a fixed date. At minus one week the
// opening began a week ago and ends in a week, however late the player asks.
const Remembers opensIn("realm_opens_in", -week);  // seconds; it is open on all days that the gate shows
const Remembers bossStatus("st_boss_status", 1);
const Remembers vote("realm_vote", 0);

void tellOpeningDays(Call& call) {
    const int start = call.now() + call.num("realm_opens_in"), end = start + 2 * week;
    // The start belongs to the period and the end does not: an offset of 0 is open, one of minus
    // two weeks is closed, and so is a positive one.
    const bool isOpen = start <= call.now() && call.now() < end;
    call.reply({{"status", isOpen ? realmOpen : realmClosed}, {"start_time", start}, {"end_time", end}});
}

// The two shares make 100, so only the left one is passed. The last field names the side with the
// larger share: 52 gives the left, 48 the right, and exactly 50 would also give the right.
json pairing(const char* left, const char* right, int leftShare, const char* best) {
    return {{"server_name_1", left},
            {"server_name_2", right},
            {"hurt_value_1", leftShare},
            {"hurt_value_2", 100 - leftShare},
            {"high_hurt_player_nickname", best},
            {"player_server_name", leftShare > 50 ? left : right}};
}

// A bout lasts until the next one begins, so he may be fought at any time.
void tellMatchUps(Call& call) {
    json bouts = json::array();
    // The hours are counted from today's midnight: -9, 15, 39, 63 and 87, five bouts of 24 hours.
    // The one that began yesterday at 15 is needed for requests made before 15 today.
    for (int hour = boutHour - 24; hour < 4 * 24; hour += 24)
        bouts.push_back({{"start_timestamp", call.todayAt(hour)}, {"end_timestamp", call.todayAt(hour + 24)}});
    call.reply({{"date_time_list", bouts},
                {"allocate_list",
                 {json{{"server_name_1", "十一区"}}, pairing("九区", "十区", 35, "白羽"),
                  pairing("七区", "八区", 52, "踏雪无痕"), pairing("五区", "六区", 71, "风满楼"),
                  pairing("三区", "四区", 48, "月下独酌"), pairing("一区", "二区", 44, "远方来客")}}});
}

// The sums are worked out afresh from the players' own records, so there is no stored total to
// keep in step. If two players chose option 1, it shows 1286 + 2 = 1288.
void tellVotes(Call& call) {
    json counts = json::array();
    // Options are numbered from 1 and the list from 0, hence the index one lower.
    for (int option = 1; option <= int(std::size(othersVotes)); ++option) {
        int votes = othersVotes[option - 1];
        for (const json* player : call.players()) votes += numOf(*player, "realm_vote") == option;
        counts.push_back({{"option_id", option}, {"vot_number", votes}});
    }
    call.reply({{"is_voting", call["realm_vote"]}, {"voting_info_list", counts}});
}

void countVote(Call& call) {
    // A realm_vote of 0 means not yet voted. Any other value stands, and a second vote is refused
    // without changing it.
    if (call.num("realm_vote") != 0) return call.result(refused);
    call["realm_vote"] = call.num("option_id");
    call.result(counted);
}

const Answers answers = {
    {"stc_login.get_status", tellOpeningDays},
    {"st_world_boss.get_st_boss_activity_date",
     [](Call& call) {
         call.reply({{"st_boss_status", call["st_boss_status"]}});
     }},
    {"st_world_boss.st_boss_allocate", tellMatchUps},
    {"st_voting.get_voting_info", tellVotes},
    {"st_voting.voting", countVote},
};
}  // namespace
