// Fate stones: the bag and the roles' slots, merging, the exchange, and the inn with its hunters.
// A stone is a record of "player_fate_id", "fate_id", "fate_experience", "activated" (kinds) and where it is: "role"
// (0: in the bag) and "place".
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;

namespace {
enum Result {
    done,
    bagFull,
    badGrid,
    notToPickUp,
    tooFewIngots,
    attributeWorn = 6,
    slotTaken,
    badSlot,
    levelTooLow,
    hunterAway,
    stripFull,
    tooFewCoins,
    atTop = 17,
    noSuchHunter = 21,
    noSummonsLeft,
    notForSale,
    tooFewFragments = 25,
    notExchanged = 28,
    noRoom,
    tooFewCoinsToExchange,
    tooYoung
};
enum Quality { junk = 1, purple = 4, golden, experienceStone, heaven = 8 };
constexpr int inBag = 0, bagGrids = 16, stripPlaces = 20, topLevel = 12, levelsPerSlot = 10, mostSlots = 8;
constexpr int lateStone = 44, kilometerFire = 52;
constexpr int hunters = 5, summonedHunter = 4, summonPrice = 100;

json newStone(int id, int kind, int role, int place, int experience = 0) {
    return {{"player_fate_id", id},       {"fate_id", kind}, {"fate_experience", experience},
            {"activated", json::array()}, {"role", role},    {"place", place}};
}

json firstStones(const json& player) {
    if (!isVeteran(player)) return json::array();
    const int hero = numOf(firstRoles(player)[0], "player_role_id");
    return {newStone(1, 30, hero, 2, 3400), newStone(2, 23, hero, 3, 800), newStone(3, 41, inBag, 1, 1000),
            newStone(4, 12, inBag, 2),      newStone(5, 22, inBag, 3),     newStone(6, 10, inBag, 4),
            newStone(7, 35, inBag, 5),      newStone(8, 60, inBag, 6)};
}

const RemembersMade stones("fate_stones", firstStones);
const Remembers lastId("fate_last_id", 100);
const Remembers fragments("fate_fragments", 0, 130);
const Remembers finds("fate_finds", json::array());  // records of "id" and "fate_id"
const Remembers present("fate_hunters", json::array({1}));
const Daily summons("fate_summons", 3);

int nextId(Call& call) {
    call.add("fate_last_id", 1);
    return call.num("fate_last_id");
}

// Stones

const json& kindRow(const json& stone) {
    return tableRow("map_fate", numOf(stone, "fate_id"));
}

int qualityOf(const json& stone) {
    return numOf(kindRow(stone), "fate_quality_id");
}

int ofQuality(int quality, const char* column) {
    return numOf(tableRow("map_fate_quality", quality), column);
}

int experienceToLeave(int quality, int level) {
    return 4 * ofQuality(quality, "exp") * ((1 << level) - 1);
}

int levelFor(int quality, int experience) {
    int level = 1;
    while (level < topLevel && experience >= experienceToLeave(quality, level)) ++level;
    return level;
}

int levelOf(const json& stone) {
    return levelFor(qualityOf(stone), numOf(stone, "fate_experience"));
}

json told(const json& stone) {
    return with(
        only(stone, {"player_fate_id", "fate_id", "fate_experience"}),
        {{"fate_level", levelOf(stone)}, {"update_experience", experienceToLeave(qualityOf(stone), levelOf(stone))}});
}

json* namedStone(Call& call, const char* field = "player_fate_id") {
    return findIn(call["fate_stones"], "player_fate_id", call.num(field));
}

json stonesOf(Call& call, int role) {
    json list = json::array();
    for (const json& stone : call["fate_stones"])
        if (numOf(stone, "role") == role) list.push_back(stone);
    return list;
}

bool isTaken(Call& call, int role, int place) {
    json list = stonesOf(call, role);
    return findIn(list, "place", place);
}

int roomInBag(Call& call) {
    return bagGrids - int(stonesOf(call, inBag).size());
}

void putIntoBag(Call& call, int kind) {
    int grid = 1;
    while (isTaken(call, inBag, grid)) ++grid;
    const json stone = newStone(nextId(call), kind, inBag, grid);
    call["fate_stones"].push_back(stone);
}

// The bag and the slots

json listOf(Call& call, int role, const char* placeName) {
    json list = json::array();
    for (const json& stone : stonesOf(call, role))
        list.push_back({{placeName, stone["place"]}, {"player_fate", told(stone)}});
    return list;
}

int slotsOf(Call& call, int playerRoleId) {
    const json* role = findRole(call, playerRoleId);
    return role ? std::clamp(numOf(*role, "level") / levelsPerSlot, 1, mostSlots) : 0;
}

int powerOf(Call& call) {
    int power = 0;
    for (const json& stone : stonesOf(call, call.num("player_role_id")))
        power += 10 * qualityOf(stone) * levelOf(stone);
    return power;
}

void tellBag(Call& call) {
    call.reply({{"fate_scrap_number", call["fate_fragments"]}, {"bag_list", listOf(call, inBag, "grid")}});
}

void tellSlots(Call& call) {
    const int role = call.num("player_role_id");
    call.reply({{"fate_power", powerOf(call)},
                {"can_wear_number", slotsOf(call, role)},
                {"fate_list", listOf(call, role, "position")}});
}

void tellHeavenStones(Call& call) {
    json list = json::array();
    for (const json& stone : call["fate_stones"]) {
        if (qualityOf(stone) != heaven) continue;
        json kinds = json::array();
        for (const json& kind : stone["activated"]) kinds.push_back({{"fate_id", kind}});
        list.push_back({{"player_fate_id", stone["player_fate_id"]}, {"wear_level", 1}, {"actived_fate", kinds}});
    }
    call.reply({{"tian_fate_info_list", list}});
}

void moveTo(Call& call, int role, int place) {
    json* stone = namedStone(call);
    const int places = role == inBag ? bagGrids : slotsOf(call, role);
    if (!stone || place < 1 || place > places || isTaken(call, role, place))
        return call.result(role == inBag ? badGrid : badSlot);
    stone->update({{"role", role}, {"place", place}});
    call.result(done);
}

void wear(Call& call) {
    const json* stone = namedStone(call);
    const int role = call.num("player_role_id");
    if (!stone || qualityOf(*stone) == experienceStone) return call.result(badSlot);
    if (numOf(kindRow(*stone), "require_level") > call.num("level")) return call.result(levelTooLow);
    for (const json& worn : stonesOf(call, role))
        if (numOf(kindRow(worn), "type") == numOf(kindRow(*stone), "type")) return call.result(attributeWorn);
    moveTo(call, role, call.num("position"));
}

void changeSlot(Call& call) {
    const json* stone = namedStone(call);
    if (!stone) return call.result(badSlot);
    moveTo(call, numOf(*stone, "role"), call.num("position"));
}

// Merging

std::pair<int, int> rankOf(const json& stone) {
    return {qualityOf(stone) == experienceStone ? 0 : qualityOf(stone), levelOf(stone)};
}

int experienceOf(const json& absorbed) {
    const int shortfall = numOf(absorbed, "fate_id") == kilometerFire ? 200 : 0;  // the game tells the player so
    return numOf(absorbed, "fate_experience") + ofQuality(qualityOf(absorbed), "exp") - shortfall;
}

// What comes of it lies where `to` lay.
json mergeInto(Call& call, const json from, const json to) {
    const bool absorbs = rankOf(from) >= rankOf(to);
    json merged = with(absorbs ? from : to, only(to, {"role", "place"}));
    const json& absorbed = absorbs ? to : from;
    if (levelOf(merged) == topLevel) merged["activated"].push_back(absorbed["fate_id"]);
    merged["fate_experience"] = numOf(merged, "fate_experience") + experienceOf(absorbed);
    for (const json* stone : {&from, &to})
        removeFrom(call["fate_stones"], "player_fate_id", (*stone)["player_fate_id"]);
    call["fate_stones"].push_back(merged);
    return merged;
}

void merge(Call& call) {
    const json *from = namedStone(call, "from_player_fate_id"), *to = namedStone(call, "to_player_fate_id");
    if (!from || !to || from == to) return call.result(badGrid);
    const json& better = rankOf(*from) >= rankOf(*to) ? *from : *to;
    if (levelOf(better) == topLevel && qualityOf(better) != heaven) return call.result(atTop);
    const int role = numOf(*to, "role");
    for (const json& worn : role == inBag ? json::array() : stonesOf(call, role))
        if (worn != *from && worn != *to && numOf(kindRow(worn), "type") == numOf(kindRow(better), "type"))
            return call.result(attributeWorn);
    call.reply({{"result", done}, {"player_fate", told(mergeInto(call, *from, *to))}});
}

void mergeAllBelow(Call& call, int quality) {
    json merged;
    for (const json& stone : stonesOf(call, inBag))
        if (qualityOf(stone) < quality) merged = merged.is_null() ? stone : mergeInto(call, stone, merged);
    call.reply();
}

// The exchange

void exchangeForFragments(Call& call) {
    const int quality = qualityOf(call.request);
    const int price = quality == purple ? 5 : quality == golden ? 20 : quality == heaven ? 100 : 0;
    if (price == 0) return call.result(notForSale);
    if (roomInBag(call) < 1) return call.result(bagFull);
    if (!pay(call, "fate_fragments", price, tooFewFragments)) return;
    putIntoBag(call, call.num("fate_id"));
    call.result(done);
}

void exchangeForCoins(Call& call, int kind, int count, long long price) {
    if (call.num("level") < numOf(tableRow("map_fate", kind), "require_level")) return call.result(tooYoung);
    if (count < 1 || roomInBag(call) < count) return call.result(kind == lateStone ? notExchanged : noRoom);
    if (!pay(call, "coins", price * count, tooFewCoinsToExchange)) return;
    while (count-- > 0) putIntoBag(call, kind);
    call.result(done);
}

// The inn

void tellHunters(Call& call) {
    json list = json::array();
    for (int id = 1; id <= hunters; ++id)
        list.push_back({{"fate_npc_id", id},
                        {"status", int(holds(call["fate_hunters"], id))},
                        {"can_buy_times", id == summonedHunter ? call.num("fate_summons") : 0},
                        {"buy_price", summonPrice}});
    call.reply({{"fate_npc", list}});
}

void setPresent(Call& call, int hunter, bool isPresent) {
    auto ids = call["fate_hunters"].get<std::vector<int>>();
    std::erase(ids, hunter);
    if (isPresent || hunter == 1) ids.push_back(hunter);
    call["fate_hunters"] = ids;
}

// Better hunters find better stones. He who has none yet finds one to keep, as the tutorial expects.
int findOf(Call& call, int hunter) {
    const bool isFirst = call["fate_stones"].empty() && call["fate_finds"].empty();
    const int quality = isFirst ? junk + 1 : std::min<int>(call.random(hunter, hunter + 1), golden);
    std::vector<int> kinds;
    for (const auto& [id, row] : table("map_fate").items())
        if (numOf(row, "fate_quality_id") == quality) kinds.push_back(std::stoi(id));
    return kinds.at(std::size_t(call.random(0, int(kinds.size()) - 1)));
}

const Daily freeHires("fate_free_hires", 1);

// Only the first hunter works for nothing.
bool takeFreeHire(Call& call, int hunter) {
    if (hunter != 1 || call.num("fate_free_hires") <= 0) return false;
    call.add("fate_free_hires", -1);
    call.raise("chore.done");
    return true;
}

void hire(Call& call) {
    const int hunter = call.num("fate_npc_id");
    if (!holds(call["fate_hunters"], hunter)) return call.result(hunterAway);
    if (call["fate_finds"].size() >= stripPlaces) return call.result(stripFull);
    if (!takeFreeHire(call, hunter) &&
        !pay(call, "coins", numOf(tableRow("map_fate_npc", hunter), "money"), tooFewCoins))
        return;
    const int kind = findOf(call, hunter), id = nextId(call);
    const int met = hunter < hunters && call.random(1, 100) <= 45 ? hunter + 1 : 0;
    call["fate_finds"].push_back({{"id", id}, {"fate_id", kind}});
    if (hunter >= summonedHunter) call.add("fate_fragments", 1);
    setPresent(call, hunter, false);
    if (met) setPresent(call, met, true);
    call.reply({{"result", done}, {"fate_id", kind}, {"temp_fate_id", id}, {"new_fate_npc_id", met}});
}

void summon(Call& call) {
    if (call.num("fate_npc_id") != summonedHunter) return call.result(noSuchHunter);
    if (call.num("fate_summons") <= 0) return call.result(noSummonsLeft);
    if (!pay(call, "ingot", summonPrice, tooFewIngots)) return;
    call.add("fate_summons", -1);
    call.raise("chore.done");
    setPresent(call, summonedHunter, true);
    call.result(done);
}

void pickUp(Call& call) {
    json picked = json::array();
    Result result = done;
    for (const json& id : call.value("grid_list")) {
        const json* find = findIn(call["fate_finds"], "id", id);
        result = !find ? badGrid : qualityOf(*find) == junk ? notToPickUp : roomInBag(call) < 1 ? bagFull : done;
        if (result != done) break;
        putIntoBag(call, numOf(*find, "fate_id"));
        removeFrom(call["fate_finds"], "id", id);
        picked.push_back({{"temp_fate_id", id}});
    }
    call.reply({{"result", result}, {"pick_list", picked}});
}

void sell(Call& call) {
    for (const json& id : call.value("grid_list")) {
        if (const json* find = findIn(call["fate_finds"], "id", id))
            call.add("coins", ofQuality(qualityOf(*find), "money"));
        removeFrom(call["fate_finds"], "id", id);
    }
    call.reply();
}

const Answers answers = {
    {"fate.get_bag_list", tellBag},
    {"fate.get_role_fate_list", tellSlots},
    {"fate.get_player_role_fate_power",
     [](Call& call) {
         call.reply({{"fate_power", powerOf(call)}});
     }},
    {"fate.get_tian_fate_info", tellHeavenStones},
    {"fate.wear_on", wear},
    {"fate.wear_off_fate", [](Call& call) { moveTo(call, inBag, call.num("grid")); }},
    {"fate.change_fate_grid", [](Call& call) { moveTo(call, inBag, call.num("to_grid_id")); }},
    {"fate.change_position", changeSlot},
    {"fate.get_merge_data",
     [](Call& call) {
         call.reply({{"new_level", levelFor(call.num("quality_id"), call.num("new_experience"))}});
     }},
    {"fate.merge", merge},
    {"fate.merge_all_in_bag", [](Call& call) { mergeAllBelow(call, heaven); }},
    {"fate.merge_all_normal_in_bag", [](Call& call) { mergeAllBelow(call, purple); }},
    {"fate.exchange_fate", exchangeForFragments},
    {"fate.exchange_kilometer_fire",
     [](Call& call) { exchangeForCoins(call, kilometerFire, call.num("count"), 500'000); }},
    {"fate.exchange_scrap", [](Call& call) { exchangeForCoins(call, lateStone, 1, 3'000'000); }},
    {"fate.get_fate_npc", tellHunters},
    {"fate.get_temp_fate",
     [](Call& call) {
         call.reply({{"fate_list", call["fate_finds"]}});
     }},
    {"fate.appoint_fate_npc", hire},
    {"fate.buy_fate_npc", summon},
    {"fate.pickup_fate", pickUp},
    {"fate.sale_temp_fate", sell},
};

const Amends chore("player.get_game_assistant_info", [](Call& call, json& fields) {
    fields.update({{"free_fate_chance", call["fate_free_hires"]}, {"buy_fate_npc_times", call["fate_summons"]}});
});
}  // namespace
