#include "features/challenges/worship/ZV_UIWorship.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "features/challenges/ChallengesPanels.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Worship_mars.h"

namespace Zelvan {

namespace {
constexpr char switchedOff[] = "该功能已关闭";
}  // namespace

ZV_UIWorship::ZV_UIWorship()
    : IncenseWindow({.name = "关帝像",
                     .sheet = "ui_worship",
                     .title = "拜关公_标题.png",
                     .picture = "拜关公_背景.png",
                     .blessings = {"武神祝福120次", "武神祝福240次", "武神祝福720次"},
                     .lineSpacing = 0,
                     .logPage = panel::worshipDisplayTemplate,
                     .boardRow = 5,
                     .boardField = "worship_mars_times"}) {}

void ZV_UIWorship::appearDidFinish() {
    Module_Worship_mars::_instance()->sendMars_info();
}

void ZV_UIWorship::event_burn(int incense) {
    const auto burn = [incense] { Module_Worship_mars::_instance()->sendIncense(box(incense)); };
    costsIngots(incense) ? askOk("您的剩余祝福次数将被覆盖，是否上香?", burn) : burn();
}

void ZV_UIWorship::event_refused(int incense) {
    if (chances() == 0 || !vipRefusal(incense)) return showHint("今日已上香，请明日再来");
    showHint(ZVCommonFunctions::isVipEnabled() ? vipRefusal(incense) : switchedOff);
}

void ZV_UIWorship::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::worship_mars::mars_info) async_handle_mars_info(reply);
    if (tag == reply::worship_mars::incense) async_handle_incense(reply);
}

void ZV_UIWorship::async_handle_mars_info(Dictionary* reply) {
    showGrowth(numOf(reply, "mars_level"), numOf(reply, "mars_exp"), numOf(reply, "require_exp"));
    showChances(int(numOf<long long>(reply, "total_count") - numOf(reply, "incense_times")));
    showLog(dictOf(reply, "incense_log"), oldestFirst);
}

void ZV_UIWorship::async_handle_incense(Dictionary* reply) {
    const int result = showResult(reply, {{0, "上香成功", successIcon},
                                          {1, "香不存在"},
                                          {2, "次数已用完"},
                                          {3, "元宝不足"},
                                          {4, ZVCommonFunctions::isVipEnabled() ? "VIP等级不足" : switchedOff},
                                          {5, "阅历不足"}});
    endBurning(result == 0);
    Module_Worship_mars::_instance()->sendGet_remain_incense_times();
}

}  // namespace Zelvan
