#include "features/story/sweeps/ZV_UIHeroMissionPracticeContent.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "features/story/missions/Provisions.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Hero_mission.h"

namespace Zelvan {

ZV_UIHeroMissionPracticeContent::ZV_UIHeroMissionPracticeContent() {
    ZV_UIHeroMissionPracticeContent::config();
}

ZV_UIHeroMissionPracticeContent* ZV_UIHeroMissionPracticeContent::object() {
    return autoreleased(new ZV_UIHeroMissionPracticeContent);
}

void ZV_UIHeroMissionPracticeContent::config() {
    ZV_UIMissionPracticeBaseContent::config();
    setConstants({{"monster_w", 287}, {"monster_h", 254}});
}

void ZV_UIHeroMissionPracticeContent::loadUIFace() {
    ZV_UIMissionPracticeBaseContent::loadUIFace();
    addCaptions("扫荡列表", "精英怪物信息框.png");
}

void ZV_UIHeroMissionPracticeContent::setMissions(const std::vector<int>& missions) {
    missions_ = missions;
    showMissions();
}

std::string ZV_UIHeroMissionPracticeContent::nameOf(int mission) const {
    return textOf(dictOf(heroMissionMap(town_), std::to_string(mission)), "name");
}

void ZV_UIHeroMissionPracticeContent::showMissions() {
    std::string lines;
    for (const int mission : missions_) lines += nameOf(mission) + "\n";
    showFoes(lines);
}

void ZV_UIHeroMissionPracticeContent::start() {
    if (stamina() == 0) return showHint("体力不足");
    Module_Hero_mission::_instance()->sendStart_practice(box<short>(town_), box<unsigned char>(isAutoSale()));
}

void ZV_UIHeroMissionPracticeContent::requestStop() {
    Module_Hero_mission::_instance()->sendStop_practice();
}

void ZV_UIHeroMissionPracticeContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::hero_mission::start_practice) return async_handle_start_practice(reply);
    if (tag == reply::hero_mission::notify) return async_handle_notify(reply);
    ZV_UIMissionPracticeBaseContent::asyncProcessData(reply, tag);
}

void ZV_UIHeroMissionPracticeContent::async_handle_start_practice(Dictionary* reply) {
    constexpr int started = 3;
    if (showResult(reply, {{6, "背包满无法挂机"}, {7, "扫荡中不能重复扫荡"}, {8, "没有可以扫荡的副本"}}, "resule") ==
        started)
        practice_begin();
}

void ZV_UIHeroMissionPracticeContent::async_handle_notify(Dictionary* reply) {
    enum { bagIsFull = 6, tooTired = 7, oneSwept = 9, allSwept = 10 };
    if (!is_practice()) stopUnwatched();
    const int type =
        showResult(reply, {{bagIsFull, "背包满无法挂机"}, {tooTired, "体力不足"}, {allSwept, "扫荡完成", successIcon}},
                   "notify_type");
    if (type == oneSwept) logMission(valueAt(reply, "report_data/0"), valueAt(reply, "rank_award/0"));
    if (type == bagIsFull || type == tooTired || type == allSwept) practice_end();
}

void ZV_UIHeroMissionPracticeContent::logMission(Object* report, Object* award) {
    const int mission = numOf(award, "mission_id");
    logNextBattle(nameOf(mission));
    setWarReport(report);
    setRankAward(award);
    std::erase(missions_, mission);
    showMissions();
}

}  // namespace Zelvan
