#include "features/activities/newyear/Visits.h"

#include "core/Random.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "game/tables/MissionMaps.h"
#include "scene/places/SceneFile.h"

namespace Zelvan {

namespace {
constexpr int mostDraws = 64;
constexpr struct {
    int npc, quest;
} npc_info[] = {{1, 10005}, {3, 10006}, {5, 10007}, {6, 10008}, {11, 10009}, {16, 10010}, {17, 10011}, {19, 10012}};

int random_npc_id(int excluded) {
    for (Object* visit : listOf(worldValue(key::new_year_npc_visit)))
        if (numOf(visit, "npc_id") != excluded) return numOf(visit, "npc_id");

    for (int draw = 0; draw < mostDraws; ++draw) {
        const int npc = npc_info[int(float(random01()) * float(std::size(npc_info) - 1))].npc;
        if (npc != excluded && townOfNpc(npc) != townOfNpc(excluded)) return npc;
    }
    return npc_info[npc_info[0].npc == excluded ? 1 : 0].npc;
}

Visit visitOf(Object* listed, int excluded) {
    const int npc = numOf(listed, "npc_id");
    return npc != 0 ? Visit{npc, true} : Visit{random_npc_id(excluded), false};
}
}  // namespace

std::array<Visit, 2> settleVisits(Object* visitedList) {
    const Visit first = visitOf(memberOf(visitedList, "0"), 0), second = visitOf(memberOf(visitedList, "1"), first.npc);
    Array* list = Array::create();
    for (const auto& [npc, done] : {first, second})
        list->append(record({{"npc_id", box(npc)}, {"quest_id", box(visitQuestOf(npc))}, {"visited", box(done)}}));
    world()->set(list, key::new_year_npc_visit);
    return {first, second};
}

int visitQuestOf(int npc) {
    for (const auto& host : npc_info)
        if (host.npc == npc) return host.quest;
    return 0;
}

std::string npcWithTownName(int npc) {
    const std::string townFile = townName(townOfNpc(npc));
    Dictionary* town = townFile.empty() ? nullptr : sceneFile("scene_city", townFile);
    for (Object* resident : listOf(memberOf(town, "npcs")))
        if (numOf(resident, "npcid") == npc) return textOf(town, "name") + textOf(resident, "name");
    return "";
}

}  // namespace Zelvan
