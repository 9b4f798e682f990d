#include "features/faction/god/ZV_UIFactionGod.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "features/faction/FactionPanels.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

ZV_UIFactionGod::ZV_UIFactionGod()
    : IncenseWindow({.name = "神像",
                     .sheet = "ui_factiongod",
                     .title = "帮派祭神_标题.png",
                     .picture = "帮派祭神_背景.png",
                     .blessings = {"获得祝福10次", "获得祝福30次", "获得祝福100次"},
                     .lineSpacing = 10,
                     .logPage = panel::factionGodDisplayTemplate,
                     .boardRow = 4,
                     .boardField = "incense_chance"}) {}

void ZV_UIFactionGod::appearDidFinish() {
    Module_Faction::_instance()->sendFaction_god_info();
}

void ZV_UIFactionGod::event_burn(int incense) {
    Module_Faction::_instance()->sendIncense(box(incense));
}

void ZV_UIFactionGod::event_refused(int incense) {
    showHint(vipRefusal(incense) ? vipRefusal(incense) : "今日已上香，请明日再来");
}

void ZV_UIFactionGod::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction::faction_god_info) async_handle_faction_god_info(reply);
    if (tag == reply::faction::incense) async_handle_incense(reply);
}

void ZV_UIFactionGod::async_handle_faction_god_info(Dictionary* reply) {
    showGrowth(numOf(reply, "faction_god_level"), numOf(reply, "faction_god_exp"), numOf(reply, "require_exp"));
    showChances(int(numOf<long long>(reply, "total_count") - numOf(reply, "incense_count")));
    showLog(dictOf(reply, "incense_log"), newestFirst);
}

void ZV_UIFactionGod::async_handle_incense(Dictionary* reply) {
    constexpr int burnt = 30;
    const int result = showResult(reply, {{17, "帮派不存在"},
                                          {21, "无此会员"},
                                          {burnt, "上香成功", successIcon},
                                          {31, "香不存在"},
                                          {32, "次数用完"},
                                          {33, "元宝不足"},
                                          {34, "VIP等级不足"},
                                          {35, "阅历不足"}});
    endBurning(result == burnt);
}

}  // namespace Zelvan
