// The melee: open at noon and in the evening, and whenever a play opens it. Who joins meets a resident every half
// minute, six in all; then it is over for him.
#include "playground/answers/shared/Battles.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
constexpr int halfAnHour = 1800, fightSeconds = 30, fights = 6;
enum { fightIsOver = 0, fightIsComing = 1 };
enum { meleeIsOver = 7 };
constexpr char nextStep[] = "melee";

const Remembers status("melee_status", 0);  // 1: open at any hour
// Anything but 0 is sent as the result to whoever tries to join.
const Remembers refusal("melee_refusal", 0);
// Its length is the state of the melee: it picks the next foe and tells when all six fights are
// done.
const Daily fought("melee_fights", json::array());  // the newest last

json slotFrom(int start) {
    return {{"start_time", start}, {"end_time", start + halfAnHour}};
}

void tellHours(Call& call) {
    json slots = json::array({slotFrom(call.todayAt(12)), slotFrom(call.todayAt(19))});
    // The half hour that holds the present moment: 5000 seconds give 5000 / 1800 * 1800 = 3600, so
    // the slot runs until 5400 and the melee is open now.
    if (call.num("melee_status") == 1) slots.push_back(slotFrom(call.now() / halfAnHour * halfAnHour));
    const bool isOpen = std::ranges::any_of(
        slots, [&](const json& slot) { return slot["start_time"] <= call.now() && call.now() < slot["end_time"]; });
    call.reply({{"status", int(isOpen)}, {"time_step", slots}});
}

// Win, win, loss, win gives 3 wins, 1 loss and a best streak of 2, as the loss sets the streak
// back to 0.
json scoreOf(const json& played) {
    int wins = 0, streak = 0, best = 0;
    for (const json& one : played) {
        wins += numOf(one, "is_winner");
        streak = numOf(one, "is_winner") ? streak + 1 : 0;
        best = std::max(best, streak);
    }
    return {{"max_win_times", best}, {"win_times", wins}, {"lose_times", int(played.size()) - wins}};
}

// The foe is the resident whose index equals the number of fights already had, so a new entry in
// the list moves on to the next one. With too few residents, at() throws.
json& nextFoe(Call& call) {
    return *call.residents().at(call["melee_fights"].size());
}

// "left_time" holds the moment at which the fight starts, not the seconds until then.
json comingFight(Call& call) {
    const json& foe = nextFoe(call);
    return with(scoreOf(call["melee_fights"]), {{"status", fightIsComing},
                                                {"role_id", call["role_id"]},
                                                {"slave_player_id", foe["id"]},
                                                {"slave_role_id", foe["role_id"]},
                                                {"slave_player_nick", foe["nickname"]},
                                                {"left_time", call.now() + fightSeconds}});
}

// With the list empty again he can join for another six.
void finish(Call& call) {
    call["melee_fights"] = json::array();
    call.push("chaos_pk.notify", {{"notify_type", meleeIsOver}});
}

void fightNext(Call& call) {
    const json report = fight(call, teamOf(nextFoe(call)));
    const int won = isWon(report), fame = won ? 20 : 8, coins = won ? 30000 : 12000;
    call.add("fame", fame);
    call.add("coins", coins);
    const int reportId = call.publish("chaos_pk.get_player_war_report", {{"war_result", report}});
    const json outcome = {{"status", fightIsOver},
                          {"is_winner", won},
                          {"get_fame", fame},
                          {"get_coin", coins},
                          {"war_report_id", reportId}};
    json& played = call["melee_fights"];
    // comingFight is evaluated before the entry is added, so it still names the foe just fought.
    // The score can only be counted once the entry is in, hence the update after it.
    played.push_back(with(comingFight(call), outcome));
    played.back().update(scoreOf(played));

    json news = json::array({played.back()});
    const bool goesOn = played.size() < fights;
    // The list has grown by now, so this names the following foe.
    if (goesOn) news.push_back(comingFight(call));
    call.push("chaos_pk.start_war", {{"war_result", news}});
    // After the sixth fight the same half minute passes before the melee is closed.
    call.later(fightSeconds, goesOn ? fightNext : finish, nextStep);
}

void join(Call& call) {
    if (call.num("melee_refusal") != 0) return call.result(call.num("melee_refusal"));
    // A copy: the coming fight is shown to the player but not stored. Who joins again midway goes
    // on after the fights he has had.
    json list = call["melee_fights"];
    const bool goesOn = list.size() < fights;
    if (goesOn) list.push_back(comingFight(call));
    call.reply(with(scoreOf(call["melee_fights"]), {{"chaos_pk_list", list}}));
    call.later(fightSeconds, goesOn ? fightNext : finish, nextStep);
}

// Closing the window only stops the timer; the fights had so far stay in the list.
const Answers answers = {{"chaos_pk.get_chaos_pk_open_time", tellHours},
                         {"chaos_pk.join_chaos_pk", join},
                         {"chaos_pk.close_chaos_pk", [](Call& call) { call.cancel(nextStep); }}};
}  // namespace
