// The herb garden, and the fairy garden that it becomes: both stand on the same plots.
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;

namespace {
enum Result { done = 7, bestAlready = 8, tooDear = 9, topAlready = 10, noMoreLand = 12, mayPlant = 16 };
enum Refusal { refused = 17, tooFewIngots = 19, soldOut = 20, growing = 22, noUpgrade = 23 };
enum FairyResult { fairyDone = 2, fairyFailed = 3, tooFewPills = 5 };
constexpr int experienceTree = 2, topQuality = 5, blackLand = 3, mostPlots = 8, storeCapacity = 24;
constexpr int dewPrice = 20, refreshPrice = 10, topSeedPrice = 100;

json newPlot(int id) {
    return {{"farmland_id", id}, {"farmland_level", 1}, {"ready_at", 0}, {"player_role_id", 0}, {"herbs_id", 0}};
}

const Remembers plots("farm_plots", json::array({newPlot(1)}), json::array({newPlot(1), newPlot(2), newPlot(3)}));
const Remembers experienceSeed("farm_experience_quality", 1), fortuneSeed("farm_fortune_quality", 1);
const Remembers dew("farm_dew", 3);
const Daily dewPurchases("farm_dew_purchases", 5);
const Remembers hour("farm_hour", 3600);  // in seconds; plays shorten it
const Remembers fairy("farm_is_fairy", 0), bags("farm_bags", 0), pills("farm_pills", 0);

// Plots

bool isFairy(Call& call) {
    return call.num("farm_is_fairy") != 0;
}

json* askedPlot(Call& call, const char* field = "farmland_id") {
    return findIn(call["farm_plots"], "farmland_id", call.num(field));
}

int secondsLeft(Call& call, const json& plot) {
    return std::max(numOf(plot, "ready_at") - call.now(), 0);
}

void startCooldown(Call& call, json& plot) {
    const int hours = 10 - 2 * numOf(plot, "farmland_level");
    plot.update({{"ready_at", call.now() + hours * call.num("farm_hour")}, {"player_role_id", 0}, {"herbs_id", 0}});
}

int landPrice(Call& call, int level) {
    return level == 1 ? 50 * int(call["farm_plots"].size()) : 100 * level;
}

void listPlots(Call& call) {
    json list = json::array();
    for (const json& plot : call["farm_plots"])
        list.push_back(with(only(plot, {"farmland_id", "farmland_level", "player_role_id", "herbs_id"}),
                            {{"cd", secondsLeft(call, plot)}, {"is_plant", plot["herbs_id"] == 0 ? 1 : 0}}));
    call.reply({{"farminfo_list", list}});
}

// Fairy trees

void store(Call& call, const char* name, int more) {
    call[name] = std::min(call.num(name) + more, storeCapacity);
}

// Each tree whose time has come yields a pill and a bag, and starts anew.
void ripen(Call& call, bool tell) {
    int next = 0;
    for (json& plot : call["farm_plots"]) {
        if (secondsLeft(call, plot) == 0) {
            store(call, "farm_bags", 1);
            store(call, "farm_pills", 1);
            startCooldown(call, plot);
            const json notice = {{"farm_id", plot["farmland_id"]},
                                 {"cd_time", secondsLeft(call, plot)},
                                 {"new_expr_num", 1},
                                 {"new_coin_num", 1}};
            if (tell) call.push("fairy_tree.notify_fairy_tree_harvest", notice);
        }
        next = next == 0 ? secondsLeft(call, plot) : std::min(next, secondsLeft(call, plot));
    }
    call.raiseLater(std::max(next, 1), "fairy_tree.ripe");
}

void listTrees(Call& call) {
    if (isFairy(call)) ripen(call, false);
    json list = json::array();
    for (const json& plot : call["farm_plots"])
        list.push_back({{"farm_id", plot["farmland_id"]},
                        {"cd_time", secondsLeft(call, plot)},
                        {"level", plot["farmland_level"]},
                        {"is_plant", 1}});
    call.push("fairy_tree.get_fairy_tree_info",
              {{"coin_num", call["farm_bags"]}, {"expr_num", call["farm_pills"]}, {"farm_list", list}});
}

// Land

void reclaim(Call& call) {
    const int id = int(call["farm_plots"].size()) + 1;
    if (id > mostPlots) return call.result(noMoreLand);
    if (!pay(call, "ingot", landPrice(call, 1), tooDear)) return;
    call["farm_plots"].push_back(newPlot(id));
    call.reply({{"result", done}, {"farmland_id", id}});
    if (isFairy(call)) listTrees(call);
}

void improve(Call& call) {
    json* plot = askedPlot(call, "player_farmland_id");
    if (!plot || numOf(*plot, "farmland_level") >= blackLand) return call.result(noUpgrade);
    if (numOf(*plot, "herbs_id") != 0) return call.result(growing);
    const int level = numOf(*plot, "farmland_level") + 1;
    if (!pay(call, "ingot", landPrice(call, level), tooFewIngots)) return;
    (*plot)["farmland_level"] = level;
    call.result(done);
}

void clearCooldown(Call& call) {
    json* plot = askedPlot(call);
    if (!plot) return call.result(refused);
    if (!pay(call, "ingot", (secondsLeft(call, *plot) / 60 + 14) / 15 * 5, tooFewIngots)) return;
    (*plot)["ready_at"] = 0;
    call.result(done);
    if (isFairy(call)) listTrees(call);
}

// Seeds and partners

json& quality(Call& call, int type) {
    return call[type == experienceTree ? "farm_experience_quality" : "farm_fortune_quality"];
}

int seedOf(Call& call, int type) {
    return (type == experienceTree ? 10 : 20) + quality(call, type).get<int>();
}

void dealSeed(Call& call) {
    call.reply({{"herbs_id", seedOf(call, call.num("type"))}, {"refresh_ingot", refreshPrice}});
}

void refreshSeed(Call& call) {
    const int type = call.num("type"), old = quality(call, type);
    if (old == topQuality) return call.result(bestAlready);
    if (!pay(call, "ingot", refreshPrice, tooDear)) return;
    quality(call, type) = old + 1;
    call.reply({{"result", done}, {"herbs_id", seedOf(call, type)}, {"refresh_ingot", refreshPrice}});
}

void buyTopSeed(Call& call) {
    const int type = call.num("type");
    const bool hasIt = quality(call, type) == topQuality;
    if (!hasIt && !pay(call, "ingot", topSeedPrice, tooDear)) return;
    quality(call, type) = topQuality;
    call.reply({{"result", hasIt ? topAlready : done}, {"herbs_id", seedOf(call, type)}});
}

json partnerRecord(Call& call, const json& role) {
    constexpr int fighting = 4, onBench = 5;
    const json info = roleInfo(call.player, role);
    return with(only(info, {"player_role_id", "max_experience", "strength", "agile", "intellect"}),
                {{"player_role_name", info["role_name"]},
                 {"player_role_sign", textOf(kindOf(role), "sign")},
                 {"player_role_level", info["level"]},
                 {"player_role_experience", info["role_experience"]},
                 {"state", numOf(role, "place") != 0 ? fighting : onBench}});
}

void listPartners(Call& call) {
    json list = json::array();
    for (const json& role : rolesOf(call.player)) list.push_back(partnerRecord(call, role));
    call.reply({{"get_player_roleinfo_list", list}});
}

bool mayGrow(Call& call, const json& role) {
    return numOf(role, "level") < numOf(call.player, "level");
}

void checkPartner(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    call.result(role && (call.num("type") != experienceTree || mayGrow(call, *role)) ? int(mayPlant) : int(refused));
}

// Planting and harvest

void plant(Call& call) {
    json* plot = askedPlot(call);
    const int type = call.num("type");
    const bool isFree = plot && numOf(*plot, "herbs_id") == 0 && secondsLeft(call, *plot) == 0;
    if (!isFree || (type != experienceTree && call.num("farm_dew") < 1)) return call.reply();
    if (type != experienceTree) call.add("farm_dew", -1);
    plot->update({{"player_role_id", call.num("player_role_id")}, {"herbs_id", seedOf(call, type)}});
    quality(call, type) = 1;
    call.reply(with(only(*plot, {"farmland_id", "player_role_id", "herbs_id"}), {{"type", type}}));
}

// Gives the fields of the harvest's reply.
json reap(Call& call, json& plot) {
    json* role = findRole(call, numOf(plot, "player_role_id"));
    const json& herb = tableRow("map_herbs", numOf(plot, "herbs_id"));
    const int tenths = 8 + 2 * numOf(plot, "farmland_level"), type = numOf(herb, "herbs_type");
    startCooldown(call, plot);
    if (!role) return {{"result", refused}};
    const int before = numOf(*role, "level");
    if (type != experienceTree) {
        const int coins = (numOf(herb, "coin") + 2000 * before) * tenths / 10;
        call.add("coins", coins);
        return {{"result", done}, {"type", type}, {"coin", coins}};
    }
    const int experience = numOf(herb, "experience") * tenths / 10;
    gainExperience(call, *role, experience);
    const int level = numOf(*role, "level");
    return {{"result", done},
            {"type", type},
            {"rolename", roleInfo(call.player, *role)["role_name"]},
            {"exp", experience},
            {"level", level > before ? level : 0}};
}

void harvest(Call& call) {
    json* plot = askedPlot(call);
    if (!plot || numOf(*plot, "herbs_id") == 0) return call.result(refused);
    call.reply(reap(call, *plot));
}

// Dew

void tellDew(Call& call) {
    call.reply(
        {{"coin_tree_count", call["farm_dew"]}, {"remain_buy_times", call["farm_dew_purchases"]}, {"ingot", dewPrice}});
}

void buyDew(Call& call) {
    if (call.num("farm_dew_purchases") < 1) return call.result(soldOut);
    if (!pay(call, "ingot", dewPrice, tooFewIngots)) return;
    call.add("farm_dew_purchases", -1);
    call.add("farm_dew", 1);
    call.reply({{"result", done}, {"coin_tree_counts", call["farm_dew"]}});
}

// The fairy garden's stores

void becomeFairy(Call& call) {
    if (isFairy(call)) return call.result(fairyFailed);
    for (json& plot : call["farm_plots"])
        if (plot["herbs_id"] != 0) reap(call, plot);
    store(call, "farm_bags", call.num("farm_dew"));
    call["farm_dew"] = 0;
    call["farm_is_fairy"] = 1;
    call.result(fairyDone);
}

void openBags(Call& call) {
    const int coins = call.num("farm_bags") * (numOf(call.player, "level") * 2000 + 5000);
    if (coins == 0) return call.result(fairyFailed);
    call["farm_bags"] = 0;
    call.add("coins", coins);
    call.reply({{"result", fairyDone}, {"coin", coins}});
}

void feedPills(Call& call) {
    json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.result(fairyFailed);
    if (call.num("fetch_num") > call.num("farm_pills")) return call.result(tooFewPills);
    const int worth = numOf(tableRow("map_herbs", seedOf(call, experienceTree)), "experience");
    int used = 0;
    for (; used < call.num("fetch_num") && mayGrow(call, *role); ++used) gainExperience(call, *role, worth);
    call.add("farm_pills", -used);
    call.reply({{"result", fairyDone}, {"use_num", used}, {"expr", used * worth}, {"level", (*role)["level"]}});
}

const Answers answers = {
    {"farm.get_farmlandinfo_list", listPlots},
    {"farm.ingot_for_farmland",
     [](Call& call) {
         call.reply({{"ingot", landPrice(call, call.num("level"))}});
     }},
    {"farm.reclamation", reclaim},
    {"farm.up_farmland_level", improve},
    {"farm.clear_farmland_cd", clearCooldown},
    {"farm.get_herbs_seed", dealSeed},
    {"farm.refresh_herbs_seed", refreshSeed},
    {"farm.get_top_herbs_seed", buyTopSeed},
    {"farm.get_player_roleinfo_list", listPartners},
    {"farm.check_role_state", checkPartner},
    {"farm.plant_herbs", plant},
    {"farm.harvest", harvest},
    {"farm.buy_coin_tree_count_info", tellDew},
    {"farm.buy_coin_tree_count", buyDew},
    {"fairy_tree.is_fairy_tree_open",
     [](Call& call) {
         call.reply({{"open", isFairy(call) ? 0 : 1}});
     }},
    {"fairy_tree.open_fairy_tree", becomeFairy},
    {"fairy_tree.get_fairy_tree_info", listTrees},
    {"fairy_tree.use_fairy_tree_coin", openBags},
    {"fairy_tree.use_fairy_tree_expr", feedPills},
};
const Follows ripe("fairy_tree.ripe", [](Call& call) { ripen(call, true); });
}  // namespace
