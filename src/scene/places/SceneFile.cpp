#include "scene/places/SceneFile.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"
#include "game/tables/MissionMaps.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

std::string sceneFileStem(const std::string& className, const std::string& suffix) {
    return suffix.empty() ? className : className + "_" + suffix;
}

Dictionary* sceneFile(const std::string& className, const std::string& suffix) {
    const std::string name = sceneFileStem(className, suffix) + ".plist";
    const std::string path = isPlainName(name) ? Files::fullPath(name) : "";
    log("debug: create scene %s, %s", name.c_str(), path.c_str());
    Dictionary* info = path.empty() ? nullptr : Files::plist(path);
    if (info) log("debug: scene_info[count] %d", info->count());
    if (info && info->count() > 0) return info;
    log("%s %s", path.empty() ? "scene_file empty!" : !info ? "!scene_info_" : "scene_info_->count <1", name.c_str());
    return nullptr;
}

std::vector<Object*> listOf(Object* array) {
    const Array* list = arrayOf(array);
    return list ? std::vector<Object*>(list->begin(), list->end()) : std::vector<Object*>();
}

// A row is the town's id, or a dictionary that has it.
int townOfNpc(int npcId) {
    Object* row = memberOf(gameTable("map_npcid_townid.plist"), std::to_string(npcId));
    return dictOf(row) ? numOf(row, "town_id") : numOf(row);
}

std::string plistOfNpc(int npcId) {
    if (const ZVRoleSprite* here = npcById(npcId)) return here->getPlistName();
    const std::string town = townName(townOfNpc(npcId));
    if (town.empty()) return "";
    for (Object* npc : listOf(memberOf(sceneFile("scene_city", town), "npcs")))
        if (numOf(npc, "npcid") == npcId) return textOf(npc, "plist");
    return "";
}

}  // namespace Zelvan
