#include "features/story/missions/MissionList.h"

#include "core/Values.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
// A set is called after the first two characters of its pieces.
std::string setNameOf(const std::string& item) {
    int characters = 0;
    const auto end = std::ranges::find_if(item, [&](char byte) { return (byte & 0xC0) != 0x80 && ++characters > 2; });
    return {item.begin(), end};
}

// Places in the town table. Each camp has a town of its own, and never sees the other's.
constexpr int firstPreviousPlace = 3;
int otherCampsPlace(int camp) {
    return camp == 3 ? 4 : 3;
}
}  // namespace

Missions missionsFrom(Dictionary* list, Dictionary* map, bool hero) {
    Missions missions;
    for (const Entry& entry : entriesOf(list))
        missions.push_back({.id = numOf(entry.value, "mission_id"),
                            .isHero = hero,
                            .isBoss = boolOf(entry.value, "is_boss"),
                            .isCleared = boolOf(entry.value, hero ? "is_finished" : "status"),
                            .canChallenge = boolOf(entry.value, "is_can_challenge"),
                            .rank = numOf(entry.value, "rank")});
    const std::size_t known = map ? std::size_t(map->count()) : 0;
    if (missions.size() < known) missions.resize(known, {.isHero = hero});
    return missions;
}

int bubblePlace(const Missions& missions, int wanted, bool exactly) {
    if (wanted == 0) return -1;
    const auto locked = std::ranges::find(missions, 0, &Mission::id);
    const auto found = std::ranges::find(missions.begin(), locked, wanted, &Mission::id);
    if (found != locked) return int(found - missions.begin());
    return exactly ? -1 : int(locked - missions.begin()) - 1;
}

std::string dropsText(Dictionary* heroMap) {
    if (!heroMap) return "";
    std::vector<std::string> sets;
    std::string text;
    for (const std::string& mission : heroMap->keys()) {
        const Array* drops = arrayOf(dictOf(heroMap, mission), "drop_item");
        const std::string set = drops ? setNameOf(itemName(numOf(drops->first()))) : "";
        if (set.empty() || std::ranges::count(sets, set) > 0) continue;
        text += (sets.empty() ? "" : "，") + set + "套装";
        sets.push_back(set);
    }
    return text.empty() ? "" : text + "制作卷轴";
}

NeighbourTowns neighbourTowns(Dictionary* towns, int town, int camp, int highestTown) {
    const std::vector<Entry> rows = entriesOf(towns);
    const int count = int(rows.size()), place = int(std::ranges::find(rows, town, &Entry::key) - rows.begin());
    if (place == count) return {};
    const auto townAt = [&](int i) {
        const Entry& row = rows[std::size_t(i)];
        return i != otherCampsPlace(camp) && numOf(row.value, "town_key") != 0 ? row.key : 0;
    };

    NeighbourTowns found;
    for (int i = place - 1; i >= firstPreviousPlace && found.previous == 0; --i) found.previous = townAt(i);
    for (int i = place + 1; i < count - 1 && found.next == 0; ++i) found.next = townAt(i);
    if (found.next > highestTown) found.next = 0;
    return found;
}

}  // namespace Zelvan
