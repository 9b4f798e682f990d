// The world bosses and the realm's. Whoever comes first finds a fresh boss about to start, and residents fight along.
// Plays hasten the end with `set boss_health 1` or `set boss_seconds 0`.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
// These go to the game as a fight's status. The exception is byTheClock, which marks a daily
// status that holds no outcome yet, so that listedStatus must work it out from the hour.
enum { notBegun = 0, running = 1, over = 3, aboutToStart = 4, byTheClock = -1 };
// Results of the handlers. The numbers leave out 3 because fightBoss and rebirth send the status
// "over" in the same result field.
enum {
    done = 0,
    failed = 1,
    notStarted = 2,
    stillDead = 5,
    tooFewIngots = 6,
    noneLeft = 7,
    tooLittleSkill = 8,
    atLimit = 9
};

constexpr int firstTown = 10, secondTown = 11, realmTown = 32;
constexpr int restingHour = 10;  // at all other hours the world bosses may be fought, each once a day
constexpr int countdown = 8, deathSeconds = 20, blowSeconds = 3, mostBuff = 100, rebirths = 5;
// Health is stored on this scale for both kinds of boss. The realm's boss spends it in two lives
// of 2,000,000 each.
constexpr int fullHealth = 4000000;
// It is applied only to numbers on their way to the game; stored health and hurts stay small
// enough for an int. Being long long, it also widens the products it is used in.
constexpr long long realmFactor = 1000;  // the realm counts beyond 32 bits
constexpr int bossX = 770, bossY = 550, startX = 280, startY = 500, bossLevel = 50;
// Only so many of the residents, counted from the front of the list, take turns at striking.
constexpr std::size_t fellows = 7;

const Daily statuses[] = {{"qingtianmu_status", byTheClock}, {"chiyanshou_status", byTheClock}};

// Of the boss at which he is or was last. The realm's has two lives of half the health each.
const Remembers remembered[] = {{"boss_town", 0},           {"boss_health", 0},     {"boss_begins_at", 0},
                                {"boss_seconds", 0},        {"boss_is_over", 0},    {"boss_hurts", json::array()},
                                {"boss_has_fallen", 0},     {"boss_dead_until", 0}, {"boss_buff", 0},
                                {"boss_rebirths", rebirths}};
// Keyed by the town's number as a string; changeFights writes and reads it.
const Remembers fightsLeft("boss_fights_left", json::object());  // at the other bosses, by town

// Of what is remembered, all players at a boss have this in common.
const std::vector<std::string> shared = {"boss_health", "boss_begins_at", "boss_seconds", "boss_is_over", "boss_hurts"};

bool isAtBoss(const Call& call) {
    return call.town() == firstTown || call.town() == secondTown || call.town() == realmTown;
}

std::string message(const Call& call, const std::string& action) {
    return (call.inRealm ? "st_world_boss." : "world_boss.") + action;
}

// "hurt" gives world_boss.hurt_world_boss, or the realm's like.
std::string newsOf(const Call& call, const std::string& what) {
    return message(call, what + (call.inRealm ? "_st_world_boss" : "_world_boss"));
}

// Exactly half already belongs to the second life, so at 2,000,000 the realm's boss has changed
// its name and stands at full health again.
bool isEnraged(const Call& call) {
    return call.num("boss_health") <= fullHealth / 2;
}

Monster bossOf(const Call& call) {
    if (call.inRealm) return isEnraged(call) ? Monster{"BossBaoNuJiuYing", "暴怒九婴"} : Monster{"BossJiuYing", "九婴"};
    return call.town() == firstTown ? Monster{"BossQingTianMu", "擎天木"} : Monster{"BossChiYanShou", "赤炎兽"};
}

// Any town but the first gives the second boss's status, so callers must have ruled out the realm
// before.
const char* todaysStatus(const Call& call) {
    return call.town() == firstTown ? "qingtianmu_status" : "chiyanshou_status";
}

// Each player holds his own copy of the fight. The caller's copy is the one just changed, so it is
// spread to the others before the news goes out. Call this after the change, or they keep the old
// numbers.
void tellFighters(Call& call, const std::string& message, const json& fields) {
    // Only the common fields are copied; buff, rebirths and death stay each player's own.
    for (json* other : call.others()) other->update(only(call.player, shared));
    call.push(message, fields);
    call.tellOthers(message, fields);
}

// What the game is told. In the realm it is the health of the present life: 3,000,000 stored gives
// (3,000,000 - 2,000,000) * 1000 = 1,000,000,000 in the first life, and 1,500,000 stored gives
// 1,500,000,000 in the second.
long long healthOf(const Call& call) {
    if (!call.inRealm) return call.num("boss_health");
    return (call.num("boss_health") - (isEnraged(call) ? 0 : fullHealth / 2)) * realmFactor;
}

// Negative while the countdown runs; statusOf and stateOf rely on that sign.
int secondsFought(const Call& call) {
    return call.now() - call.num("boss_begins_at");
}

int secondsDead(const Call& call) {
    return std::max(call.num("boss_dead_until") - call.now(), 0);
}

// The flag goes before the clock. Time running out does not change the status by itself:
// letOthersFight notices it and has finish set the flag.
int statusOf(const Call& call) {
    if (call.num("boss_is_over") != 0) return over;
    return secondsFought(call) < 0 ? aboutToStart : running;
}

json stateOf(const Call& call) {
    // Before the start these are the seconds until it, afterwards those until the end. Eight
    // seconds ahead of the start gives 8; 100 seconds into a world fight gives 10800 - 100 =
    // 10700.
    const int left = secondsFought(call) < 0 ? -secondsFought(call) : call.num("boss_seconds") - secondsFought(call);
    return {{"monster_id", 900},
            {"status", statusOf(call)},
            {"left_seconds", left},
            {"position_x", bossX},
            {"position_y", bossY}};
}

// The course of a fight

void finish(Call& call, const json* slayer) {
    // Set before tellFighters, which carries the flag over to the other players. A null slayer
    // means that the time ran out, and the news is then "close" instead of "defeat".
    call["boss_is_over"] = 1;
    json news = {{"monster_name", bossOf(call).name}};
    if (call.inRealm) news["win_server_name"] = call["realm_server"];
    if (slayer) news[call.inRealm ? "player_nickname" : "player_name"] = (*slayer)["nickname"];
    if (slayer && call.inRealm) news["player_server_name"] = (*slayer)["realm_server"];
    tellFighters(call, newsOf(call, slayer ? "defeat" : "close"), news);
    // The realm's boss has no daily status, so whoever arrives after its end gets a fresh fight.
    if (call.inRealm) return;
    call[todaysStatus(call)] = over;
    // The daily status is not among the shared fields, so the others must get it here.
    for (json* other : call.others()) (*other)[todaysStatus(call)] = over;
}

// The one place where a boss loses health, for players' and residents' blows alike. It books the
// hurt to the striker, tells everybody, and ends the fight at zero.
void strike(Call& call, const json& striker, int blow) {
    // A blow counts for no more than what is left: 45,000 against a remaining 10,000 is booked as
    // 10,000. So the health stops at exactly 0, which is what the last line tests for.
    const int hurt = std::min(blow, call.num("boss_health"));
    json& hurts = call["boss_hurts"];
    // The first blow opens the striker's entry. The entry is looked up again afterwards, because
    // push_back may move the elements of the array.
    if (!findIn(hurts, "id", striker["id"])) hurts.push_back({{"id", striker["id"]}, {"hurt", 0}});
    json& total = *findIn(hurts, "id", striker["id"]);
    total["hurt"] = numOf(total, "hurt") + hurt;
    call.add("boss_health", -hurt);
    tellFighters(call, newsOf(call, "hurt"), {{"health", healthOf(call)}});
    if (call.num("boss_health") == 0) finish(call, &striker);
}

// One turn of the residents, which orders the next one itself. The chain ends when the player has
// left the boss's town or the fight is over.
void letOthersFight(Call& call) {
    if (!isAtBoss(call) || statusOf(call) == over) return;
    // Ordered before the checks below, so the turns go on through the countdown and while nobody
    // is there to strike. After a finish one more turn comes, and the check above ends it.
    call.later(blowSeconds, letOthersFight, "boss");
    if (statusOf(call) != running) return;
    if (secondsFought(call) >= call.num("boss_seconds")) return finish(call, nullptr);
    const std::vector<json*> people = call.residents();
    if (people.empty()) return;
    // Someone among the first seven strikes for 15,000 to 45,000. At 30,000 on average the
    // residents alone need about 133 blows, or some 400 seconds, for the full 4,000,000.
    strike(call, *people[call.random(0, int(std::min(people.size(), fellows)) - 1)], call.random(15000, 45000));
    // In about one turn out of five the world boss shifts a little to the left; the realm's stands
    // still.
    if (!call.inRealm && call.random(1, 5) == 1)
        call.push("world_boss.update_world_boss_position", {{"pos_x", bossX - call.random(0, 20)}, {"pos_y", bossY}});
}

// Keeps the fight at the boss where he was last, and takes up the one that he has left here.
void changeFights(Call& call) {
    // The key is the number's JSON text, so town 10 is put away under "10", just what
    // std::to_string gives when it is looked up below. Fall and death are not put away; they stay
    // with the player from one boss to the next.
    json& left = call["boss_fights_left"];
    left[call["boss_town"].dump()] =
        with(only(call.player, shared), only(call.player, {"boss_town", "boss_buff", "boss_rebirths"}));
    // Without a stored fight the object is empty and nothing changes. "boss_town" then still names
    // the old town, which makes isBack fail and arrive set up a fresh fight.
    call.player.update(json(left.value(std::to_string(call.town()), json::object())));
}

// Until its time is over he finds the fight that he has left.
bool isBack(const Call& call) {
    return call.num("boss_town") == call.town() && statusOf(call) != over &&
           secondsFought(call) < call.num("boss_seconds");
}

// The steps build on each other: swap the stored fights, start afresh if none goes on, take over
// the fight of players already here, and only then begin the residents' turns.
void arrive(Call& call) {
    // Residents keep no fight of their own; they strike within the turns of the player's fight.
    if (!isAtBoss(call) || call.player.contains("resident")) return;
    if (call.num("boss_town") != call.town()) changeFights(call);
    // A fresh fight starts 8 seconds from now. If the day's status says that this world boss is
    // over, the fight is created as over already, so it cannot be fought again that day.
    if (!isBack(call))
        call.player.update({{"boss_town", call.town()},
                            {"boss_health", fullHealth},
                            {"boss_begins_at", call.now() + countdown},
                            {"boss_seconds", call.inRealm ? 1800 : 10800},  // as the game counts after its countdown
                            {"boss_is_over", int(!call.inRealm && call.num(todaysStatus(call)) == over)},
                            {"boss_hurts", json::array()},
                            {"boss_has_fallen", 0},
                            {"boss_buff", 0},
                            {"boss_rebirths", rebirths}});
    call.raise(call.inRealm ? "st_town.move_to" : "town.move_to",
               {{"from_x", startX}, {"from_y", startY}, {"to_x", startX}, {"to_y", startY}});
    // Must follow the fresh start above: the common fields of a player already here replace those
    // just set, so that both fight the same boss.
    for (const json* other : call.others())
        if (!other->contains("resident")) call.player.update(only(*other, shared));
    letOthersFight(call);
}

// Nobody survives it.
void fightBoss(Call& call) {
    // Also called by rebirth, so every answer is pushed under the name of the fight rather than
    // given as the reply to the request at hand.
    const std::string name = newsOf(call, "fight");
    if (!isAtBoss(call) || statusOf(call) == over) return call.push(name, {{"result", over}});
    if (statusOf(call) != running) return call.push(name, {{"result", notStarted}});
    if (secondsDead(call) > 0) return call.push(name, {{"result", stillDead}});

    enum { coins = 0, fame = 2, damage = 10 };
    // The boss is made far too strong for the player: full health and thirty times the attack.
    Team boss = monstersFor(call, 900, {bossOf(call)});
    Fighter& fighter = boss.fighters.front();
    fighter.place = 5;
    fighter.health = fullHealth;
    fighter.attack *= 30;
    // The report is only for watching. What the boss loses is rolled separately in the next line.
    const json report = battleReport(teamOf(call.player, call.inRealm), boss, call.random(1, 1000000));
    // The buff works as a percentage: without one the blow is 150,000 to 250,000, with the full
    // 100 it is 300,000 to 500,000. A tenth of it is paid in coins.
    const int blow = call.random(1500, 2500) * (100 + call.num("boss_buff"));
    const json awards = {{{"type", coins}, {"value", blow / 10}},
                         {{"type", fame}, {"value", 20}},
                         {{"type", damage}, {"value", blow * (call.inRealm ? realmFactor : 1)}}};
    // Pushed before strike, so the player has his own battle before the news of the hurt or of the
    // boss's end.
    call.push(name, {{"result", done}, {"war_result", json::array({report})}, {"award_list", awards}});
    call.add("coins", blow / 10);
    call.add("fame", 20);
    // Only a mark. The 20 seconds of death start in tellDeath, so the time spent watching is not
    // counted.
    call["boss_has_fallen"] = 1;
    // The coins above follow the whole blow, while strike books only as much as the boss had left.
    strike(call, call.player, blow);
}

// The game asks who is there when the battle has been watched.
void tellDeath(Call& call) {
    // The game may ask for the players at other times too; clearing the mark makes one fall count
    // as one death.
    if (!isAtBoss(call) || call.num("boss_has_fallen") == 0) return;
    call["boss_has_fallen"] = 0;
    call["boss_dead_until"] = call.now() + deathSeconds;
    call.push(message(call, "player_death_cd"),
              {{call.inRealm ? "st_player_id" : "player_id", call[call.inRealm ? "realm_id" : "id"]},
               {"cd_seconds", deathSeconds}});
}

void clearDeath(Call& call) {
    // Checked before the payment, so that nobody pays ingots when he is not dead.
    if (secondsDead(call) == 0) return call.result(failed);
    if (!pay(call, "ingot", 2, tooFewIngots)) return;
    call["boss_dead_until"] = 0;
    call.result(done);
}

// The world bosses

int listedStatus(const Call& call, const char* name) {
    // An outcome stored today wins. Otherwise the hour decides: from 10:00 until just before 11:00
    // the boss has not begun, at any other time it is running.
    if (call.num(name) != byTheClock) return call.num(name);
    const bool isResting = call.todayAt(restingHour) <= call.now() && call.now() < call.todayAt(restingHour + 1);
    return isResting ? notBegun : running;
}

void list(Call& call) {
    // The beginning is told as the end of the resting hour: (10 + 1) * 3600 = 39600 seconds into
    // the day.
    const auto boss = [&](int id, int level, const char* status) {
        return json{{"world_boss_id", id},
                    {"level", level},
                    {"begin_time", (restingHour + 1) * 3600},
                    {"status", listedStatus(call, status)}};
    };
    call.reply({{"boss_list", {boss(1, 40, "qingtianmu_status"), boss(2, bossLevel, "chiyanshou_status")}}});
}

void worldState(Call& call) {
    const bool isFirst = call.town() == firstTown;
    call.reply(with(stateOf(call), {{"world_boss_id", isFirst ? 1 : 2},
                                    {"level", isFirst ? 40 : bossLevel},
                                    {"health", healthOf(call)},
                                    {"max_health", fullHealth}}));
}

// Listed in the order of first blows, not by hurt. Strikers who are no longer found are left out.
void worldRecords(Call& call) {
    json records = json::array();
    for (const json& total : call["boss_hurts"])
        if (const json* person = call.person(total["id"]))
            records.push_back(
                {{"player_id", total["id"]}, {"nickname", (*person)["nickname"]}, {"hurt_health", total["hurt"]}});
    call.reply({{"record_list", records}});
}

void rebirth(Call& call) {
    if (statusOf(call) == over) return call.result(over);
    if (call.num("boss_rebirths") == 0) return call.result(noneLeft);
    // The price rises by 5 with each rebirth used: with 5 left it is (5 + 1 - 5) * 5 = 5 ingots,
    // with 1 left it is 25.
    if (!pay(call, "ingot", (rebirths + 1 - call.num("boss_rebirths")) * 5, tooFewIngots)) return;
    call.add("boss_rebirths", -1);
    // Must be cleared before fightBoss below, which would otherwise refuse with stillDead.
    call["boss_dead_until"] = 0;
    call.result(done);
    fightBoss(call);
}

// Type 0 costs 200 skill, any other type 20 ingots. Both add 20, so five purchases lead from 0 to
// the limit of 100.
void inspire(Call& call) {
    const bool withIngots = call.num("type") != 0;
    const char* figure = withIngots ? "ingot" : "skill";
    const int price = withIngots ? 20 : 200;
    const auto answer = [&](int result) { call.reply({{"type", call.num("type")}, {"result", result}}); };
    if (call.num("boss_buff") >= mostBuff) return answer(atLimit);
    if (call.num(figure) < price) return answer(withIngots ? tooFewIngots : tooLittleSkill);
    call.add(figure, -price);
    call.add("boss_buff", 20);
    answer(done);
}

// The realm's boss

void realmState(Call& call) {
    // Told per life: the present one has at most 2,000,000 * 1000 = 2,000,000,000, and both
    // together 4,000,000,000, which no longer fits a signed 32-bit number.
    call.reply(with(stateOf(call), {{"monster_order", isEnraged(call) ? 2 : 1},
                                    {"boss_level", 120},
                                    {"cur_boss_health", healthOf(call)},
                                    {"cur_boss_max_health", fullHealth / 2 * realmFactor},
                                    {"boss_total_health", fullHealth * realmFactor}}));
}

void realmRecords(Call& call) {
    json records = json::array(), servers = json::array();
    // The hurts are gone through once per server, so the records come grouped by server, and a
    // server without fighters is still listed with zeros.
    for (const std::string name : {"一区", "二区"}) {
        long long sum = 0;
        int players = 0;
        for (const json& total : call["boss_hurts"]) {
            const json* person = call.person(total["id"]);
            if (!person || (*person)["realm_server"] != name) continue;
            const long long hurt = numOf(total, "hurt") * realmFactor;
            const json told = {{"st_player_id", (*person)["realm_id"]},
                               {"nickname", (*person)["nickname"]},
                               {"server_name", name},
                               {"hurt_value", hurt}};
            records.push_back({{"defeat_record", told}});
            sum += hurt;
            ++players;
        }
        servers.push_back(
            {{"server_info", {{"server_name", name}, {"total_player_number", players}, {"total_hurt_value", sum}}}});
    }
    call.reply({{"defeat_records", records}, {"server_infos", servers}});
}

// Only the player's own death is told, not that of the others at the boss.
void realmDeaths(Call& call) {
    const json own = {{"st_player_id", call["realm_id"]}, {"player_death_cd", secondsDead(call)}};
    call.reply({{"st_boss_player_info", json::array({own})}});
}

void donate(Call& call) {
    enum { firstType = 7, stronger = 11, tooFewCoins = 12, strongEnough = 13, unknown = 14 };
    constexpr struct {
        const char* figure;
        int price, buff, refusal;
    } donations[] = {{"coins", 200000, 20, tooFewCoins},
                     {"coins", 500000, 50, tooFewCoins},
                     {"ingot", 20, 20, tooFewIngots},
                     {"ingot", 100, 100, tooFewIngots}};
    // Types 7 to 10 select a donation. A smaller type wraps round to a huge unsigned index, 6 for
    // instance, so the single test below catches both ends.
    const std::size_t index = call.num("inspire_type") - firstType;
    if (index >= std::size(donations)) return call.result(unknown);
    if (call.num("boss_buff") >= mostBuff) return call.result(strongEnough);
    const auto& donation = donations[index];
    if (!pay(call, donation.figure, donation.price, donation.refusal)) return;
    // Capped because the steps differ: 70 and another 50 give 100, not 120.
    call["boss_buff"] = std::min(call.num("boss_buff") + donation.buff, mostBuff);
    call.reply({{"result", stronger}, {"self_inspire_value", call["boss_buff"]}});
}

// fightBoss and clearDeath serve both kinds of boss and tell them apart by inRealm.
const Answers answers = {
    {"world_boss.get_world_boss_list", list},
    {"world_boss.get_world_boss_data", worldState},
    {"world_boss.get_defeat_record_list", worldRecords},
    {"world_boss.fight_world_boss", fightBoss},
    {"world_boss.clear_death_cd", clearDeath},
    {"world_boss.super_reborn", rebirth},
    {"world_boss.strengthen_combat", inspire},
    {"world_boss.player_world_boss_buff",
     [](Call& call) {
         // "reborn_times" carries the rebirths still left, counting down from 5, not those used.
         call.reply({{"reborn_times", call["boss_rebirths"]}, {"buff", call["boss_buff"]}});
     }},
    {"st_world_boss.get_st_world_boss_info", realmState},
    {"st_world_boss.get_st_world_boss_player_data", realmRecords},
    {"st_world_boss.get_st_boss_all_player_info", realmDeaths},
    {"st_world_boss.fight_st_world_boss", fightBoss},
    {"st_world_boss.clear_death_cd", clearDeath},
    {"st_world_boss.strengthen_combat", donate},
};

const Follows follows[] = {{"town.arrived", arrive},
                           {"st_town.arrived", arrive},
                           {"town.get_players", tellDeath},
                           {"st_town.get_players", tellDeath}};

// The answer may describe the entry of someone else; only the player's own gets the seconds of his
// death.
const Amends entry("town.enter_town", [](Call& call, json& fields) {
    if (isAtBoss(call) && numOf(fields, "player_id") == call.num("id")) fields["player_death_cd"] = secondsDead(call);
});
// At least everyone who has struck the boss is counted, even if fewer people are present.
const Amends count("town.player_count", [](Call& call, json& fields) {
    fields["count"] = std::max(call.others().size() + 1, call["boss_hurts"].size());
});
}  // namespace
