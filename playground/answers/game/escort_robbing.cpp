// Battles on the road to the west: robbing and recapturing in the realm, the golden-horned kings on the main server.
// A while after the player has set out he is robbed; a play has that at once by `set escort_robber 503`.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/EscortRoad.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum RealmResult { done = 9, tooFewToBuy = 10, robbedBefore = 14, isProtected = 15, tooFewToClear = 15 };
enum RealmRefusal { noRobsLeft = 16, noSuchEscort = 17, coolsDown = 18, tooLate = 28 };
enum MainResult { noSuchPlayer = 9, noKingsLeft = 23 };
enum Notice { robbed = 20, kingKilled = 36, allKingsKilled = 37 };
constexpr int coolDownSeconds = 600, clearingPrice = 10, robPrice = 20, recaptureSeconds = 20 * 60;
constexpr int usualRobber = 503, secondsUntilRobbed = 660, kingCoins = 20000, kingFame = 30;

const Daily times("escort_rob_times", 4);
const Remembers remembered[] = {
    {"escort_cools_until", 0}, {"escort_robber", 0}, {"escort_recapture_until", 0}, {"escort_loot", json::array()}};

int coolDownLeft(Call& call) {
    return std::max(call.num("escort_cools_until") - call.now(), 0);
}

void listPrey(Call& call) {
    json list = json::array();
    for (const json& escort : road(call)) {
        const json& owner = ownerOf(call, escort);
        if (&owner == &call.player || escort["is_robbed"] != 0) continue;
        list.push_back(with(with(only(escort, {"st_player_id", "be_rob_times", "protection"}), lootOf(escort)),
                            {{"server_name", owner["realm_server"]},
                             {"nickname", owner["nickname"]},
                             {"level", owner["level"]},
                             {"protect_time", protectionLeft(call, escort)},
                             {"total_can_rob_times", mostRobberies}}));
    }
    call.reply({{"rob_list", list}});
}

void replyWithBattle(Call& call, const json& report, const json& fields) {
    call.reply(with(fields, {{"war_result", json::array({report})}}));
}

json* robber(Call& call) {
    return call.num("escort_robber") == 0 ? nullptr : call.person(call.num("escort_robber"));
}

// By one robbery, or by -1 when it is won back.
void addLoss(json& escort, int robberies) {
    const json loot = lootOf(escort);
    escort["coins_lost"] = numOf(escort, "coins_lost") + robberies * numOf(loot, "rob_coin");
    escort["fame_lost"] = numOf(escort, "fame_lost") + robberies * numOf(loot, "rob_fame");
}

void beRobbed(Call& call) {
    json* escort = ownEscort(call);
    if (!escort || !robber(call)) return;
    (*escort)["be_rob_times"] = 1;
    addLoss(*escort, 1);
    call["escort_recapture_until"] = call.now() + recaptureSeconds;
    tellRoad(call, robbed, "rob_data", {{"be_robber_player", {{"st_player_id", call["realm_id"]}}}});
}

void plunder(Call& call, json& escort) {
    const json report = fight(call, teamOf(ownerOf(call, escort), call.inRealm)), loot = lootOf(escort);
    if (!isWon(report)) {
        call["escort_cools_until"] = call.now() + coolDownSeconds;
        return replyWithBattle(call, report, json::object());
    }
    escort.update({{"is_robbed", 1}, {"be_rob_times", numOf(escort, "be_rob_times") + 1}});
    call.add("escort_rob_times", -1);
    json& owner = ownerOf(call, escort);
    const int due = call.now() + (call.inRealm ? recaptureSeconds : 0);
    call["escort_loot"].push_back(with(loot, {{"owner", owner["id"]}, {"due", due}}));
    replyWithBattle(call, report, loot);

    if (owner.contains("resident")) return;
    call.as(owner, [&](Call& his) {
        his["escort_robber"] = call["id"];
        beRobbed(his);
    });
}

// In the realm the loot is his once its owner hasn't won it back in time.
void collectLoot(Call& call) {
    std::erase_if(call["escort_loot"].get_ref<json::array_t&>(), [&](const json& loot) {
        const bool isHis = numOf(loot, "due") <= call.now();
        call.add("coins", isHis ? numOf(loot, "rob_coin") : 0);
        call.add("fame", isHis ? numOf(loot, "rob_fame") : 0);
        return isHis;
    });
}

void rob(Call& call) {
    json* escort = escortOf(call, call.num("st_player_id"));
    if (!escort) return call.result(noSuchEscort);
    if ((*escort)["is_robbed"] != 0) return call.result(robbedBefore);
    if (protectionLeft(call, *escort) > 0) return call.result(isProtected);
    if (call.num("escort_rob_times") == 0) return call.result(noRobsLeft);
    if (coolDownLeft(call) > 0) return call.result(coolsDown);
    plunder(call, *escort);
}

void clearCoolDown(Call& call) {
    if (!pay(call, "ingot", clearingPrice, tooFewToClear)) return;
    call["escort_cools_until"] = 0;
    call.result(done);
}

void buyRob(Call& call) {
    if (!pay(call, "ingot", robPrice, tooFewToBuy)) return;
    call.add("escort_rob_times", 1);
    call.reply({{"result", done}, {"can_rob_times", call["escort_rob_times"]}});
}

// Being robbed

void lieInWait(Call& call) {
    const auto strike = [](Call& then) {
        if (then.num("escort_recapture_until") > then.now()) return;  // a player was quicker
        then["escort_robber"] = usualRobber;
        beRobbed(then);
    };
    call.later(secondsUntilRobbed, strike, "escort is robbed");
}

void tellRobbers(Call& call) {
    json list = json::array();
    if (const json* person = robber(call)) list.push_back({{"player_id", (*person)["realm_id"]}});
    call.reply({{"player_id_list", list}});
}

json stolen(const json& escort) {
    const json loot = lootOf(escort);
    return {{"recapture_coin", loot["rob_coin"]}, {"recapture_fame", loot["rob_fame"]}};
}

void describeRobbery(Call& call) {
    const json *person = robber(call), *escort = ownEscort(call);
    if (!person || !escort) return call.reply();
    call.reply(with(stolen(*escort),
                    {{"rob_player", {{"server_name", (*person)["realm_server"]}, {"nickname", (*person)["nickname"]}}},
                     {"rob_player_level", (*person)["level"]}}));
}

void recapture(Call& call) {
    json *person = robber(call), *escort = ownEscort(call);
    if (!person || !escort || call.num("escort_recapture_until") < call.now()) return call.result(tooLate);
    call["escort_recapture_until"] = 0;
    const json report = fight(call, teamOf(*person, true));
    if (isWon(report)) {
        addLoss(*escort, -1);
        removeFrom((*person)["escort_loot"], "owner", call["id"]);
    }
    replyWithBattle(call, report, stolen(*escort));
}

// The kings

json* preyOfKings(Call& call) {
    return findIn(road(call), "player_id", call.num("player_id"));
}

void describeKings(Call& call) {
    const json* escort = preyOfKings(call);
    if (!escort) return call.reply();
    call.reply({{"player_id", (*escort)["player_id"]},
                {"nickname", ownerOf(call, *escort)["nickname"]},
                {"rob_times", (*escort)["remain_count"]},
                {"kill_times", kingsPerMonk - numOf(*escort, "remain_count")},
                {"max_can_kill_times", kingsPerMonk},
                {"kill_award_coin", kingCoins},
                {"kill_award_fame", kingFame}});
}

// On the main server a monk's kings are attacked, and any other envoy himself.
void robOnMain(Call& call) {
    json* escort = preyOfKings(call);
    if (!escort) return call.result(noSuchPlayer);
    if ((*escort)["protection"]["protection"] != monkEnvoy) return plunder(call, *escort);
    const int kingsLeft = numOf(*escort, "remain_count") - 1;
    if (kingsLeft < 0) return call.result(noKingsLeft);
    const json report = fight(call, monstersFor(call, 1, {{"ZhaiZhu", "金角大王"}}));
    replyWithBattle(call, report, {{"is_monster", 1}, {"rob_coin", kingCoins}, {"rob_fame", kingFame}});
    if (!isWon(report)) return;

    (*escort)["remain_count"] = kingsLeft;
    call.add("coins", kingCoins);
    call.add("fame", kingFame);
    call.push("take_bible.notify_kill_monster", {{"type", kingsLeft > 0 ? kingKilled : allKingsKilled},
                                                 {"kill_nickname", call["nickname"]},
                                                 {"ts_player_nickname", ownerOf(call, *escort)["nickname"]},
                                                 {"remain_count", kingsLeft},
                                                 {"tang_seng_player_id", (*escort)["player_id"]}});
}

const Follows ambush("escort.set_out", lieInWait), robbery("set escort_robber", beRobbed), always("*", collectLoot);

const Answers answers = {
    {"st_take_bible.can_rob_list", listPrey},
    {"st_take_bible.rob", rob},
    {"st_take_bible.get_rob_take_bible_cd_time",
     [](Call& call) {
         call.reply({{"cd_time", coolDownLeft(call)}, {"clean_ingot", clearingPrice}});
     }},
    {"st_take_bible.clear_rob_take_bible_cd_time", clearCoolDown},
    {"st_take_bible.buy_rob_times", buyRob},
    {"st_take_bible.get_recent_rob_player", tellRobbers},
    {"st_take_bible.recapture_award_info", describeRobbery},
    {"st_take_bible.recapture_award", recapture},
    {"take_bible.get_player_take_bible_monster", describeKings},
    {"take_bible.rob", robOnMain},
};
}  // namespace
