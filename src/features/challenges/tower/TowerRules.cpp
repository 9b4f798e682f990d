#include "features/challenges/tower/TowerRules.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan::tower {

namespace {
constexpr struct {
    const char* name;
    int entryLevel;
} realmTable[realms] = {{"地狱道", 50},  {"恶鬼道", 61},  {"畜生道", 81},
                        {"修罗道", 101}, {"人间道", 111}, {"天道", 121}};
}  // namespace

std::string realmName(int realm) {
    return realm >= 1 && realm <= realms ? realmTable[realm - 1].name : "";
}

std::string levelWarning(int realm, int floor, int playerLevel) {
    const auto next = itemAt(realmTable, realm);
    if (realm < 1 || floor != floors || playerLevel >= next.entryLevel || !next.name) return "";
    return formatText("成功通关后，可直接兑换紫色零件%d，并会进入%s，挑战等级为%d级，是否进行挑战？", realm, next.name,
                      next.entryLevel);
}

void fetchBattleFiles(int realm, int floor) {
    const std::string name = formatText("tower_%d_%d.plist", realm, floor);
    Dictionary* list = Files::exists(name) ? Files::plist(name) : nullptr;
    if (!list) return;
    for (const std::string& key : list->keys())
        if (const std::string file = textOf(dictOf(list, key), "file"); isPlainName(file)) Files::fullPath(file);
}

}  // namespace Zelvan::tower
