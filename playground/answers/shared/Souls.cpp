/*
 * Makes, stores and finds the player's souls, which lie in one array whether they are in the pack
 * or in a weapon. soulsOf is the way in: its first call may have to create the starting souls, so
 * other code should not read "souls" directly. addSoul gives each soul its id and rolls its open
 * lines, and the cell functions derive free space from the array on each call.
 */
#include "playground/answers/shared/Souls.h"

#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

namespace server::souls {

namespace {
constexpr int attributes = 8;

const Remembers remembered[] = {{"souls", json::array()}, {"souls_to_come", 0, 1}, {"last_soul_id", 0}};
const Follows login("player.login", [](Call& call) { soulsOf(call); });  // before he changes his weapon
}  // namespace

const json& kindOfSoul(const json& soul) {
    return tableRow("map_soul", numOf(soul, "soul_id"));
}

int qualityOf(const json& soul) {
    return numOf(kindOfSoul(soul), "soul_quality_id");
}

std::string field(int line, const char* name) {
    return "location_" + std::to_string(line) + "_attribute_" + name;
}

void roll(Call& call, json& soul, int line) {
    const int attribute = call.random(1, attributes);
    // Qualities 0 and 1 both use the first entry, as the index may not fall below 0.
    const json& ranges =
        tableRow("map_soul_type", attribute).at("qualityColorData").at(std::max(qualityOf(soul), 1) - 1);
    soul[field(line, "id")] = attribute;
    // One draw spans all colours, from the lowest minimum to the highest maximum, in steps of
    // 1000.
    soul[field(line, "value")] = 1000 * call.random(numOf(ranges.front(), "min"), numOf(ranges.back(), "max"));
}

void addSoul(Call& call, int kind, int openLines, int place, int weapon) {
    call.add("last_soul_id", 1);
    json soul = {{"id", call["last_soul_id"]}, {"soul_id", kind}, {"weapon", weapon}, {"pack_location", place}};
    for (int line = 1; line <= openLines; ++line) roll(call, soul, line);
    // Goes to the array directly, since soulsOf itself calls this. Lines beyond openLines get no
    // fields.
    call["souls"].push_back(soul);
}

// A veteran's first souls come when his weapon is known.
json& soulsOf(Call& call) {
    if (call.num("souls_to_come") == 0) return call["souls"];
    // Cleared first, so that the souls are made only once.
    call["souls_to_come"] = 0;
    for (int place = 1; const int kind : {111, 102, 9, 47, 62, 106, 1}) {
        // The seven fill cells 1 to 7 with 3, 2, 1, 3, 2, 1 and 3 open lines.
        addSoul(call, kind, lines - (place - 1) % lines, place);
        ++place;
    }
    // Without a weapon on the main role this eighth soul is left out for good.
    if (const json* weapon = Bag(call).at(weaponSlot, mainRole(call)["player_role_id"]))
        addSoul(call, 3, 2, 1, (*weapon)["player_item_id"]);
    return call["souls"];
}

json* soulAt(Call& call, int weapon, int place) {
    // Weapon 0 searches the pack. The pointer given holds only until a soul is added or removed.
    for (json& soul : soulsOf(call))
        if (soul["weapon"] == weapon && soul["pack_location"] == place) return &soul;
    return nullptr;
}

bool holdsSoul(Call& call, const json& piece) {
    return findIn(soulsOf(call), "weapon", piece["player_item_id"]);
}

int freeCell(Call& call) {
    for (int place = 1; place <= packCells; ++place)
        if (!soulAt(call, 0, place)) return place;
    return 0;
}

int freeCells(Call& call) {
    // Souls in weapons take up no cell. A pack with just the seven starting ones has 9 left.
    return packCells - int(std::ranges::count_if(soulsOf(call), [](const json& soul) { return soul["weapon"] == 0; }));
}

}  // namespace server::souls
