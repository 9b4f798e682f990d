#include "features/activities/lantern/ZV_UILanternFestival.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/activities/lantern/ZV_UILanternFestivalContent.h"
#include "features/activities/lantern/ZV_UILanternFestivalReport.h"
#include "game/Announcer.h"
#include "protocol/Module_Lantern_festival.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_lanternfestival";
constexpr int spun = 6;
constexpr float lastLineHeight = 20;  // the rules end with an empty line
constexpr Color3 ruleColour(176, 129, 83);

bool is_player_self(Dictionary* news) {
    return numOf(news, "player_id") == worldNum(key::main_player_id);
}

void announce(Dictionary* push) {
    if (Announcer* banner = Announcer::_instance()) banner->handle_notify_lantern_award(push);
}
}  // namespace

ZV_UILanternFestival::ZV_UILanternFestival() = default;
ZV_UILanternFestival::~ZV_UILanternFestival() = default;

void ZV_UILanternFestival::config() {
    ZVWindows::config();
    setConstants({{"title", 12}, {"exit", 15}, {"rule", 20}, {"left_times", 114}, {"report", 60}, {"lantern_fix", 84}});
}

void ZV_UILanternFestival::loadUIFace() {
    fillScreenWithPicture(this, "ui_lanternfestival_bg", "lanternfestival_bg.png");
    const auto [width, height] = getContentSize();
    setTitle(sheet, "lantern_title.png");
    getTitle()->setAnchorPoint(topLeft);
    getTitle()->setPosition(getFloatConfig("title"), height - getFloatConfig("title"));
    showCloseButton(this, sheet, "lantern_close_nor.png", "lantern_close_sel.png", getFloatConfig("exit"));

    reports_ = place(ZV_UILanternFestivalReport::object(), center, width / 2, height - getFloatConfig("report"), this);
    reports_->loadUIFace();
    lantern_ = place(ZV_UILanternFestivalContent::object(), topCenter, width / 2,
                     height - getFloatConfig("lantern_fix"), this);
    lantern_->loadUIFace();
    freeSpins_ = place(label(""), center, width / 2, getFloatConfig("left_times"), this);
    addRules();
}

void ZV_UILanternFestival::addRules() {
    const float margin = getFloatConfig("rule");
    auto* rules = place(ZV_UITextSprite::object(), bottomLeft, margin, margin - lastLineHeight, this);
    rules->addText("活动规则 ", white);
    rules->addText("点击旋转走马灯，根据转动结果获得奖励;每日免费转动1次，第2次开始每次50元宝\n", ruleColour);
    rules->addText("活动时间 ", white);
    rules->addText("2014年1月30日0点至2014年2月1日0点\t\n", ruleColour);
    rules->generate();
    rules->setScale(shareOf(getContentSize().width - 2 * margin, rules->getWidth()));  // smaller on a narrow screen
}

void ZV_UILanternFestival::appearDidFinish() {
    Module_Lantern_festival::_instance()->sendJoin_lantern_festival();
    Module_Lantern_festival::_instance()->sendInfo();
}

void ZV_UILanternFestival::onExit() {
    ZVWindows::onExit();
    Module_Lantern_festival::_instance()->sendExit_lantern_festival();
    show_award_notify();
}

void ZV_UILanternFestival::refresh_free_times() {
    freeSpins_->setString(formatText("今日剩余免费次数%d次", lantern_->getFreeSpins()));
}

void ZV_UILanternFestival::show_award_notify() {
    if (ownNotice_) announce(ownNotice_.get());
    ownNotice_ = nullptr;
}

void ZV_UILanternFestival::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::lantern_festival::info) async_handle_info(reply);
    if (tag == reply::lantern_festival::get_award) async_handle_getaward(reply);
    if (tag == reply::lantern_festival::get_award_report) async_handle_report(reply);
}

void ZV_UILanternFestival::async_handle_info(Dictionary* reply) {
    lantern_->setPrice(numOf(reply, "get_ingot"));
    lantern_->setFreeSpins(numOf(reply, "free_get_count"));
    refresh_free_times();
}

void ZV_UILanternFestival::async_handle_getaward(Dictionary* reply) {
    if (showResult(reply, {{7, "不能免费领取"}, {8, "没有足够元宝"}, {9, "背包满"}, {10, "命格格子满"}}) != spun)
        return;
    lantern_->async_handle_getaward(dictOf(reply, "award_info"), [this] {
        reports_->async_handle_getawardreport(ownReport_.get());
        show_award_notify();
    });
    lantern_->setFreeSpins(0);
    refresh_free_times();
}

void ZV_UILanternFestival::async_handle_report(Dictionary* report) {
    if (!is_player_self(report)) return reports_->async_handle_getawardreport(report);
    ownReport_ = report;
}

void ZV_UILanternFestival::async_handle_award_notify(Dictionary* push) {
    if (!is_player_self(push)) return announce(push);
    ownNotice_ = push;
}

}  // namespace Zelvan
