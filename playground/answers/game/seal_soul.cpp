// Seal souls: socketing, selling, rerolling and buying them.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Souls.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;
using namespace server::souls;

namespace {
constexpr int sockets = 6;
constexpr int freeRerolls = 3, batch = 10, stonesADay = 10, tokenItem = 1197, tokensPerSoul = 6;
constexpr int stonesByQuality[] = {0, 1, 3, 9};
constexpr int catalogue[] = {2, 5, 8, 47, 62, 77};
enum { done, failed, tooFewIngots, tooFewCoins = 4, nothingRolled };

const Daily today[] = {{"soul_stones_claimed", 0}, {"soul_rerolls", 0}};
const Remembers remembered[] = {
    {"soul_sockets", 1, 5}, {"soul_stones", 0, 200}, {"soul_results", json::array()}, {"soul_tokens", 0, 20}};

json* namedSoul(Call& call, const char* name = "player_soul_id") {
    return findIn(soulsOf(call), "id", call.num(name));
}

json listOf(Call& call, int weapon) {
    json list = json::array();
    for (int place = 1; place <= (weapon == 0 ? packCells : sockets); ++place) {
        const json* soul = soulAt(call, weapon, place);
        if (!soul && weapon == 0) continue;
        list.push_back({{"player_soul", soul ? *soul : json::object()}});
        list.back()["player_soul"].erase("weapon");
    }
    return list;
}

void tellWeapon(Call& call) {
    const json* piece = Bag(call).at(weaponSlot, call.num("player_role_id"));
    if (!piece) return call.reply();
    const json weapon = only(*piece, {"player_item_id", "item_id"});
    call.reply(with(weapon, {{"player_soul", listOf(call, weapon["player_item_id"])}}));
}

// Moving and selling

bool fits(Call& call, const json& soul, int weapon, int place) {
    if (weapon == 0) return place >= 1 && place <= packCells;
    return place == numOf(kindOfSoul(soul), "soul_location_id") && place <= call.num("soul_sockets");
}

void move(Call& call) {
    json* soul = namedSoul(call, "from_player_soul_id");
    const int weapon = call.num("to_player_item_id"), place = call.num("to_player_soul_id");
    if (!soul || !fits(call, *soul, weapon, place) || soulAt(call, weapon, place)) return call.result(failed);
    soul->update({{"weapon", weapon}, {"pack_location", place}});
    call.result(done);
}

void swapTwo(Call& call) {
    json *one = namedSoul(call, "from_player_soul_id"), *other = namedSoul(call, "to_player_soul_id");
    const auto fitsPlaceOf = [&](json* soul, json* owner) {
        return fits(call, *soul, (*owner)["weapon"], (*owner)["pack_location"]);
    };
    if (!one || !other || !fitsPlaceOf(one, other) || !fitsPlaceOf(other, one)) return call.result(failed);
    for (const char* name : {"weapon", "pack_location"}) (*one)[name].swap((*other)[name]);
    call.result(done);
}

void sell(Call& call) {
    const json* soul = namedSoul(call);
    if (!soul) return call.result(failed);
    const int quality = qualityOf(*soul);
    call.add("coins", numOf(kindOfSoul(*soul), "saleprice"));
    call.add("soul_stones", quality < std::ssize(stonesByQuality) ? stonesByQuality[quality] : 0);
    removeFrom(call["souls"], "id", call.num("player_soul_id"));
    call.result(done);
}

// Rerolling

void openLine(Call& call) {
    json* soul = namedSoul(call);
    int line = 1;
    while (soul && numOf(*soul, field(line, "id")) > 0) ++line;
    if (!soul || line > lines) return call.result(failed);
    if (!pay(call, "ingot", 20, tooFewIngots)) return;
    roll(call, *soul, line);
    call.result(done);
}

bool payRerolls(Call& call, const json& soul, int times) {
    if (call.num("soul_rerolls") >= freeRerolls) {
        const int factor = times * (1 + (call.num("location_1") != 0) + (call.num("location_2") != 0));
        const int stones = stonesByQuality[std::min(qualityOf(soul), 3)] * factor, coins = 10000 * factor;
        const bool hasStones = call.num("soul_stones") >= stones;
        if (!pay(call, "coins", coins, tooFewCoins)) return false;
        if (!hasStones && !pay(call, "ingot", 10 * factor, tooFewIngots)) {
            call.add("coins", coins);
            return false;
        }
        if (hasStones) call.add("soul_stones", -stones);
    }
    call.add("soul_rerolls", times);
    call.raise("chore.done");
    return true;
}

json rerolled(Call& call, json soul) {
    for (int line = 1; line <= lines; ++line) {
        const bool isLocked = line == call.num("location_1") || line == call.num("location_2");
        if (!isLocked && numOf(soul, field(line, "id")) > 0) roll(call, soul, line);
    }
    return soul;
}

void reroll(Call& call) {
    json* soul = namedSoul(call);
    if (!soul) return call.result(failed);
    if (!payRerolls(call, *soul, 1)) return;
    *soul = rerolled(call, *soul);
    call.result(done);
}

void rerollTenTimes(Call& call) {
    const json* soul = namedSoul(call);
    if (!soul) return call.result(failed);
    if (!payRerolls(call, *soul, batch)) return;
    json kept = json::array(), told = json::array();
    for (int number = 1; number <= batch; ++number) {
        json result = rerolled(call, *soul);
        result.erase("weapon");
        result.erase("pack_location");
        kept.push_back(result);
        told.push_back({{"player_soul_value", with(result, {{"id", number}})}});
    }
    call["soul_results"] = kept;
    call.reply({{"player_soul_value", told}});
}

void saveResult(Call& call) {
    const json results = call["soul_results"];
    const int number = call.num("id");
    if (number < 1 || number > std::ssize(results)) return call.result(nothingRolled);
    json* soul = findIn(soulsOf(call), "id", results[number - 1]["id"]);
    if (!soul) return call.result(failed);
    soul->update(results[number - 1]);
    call["soul_results"] = json::array();
    call.result(done);
}

// Stones, and buying souls

void claimStones(Call& call) {
    enum { refused, claimed, lacksIngots };
    const int extra = call.num("type"), stones = stonesADay * (1 + extra);
    if (call.num("soul_stones_claimed") != 0) return call.reply({{"state", refused}});
    if (call.num("ingot") < 100 * extra) return call.reply({{"state", lacksIngots}});
    call.add("ingot", -100 * extra);
    call.add("soul_stones", stones);
    call["soul_stones_claimed"] = 1;
    call.reply({{"state", claimed}, {"stone_coun", stones}});
}

int buyForStones(Call& call) {
    enum { refused, bought, tooFewStones, tooLowInTower, packIsFull };
    const int number = int(std::ranges::find(catalogue, call.num("soul_id")) - catalogue) + 1, price = 20 * number;
    if (number > std::ssize(catalogue)) return refused;
    if (number >= call.num("soul_sockets")) return tooLowInTower;
    if (call.num("soul_stones") < price) return tooFewStones;
    if (freeCell(call) == 0) return packIsFull;
    call.add("soul_stones", -price);
    addSoul(call, call.num("soul_id"), 1, freeCell(call));
    return bought;
}

void buyForTokens(Call& call) {
    enum { bought = 49, tooFewTokens = 53, packIsFull };
    if (call.num("soul_tokens") < tokensPerSoul) return call.result(tooFewTokens);
    if (freeCell(call) == 0) return call.result(packIsFull);
    call.add("soul_tokens", -tokensPerSoul);
    addSoul(call, call.num("soul_id"), 1, freeCell(call));
    call.result(bought);
}

void countTokens(Call& call, json& fields) {
    if (call.num("item_id") == tokenItem) fields["total_num"] = call["soul_tokens"];
}

const Answers answers = {
    {"seal_soul.get_tower_key",
     [](Call& call) {
         call.reply({{"tower_key", call["soul_sockets"]}});
     }},
    {"seal_soul.soul_info_by_location",
     [](Call& call) {
         call.reply({{"player_soul", listOf(call, 0)}});
     }},
    {"seal_soul.get_item_info_by_role_id", tellWeapon},
    {"seal_soul.get_item_info_by_player_item_id",
     [](Call& call) {
         call.reply({{"player_soul", listOf(call, call.num("player_item_id"))}});
     }},
    {"seal_soul.move_soul", move},
    {"seal_soul.swap_soul", swapTwo},
    {"seal_soul.sell_player_soul", sell},
    {"seal_soul.open_player_soul_key", openLine},
    {"seal_soul.soul_attribute_reset", reroll},
    {"seal_soul.get_ten_times_reset_value", rerollTenTimes},
    {"seal_soul.set_player_soul_value", saveResult},
    {"seal_soul.get_reset_count",
     [](Call& call) {
         call.reply({{"count", call["soul_rerolls"]}});
     }},
    {"seal_soul.get_stone_count",
     [](Call& call) {
         call.reply({{"count", call["soul_stones"]}});
     }},
    {"seal_soul.day_stone_count",
     [](Call& call) {
         call.reply({{"count", stonesADay}});
     }},
    {"seal_soul.get_day_stone", claimStones},
    {"seal_soul.swap_seal_soul",
     [](Call& call) {
         call.reply({{"state", buyForStones(call)}});
     }},
    {"item.get_soul", buyForTokens},
};
const Amends tokens("item.get_the_item_num", countTokens);
const Amends chore("player.get_game_assistant_info", [](Call& call, json& fields) {
    fields["is_can_get_stone"] = call["soul_stones_claimed"];  // set once they are taken, whatever its name says
    fields["get_stone_state"] = 2;                             // they are handed out
    fields["free_reset_chance"] = std::max(freeRerolls - call.num("soul_rerolls"), 0);
});
}  // namespace
