// What a faction does together: incense for its god, the lucky star's dice, the sealing of the demon.
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { done = 30, noSuchIncense = 31, usedUp = 32, tooFewIngots = 33, vipTooLow = 34, tooLittleSkill = 35 };
enum { hasJoined = 53, hasNotJoined = 58, helped = 61, sealed = 62, noThrowsLeft = 70 };

const Daily today[] = {{"god_incense_left", 1}, {"lucky_star_throws", 3}, {"lucky_star_score", 0}, {"sealing_done", 0}};
const Remembers remembered[] = {
    {"god_incense", json::array()}, {"lucky_star_best", 0}, {"sealing_joined", 0}, {"sealing_immortals", 0}};

std::vector<json*> fellowsOf(Call& call) {
    std::vector<json*> members = membersOf(call, call.num("faction_id"));
    std::erase(members, &call.player);
    return members;
}

// The god

constexpr int experiencePerLevel = 1500;

struct Incense {
    const char* currency;
    int price, refusal, vipLevel, blessings, fame, experience;
};
constexpr Incense incenses[] = {{"skill", 100, tooLittleSkill, 0, 10, 10, 10},
                                {"ingot", 30, tooFewIngots, 1, 30, 100, 30},
                                {"ingot", 90, tooFewIngots, 2, 100, 1000, 100}};

json entryOf(const json& person, int incense, int time) {
    return {{"nickname", person["nickname"]},
            {"offerings_id", incense + 1},
            {"value", incenses[incense].experience},
            {"time", time}};
}

void tellGod(Call& call) {
    json log = call["god_incense"];
    int earlier = 0, experience = 0;
    for (const json* fellow : fellowsOf(call)) {
        ++earlier;
        log.push_back(entryOf(*fellow, earlier % 3, call.now() - earlier * earlier * 500));
    }
    for (const json& entry : log) experience += numOf(entry, "value");
    call.reply({{"faction_god_level", 3 + experience / experiencePerLevel},
                {"faction_god_exp", experience % experiencePerLevel},
                {"require_exp", experiencePerLevel},
                {"incense_count", 1 - call.num("god_incense_left")},
                {"total_count", 1},
                {"incense_log", log}});
}

void burn(Call& call) {
    const int index = call.num("offerings_id") - 1;
    if (index < 0 || index >= std::ssize(incenses)) return call.result(noSuchIncense);
    const Incense& incense = incenses[index];
    if (call.num("god_incense_left") == 0) return call.result(usedUp);
    if (call.num("vip_level") < incense.vipLevel) return call.result(vipTooLow);
    if (!pay(call, incense.currency, incense.price, incense.refusal)) return;
    call["god_incense_left"] = 0;
    call["god_incense"].push_back(entryOf(call.player, index, call.now()));
    call.add("god_blessings", incense.blessings);
    call.raise("chore.done");
    call.add("fame", incense.fame);
    call.result(done);
}

// The lucky star

// Of the week. The people whom the server makes up have always thrown already.
int scoreOf(const json& member) {
    return member.contains("resident") ? numOf(member, "level") % 9 * 10 + 10 : numOf(member, "lucky_star_best");
}

void tellScores(Call& call) {
    json scores = json::array();
    int total = 0;
    for (const json* member : membersOf(call, call.num("faction_id"))) {
        scores.push_back(
            {{"player_id", (*member)["id"]}, {"nickname", (*member)["nickname"]}, {"score", scoreOf(*member)}});
        total += scoreOf(*member);
    }
    call.reply({{"today_best_score", call["lucky_star_score"]},
                {"week_best_score", call["lucky_star_best"]},
                {"faction_score", total},
                {"remain_times", call["lucky_star_throws"]},
                {"faction_member_score", scores}});
}

void roll(Call& call) {
    constexpr int typesByFours[] = {1, 2, 3, 5, 7, 9, 11};
    if (call.num("lucky_star_throws") <= 0) return call.result(noThrowsLeft);
    const int fours = call.random(0, 6), score = 10 + 10 * fours;
    call.add("lucky_star_throws", -1);
    call.add("lucky_star_score", score);
    call["lucky_star_best"] = std::max(call.num("lucky_star_best"), call.num("lucky_star_score"));
    call.reply(
        {{"result", done}, {"type", typesByFours[fours]}, {"score", score}, {"today_score", call["lucky_star_score"]}});
}

// As the window's rules promise. No faction is large enough for the copper that they promise to all its members.
void endWeek(Call& call) {
    constexpr std::pair<int, int> coinsAndFame[] = {{2000000, 5000}, {1000000, 3000}, {500000, 1000}, {500000, 500}};
    constexpr int famePerMember = 50;
    const int score = call["lucky_star_best"];
    call["lucky_star_best"] = 0;
    if (score == 0 || call["faction_id"] == 0) return;
    const std::vector<json*> members = membersOf(call, call["faction_id"]);
    const auto better = std::ranges::count_if(members, [&](const json* member) { return scoreOf(*member) > score; });
    const auto [coins, fame] = coinsAndFame[std::min(better, std::ssize(coinsAndFame) - 1)];
    call.add("coins", coins);
    call.add("fame", fame + famePerMember * std::ssize(members));
}

// The demon. A few fellows always wait for the player.

constexpr std::size_t sealers = 7, waitingFellows = 4;

json team(Call& call) {
    json list = json::array();
    const auto add = [&](const json& person, bool isRewarded) {
        list.push_back({{"player_id", numOf(person, "id")},
                        {"player_name", textOf(person, "nickname")},
                        {"role", numOf(person, "role_id")},
                        {"is_joined", int(isRewarded)},
                        {"join_time", call.now() - int(sealers - list.size())}});
    };
    for (const json* fellow : fellowsOf(call))
        if (list.size() < waitingFellows) add(*fellow, list.size() != 1);
    const json* faction = factionOf(call, call.player);
    for (int i = 0; faction && i < numOf(*faction, "strangers") && list.size() < waitingFellows; ++i)
        add({{"id", firstStrangerId + i}, {"nickname", strangerName(*faction, i)}, {"role_id", 1 + i % 6}}, true);
    if (call.num("sealing_joined")) add(call.player, !call.num("sealing_done"));
    for (int i = 0; i < call.num("sealing_immortals"); ++i) add(json::object(), false);
    return list;
}

void tellTeam(Call& call) {
    call.result(done);
    call.push("faction.seal_satan_join_notify", {{"join_member_list", team(call)}});
    if (team(call).size() < sealers) return;
    const int fame = call.num("sealing_done") ? 0 : 350;
    call.add("fame", fame);
    call.player.update({{"sealing_joined", 0}, {"sealing_immortals", 0}, {"sealing_done", 1}});
    call.push("faction.seal_satan_award_notify", {{"result", fame ? sealed : helped}, {"fame", fame}});
}

void join(Call& call) {
    if (call.num("sealing_joined")) return call.result(hasJoined);
    call["sealing_joined"] = 1;
    tellTeam(call);
}

void hire(Call& call) {
    if (!call.num("sealing_joined")) return call.result(hasNotJoined);
    if (!pay(call, "ingot", 5, tooFewIngots)) return;
    call.add("sealing_immortals", 1);
    tellTeam(call);
}

const Answers answers = {
    {"faction.faction_god_info", tellGod},
    {"faction.incense", burn},
    {"faction.faction_roll_cake_info", tellScores},
    {"faction.roll_cake", roll},
    {"faction.seal_satan_member_list",
     [](Call& call) {
         call.reply({{"join_member_list", team(call)}});
     }},
    {"faction.seal_satan_info",
     [](Call& call) {
         call.reply({{"join_member_count", team(call).size()}, {"max_join_count", sealers}});
     }},
    {"faction.join_seal_satan", join},
    {"faction.seal_satan_call_npc", hire},
    {"faction.close_seal_satan", [](Call& call) { call.reply(); }},
};
const Follows weekOver("week.over", endWeek);

const Amends chore("player.get_game_assistant_info", [](Call& call, json& fields) {
    fields["incense_chance"] = call["faction_id"] != 0 ? call.num("god_incense_left") : 0;
});
}  // namespace
