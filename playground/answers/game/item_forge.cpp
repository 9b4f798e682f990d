// What makes a piece better: upgrades, reforging and gold oil.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum Result {
    upgraded = 0,
    tooPoorToUpgrade = 32,
    noSuchPiece = 40,
    atHighestLevel = 41,
    done = 49,
    tooFewItems = 53,
    bagFull = 54,
    tooFewPoints = 56,
    heavenTooLow = 57,
    notGilded = 58,
    tooPoorToGild = 59,
};
constexpr int stoneType = 14000, purple = 4, highestLevel = 120, gildingCoins = 5'000'000;
const std::string growths[] = {"attack_up",       "defense_up",       "stunt_attack_up", "stunt_defense_up",
                               "magic_attack_up", "magic_defense_up", "health_up"};

const json& itemOf(const json& piece) {
    return rowOf("item", piece["item_id"]);
}

// Upgrades

int upgradePrice(const json& piece) {
    return 50 * numOf(itemOf(piece), "quality") * (numOf(piece, "upgrade_level") + 1);
}

void listWorn(Call& call) {
    json worn = json::array();
    for (const json& piece : call["items"])
        if (piece["worn_by"] == call.num("equip_role_id"))
            worn.push_back(with(only(piece, {"item_id", "player_item_id", "upgrade_level", "gold_oil_id"}),
                                {{"price", upgradePrice(piece)}}));
    call.reply({{"upgrade_equit_list", worn}});
}

void upgrade(Call& call) {
    json* piece = Bag(call).find(call.num("player_item_id"));
    if (!piece) return call.result(noSuchPiece);
    if (numOf(*piece, "upgrade_level") >= highestLevel) return call.result(atHighestLevel);
    if (!pay(call, "coins", upgradePrice(*piece), tooPoorToUpgrade)) return;
    (*piece)["upgrade_level"] = numOf(*piece, "upgrade_level") + 1;
    call.result(upgraded);
}

// Reforging

// The others of its type and quality; for a soul vessel there are none.
json targetsOf(const json* piece) {
    if (!piece) return json::array();
    return rows("item", "select id as item_id, ? as item_lv from item where type_id = ? and quality = ? and id != ?",
                {(*piece)["upgrade_level"], itemOf(*piece)["type_id"], itemOf(*piece)["quality"], (*piece)["item_id"]});
}

void listTargets(Call& call) {
    call.reply({{"change_item_list", targetsOf(Bag(call).find(call.num("player_attack_item_id")))}});
}

// The new weapon is for another job: it goes into the bag.
void reforge(Call& call) {
    constexpr int noRoom = 18;
    Bag bag(call);
    json *piece = bag.find(call.num("player_attack_item_id")), *stone = bag.find(call.num("player_use_item_id"));
    json targets = targetsOf(piece);
    if (!stone || itemOf(*stone)["type_id"] != stoneType || !findIn(targets, "item_id", call.num("to_item_id")))
        return call.result(tooFewItems);
    if ((*piece)["worn_by"] != 0) {
        if (bag.freeGrids() == 0) return call.result(noRoom);
        bag.put(*piece, bag.firstFreeGrid());
    }
    (*piece)["item_id"] = call.num("to_item_id");
    bag.take(*stone);
    call.reply({{"result", done}, {"changed_grids_list", bag.changedGrids()}});
}

// Gold oil

json kindOfOil(int oil) {
    return table("map_oil").at("金油种类").value(std::to_string(oil), json::object());
}

// Each oil builds on the one before.
bool takesOil(const json& piece, int oil) {
    const json kind = kindOfOil(oil);
    const json& item = itemOf(piece);
    return slotOf(piece["item_id"]) != 0 && numOf(item, "quality") >= purple &&
           numOf(item, "require_level") >= numOf(kind, "item_lv") &&
           numOf(kindOfOil(piece["gold_oil_id"]), "oil_lv") + 1 == numOf(kind, "oil_lv");
}

void listCandidates(Call& call) {
    const int oil = call.num("gold_oil_id");
    json candidates = json::array();
    for (const json& piece : call["items"]) {
        if (!takesOil(piece, oil)) continue;
        const json* wearer = findRole(call, piece["worn_by"]);
        if (!wearer && piece["worn_by"] != 0) continue;  // he has left with it
        json candidate =
            with(only(piece, {"player_item_id", "item_id"}),
                 {{"role_id", wearer ? numOf(*wearer, "role_id") : -1}, {"player_item_lv", piece["upgrade_level"]}});
        for (const std::string& growth : growths) {
            candidate["item_" + growth] = growthWith(itemOf(piece), piece["gold_oil_id"], growth);
            candidate["to_item_" + growth] = growthWith(itemOf(piece), oil, growth);
        }
        candidates.push_back(candidate);
    }
    call.reply({{"player_can_use_gold_info", candidates}});
}

void gild(Call& call) {
    Bag bag(call);
    json *piece = bag.find(call.num("player_item_id")), *oil = bag.find(call.num("player_gold_oil_item_id"));
    if (!piece || !oil) return call.result(tooFewItems);
    if (!takesOil(*piece, (*oil)["item_id"])) return call.result(notGilded);
    if (!pay(call, "coins", gildingCoins, tooPoorToGild)) return;
    (*piece)["gold_oil_id"] = (*oil)["item_id"];
    bag.take(*oil);
    call.reply({{"result", done}, {"changed_grids_list", bag.changedGrids()}});
}

void exchange(Call& call) {
    Bag bag(call);
    const json kind = kindOfOil(call.num("gold_oil_id"));
    if (kind.empty() || numOf(kind, "oil_lv") >= call.num("zodiac_heaven")) return call.result(heavenTooLow);
    if (!bag.hasRoomFor(call.num("gold_oil_id"))) return call.result(bagFull);
    if (!pay(call, "state_point", numOf(kind, "get_state_point"), tooFewPoints)) return;
    bag.add(call.num("gold_oil_id"));
    call.result(done);
}

const Answers answers = {
    {"item.equip_upgrade_stat_list", [](Call&) {}},  // the game asks, and reads nothing of the answer
    {"item.get_equipment_list", listWorn},
    {"item.upgrade_equip", upgrade},
    {"item.change_attack_info", listTargets},
    {"item.change_attack_item", reforge},
    {"item.can_use_gold_info", listCandidates},
    {"item.use_gold_oil", gild},
    {"item.get_gold_oil", exchange},
};
}  // namespace
