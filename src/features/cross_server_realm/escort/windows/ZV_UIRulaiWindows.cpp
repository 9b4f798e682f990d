#include "features/cross_server_realm/escort/windows/ZV_UIRulaiWindows.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "engine/platform/Clock.h"
#include "engine/text/Label.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "game/OwnPlayer.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Rulai.h"
#include "protocol/Module_St_rulai.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_rulai_shangxiang";
enum Touched { bonusTouched = 10, manifestationTouched, incenseTouched, spentIncenseTouched };
constexpr int fullIncense = 10000, manifestationMinutes = 30;
constexpr int firstLevelExperience = 80000, highestLevel = 9;
constexpr float refreshSeconds = 5;
constexpr int burnt = 2;  // a result

// The server counts them from 1.
constexpr struct Incense {
    const char *name, *place;
    Color3 color;
    const char *fame, *cost;
    bool costsIngots;
} incenses[] = {
    {"白檀香", "baitan", white, "声望+10\n", "需消耗200阅历", false},
    {"苏合香", "suhe", {73, 179, 239}, "声望+100\n", "需消耗20元宝", true},
    {"天木香", "tianmu", {255, 252, 53}, "声望+1000\n", "需消耗100元宝", true},
};
constexpr int incenseTypes = int(std::size(incenses));

int experienceToLeave(int level) {
    return firstLevelExperience << (std::clamp(level, 1, highestLevel) - 1);
}

void askRulaiInfo() {
    if (inRealm()) Module_St_rulai::_instance()->sendGet_rulai_info();
}

// Grey until what it stands for holds.
ZVButton* indicator(const char* frame, ZVTouchSelector* target, int tag) {
    ZVButton* button = pictureButton(sheet, frame, target, tag);
    button->setGrayscale(true);
    return button;
}

// Percent, of the player's own incense.
int ownBonus() {
    const ZV_UITakeBible* road = ZV_UITakeBible::open();
    return road ? road->getRulaiAddition() : 0;
}

void askOwnBonus() {
    if (inRealm() && ZV_UITakeBible::open()) Module_St_rulai::_instance()->sendGet_player_incense_type();
}

ZV_UITextSprite* recordText(Object* record, float width) {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setLineSpacing(-5);
    text->setFixedWidth(width);
    text->addText(formatText("[%s]", textOf(record, "nickname").c_str()), Color3(198, 161, 90));
    text->addText("上了");
    if (const int type = numOf(record, "incense_type"); type >= 1 && type <= incenseTypes)
        text->addText(formatText("[%s]", incenses[type - 1].name), incenses[type - 1].color);
    text->addText("获得");
    text->addText(formatText("%d%%", numOf(record, "addition")), yellow);
    text->addText("声望加成");
    text->generate();
    return text;
}

bool sort_player_incense_records(Object* a, Object* b) {
    return numOf(a, "timestamp") < numOf(b, "timestamp");
}
}  // namespace

void ZV_UIRulaiWindows::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"god_y", 240}, {"bar_y", 225}, {"progress_width", 346}, {"progress_height", 20}});
    setConstants({{"rulai_name_x", 64}, {"rulai_name_y", 500}, {"rulai_lvl_x", 64}, {"rulai_lvl_y", 470}});
    setConstants({{"rulai_exp_x", 64}, {"rulai_exp_y", 440}});
    setConstants({{"protect_add_x", 70}, {"protect_add_y", 384}, {"rulai_show_x", 136}});
    setConstants({{"baitan_x", 172}, {"baitan_y", 136}, {"button_baitan_x", 116}, {"button_baitan_y", 98}});
    setConstants({{"suhe_x", 451}, {"suhe_y", 136}, {"button_suhe_x", 396}, {"button_suhe_y", 98}});
    setConstants({{"tianmu_x", 731}, {"tianmu_y", 136}, {"button_tianmu_x", 676}, {"button_tianmu_y", 98}});
    setConstants(
        {{"display_x", 676}, {"display_y", 521}, {"display_w", 200}, {"display_h", 294}, {"cell_offset_h", 6}});
}

void ZV_UIRulaiWindows::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "如来上香.png");
    addShrine();
    addState();
    addStalls();
    records_ = placeAt(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), topLeft, "display", this);
    schedule_refresh_rulai_info();
    schedule(&ZV_UIRulaiWindows::schedule_refresh_rulai_info, refreshSeconds);
    scalePanel(this);
}

void ZV_UIRulaiWindows::addShrine() {
    const float middle = getContentSize().width / 2;
    if (ZVUIBase* hall = createWithSpriteFrame(sheetFrame("ui_rulai_shangxiang_bg", "如来上香底图.png"))) {
        place(hall, bottomCenter, middle, getFloatConfig("bg_y"), this, layer::background);
        place(picture(sheet, "如来神像.png"), bottomCenter, middle, getFloatConfig("god_y"), this, layer::background);
    }
    const Size bar(getFloatConfig("progress_width"), getFloatConfig("progress_height"));
    incenseBar_ = place(ZVProgressBar::getGreenProgressBar(), bottomCenter, middle, getFloatConfig("bar_y"), this);
    incenseBar_->setContentSize(bar);
    incenseBar_->setProgress(0);
    place(picture("ui_common2", "丹药_经验条.png"), center, bar.width / 2, bar.height / 2, incenseBar_,
          layer::background);
    incenseLabel_ = place(label(""), center, bar.width / 2, bar.height / 2, incenseBar_);
}

void ZV_UIRulaiWindows::addState() {
    placeAt(label("如来佛祖", 22, {255, 241, 0}), bottomLeft, "rulai_name", this);
    levelLabel_ = placeAt(label(""), bottomLeft, "rulai_lvl", this);
    experienceLabel_ = placeAt(label(""), bottomLeft, "rulai_exp", this);
    bonusIndicator_ = placeAt(indicator("暴击.png", this, bonusTouched), bottomLeft, "protect_add", this);
    manifestationIndicator_ = place(indicator("闪避.png", this, manifestationTouched), bottomLeft,
                                    getFloatConfig("rulai_show_x"), bonusIndicator_->getY(), this);
}

void ZV_UIRulaiWindows::addStalls() {
    for (int type = 1; type <= incenseTypes; ++type) {
        const Incense& incense = incenses[type - 1];
        const Stall stall{
            .text = placeAt(ZV_UITextSprite::object(), centerLeft, incense.place, this),
            .usable = (incense.costsIngots ? spendButton : smallButton)("上香", this, incenseTouched, box(type)),
            .spent = pictureButton("ui_common", "灰色按钮_108_53.png", this, spentIncenseTouched)};
        stall.spent->setString("上香", 21);
        for (ZVButton* button : {stall.usable, stall.spent})
            placeAt(button, center, std::string("button_") + incense.place, this)->setVisible(false);
        stalls_.push_back(stall);
    }
}

void ZV_UIRulaiWindows::appearDidFinish() {
    if (inRealm()) Module_Rulai::_instance()->sendGet_rulai_info();
}

// However the window was closed, the road learns what the incense has brought.
void ZV_UIRulaiWindows::cleanUp() {
    askOwnBonus();
}

void ZV_UIRulaiWindows::schedule_refresh_rulai_info(float) {
    askRulaiInfo();
    if (worldNum(key::rulai_status) != ZV_UITakeBible::rulaiManifested) return;
    manifestationIndicator_->setGrayscale(Clock::seconds() - worldNum(key::rulai_show_time) >=
                                          worldNum(key::rulai_remain_time));
}

void ZV_UIRulaiWindows::open_incense(bool usable) {
    for (const Stall& stall : stalls_) {
        stall.usable->setVisible(usable);
        stall.spent->setVisible(!usable);
    }
    bonusIndicator_->setGrayscale(ownBonus() == 0);
}

void ZV_UIRulaiWindows::refresh_incense_additionbyRulailvl(int level) {
    for (int type = 1; type <= incenseTypes; ++type) {
        const Incense& incense = incenses[type - 1];
        ZV_UITextSprite* text = stalls_[std::size_t(type - 1)].text;
        text->removeAllText();
        text->addText(formatText("%s\n", incense.name), incense.color);
        text->addText(formatText("护送声望＋%d%%\n", escort::incenseBonus(type, level)));
        text->addText(incense.fame);
        text->addText(incense.cost, yellow);
        text->generate();
    }
}

// Touches

void ZV_UIRulaiWindows::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case bonusTouched: return protect_add_tip();
        case manifestationTouched: return rulai_show_tip();
        case incenseTouched: return event_incense(data);
        case spentIncenseTouched: return showHint("今日已上香，请明日再来");
        default: ZVWindows::ZVOnTouch(data, tag);
    }
}

void ZV_UIRulaiWindows::protect_add_tip() {
    showTextTip(bonusIndicator_, {TipDir_Right, TipDir_Down},
                ownBonus() == 0 ? "如来上香可获得护送声望加成" : formatText("护送声望加成%d%%", ownBonus()));
}

void ZV_UIRulaiWindows::rulai_show_tip() {
    const std::string text = manifestationIndicator_->getGrayscale()
                                 ? formatText(
                                       "显灵条件:香火达到<c:Y>%d</c>时,如来显灵<c:Y>%d</c>次,持续<c:Y>%d</c>分钟\n"
                                       "显灵奖励:如来显灵期间，所有护送对象护送时间减半",
                                       fullIncense, 1, manifestationMinutes)
                                 : "如来显灵期间，护送时间减少25%";
    showTextTip(manifestationIndicator_, {TipDir_Right, TipDir_Down}, text);
}

void ZV_UIRulaiWindows::event_incense(Object* type) {
    if (inRealm()) Module_St_rulai::_instance()->sendPlayer_rulai_incense(box(numOf<unsigned char>(type)));
}

// Replies

void ZV_UIRulaiWindows::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_rulai::get_rulai_info) async_handle_rulai_info(reply);
    if (tag == reply::st_rulai::player_rulai_incense) async_handle_incense(reply);
    if (tag == reply::st_rulai::incense_full_notify) async_handle_manifestation(reply);
}

void ZV_UIRulaiWindows::async_handle_rulai_info(Dictionary* reply) {
    const int level = numOf(reply, "rulai_level"), incense = numOf<unsigned short>(reply, "rulai_incense");
    levelLabel_->setString(formatText("等级: %d级", level));
    experienceLabel_->setString(formatText("经验: %d/%d", numOf(reply, "rulai_experience"), experienceToLeave(level)));
    incenseLabel_->setString(formatText("香火 %d/%d", incense, fullIncense));
    incenseBar_->setProgress(shareOf(incense, fullIncense));
    if (const int hasIncense = numOf(reply, "is_player_has_incense"); hasIncense <= 1) open_incense(hasIncense == 1);
    refresh_incense_additionbyRulailvl(level);
    async_handle_player_incense_records(reply);
}

// They come every few seconds; a reader keeps his place while nothing is new.
void ZV_UIRulaiWindows::async_handle_player_incense_records(Dictionary* reply) {
    const auto records = sortedEntries(memberOf(reply, "player_incense_records"), sort_player_incense_records);
    std::vector<std::pair<int, std::string>> timesAndNames;
    for (const Entry& entry : records)
        timesAndNames.emplace_back(numOf(entry.value, "timestamp"), textOf(entry.value, "nickname"));
    if (timesAndNames == shownRecords_) return;
    shownRecords_ = std::move(timesAndNames);

    RowList rows(records_);
    for (const Entry& entry : records)
        rows.add(recordText(entry.value, getFloatConfig("display_w")), 2 * getFloatConfig("cell_offset_h"));
    rows.done(RowList::LastOnTop);
}

void ZV_UIRulaiWindows::async_handle_incense(Dictionary* reply) {
    const bool hasVip = ZVCommonFunctions::isVipEnabled();
    const int result = showResult(reply, {{burnt, "上香成功", successIcon},
                                          {3, "阅历不足"},
                                          {4, "元宝不足"},
                                          {5, hasVip ? "VIP等级不足" : "该功能已关闭"},
                                          {6, "上香类型不存在"},
                                          {7, "次数用完"}});
    if (result == burnt) askOwnBonus();
    askRulaiInfo();
}

void ZV_UIRulaiWindows::async_handle_manifestation(Dictionary* notice) {
    const int seconds = numOf(notice, "rulai_end_time");
    manifestationIndicator_->setGrayscale(seconds <= 0);
    ZV_UITakeBible* road = ZV_UITakeBible::open();
    if (road && seconds > 0) road->refreshRulai(ZV_UITakeBible::rulaiManifested + (inRealm() ? 1 : 0), seconds);
}

}  // namespace Zelvan
