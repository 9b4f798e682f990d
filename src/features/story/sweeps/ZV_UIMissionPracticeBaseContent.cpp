#include "features/story/sweeps/ZV_UIMissionPracticeBaseContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/results/AwardTexts.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/text/Label.h"
#include "features/story/StoryPanels.h"
#include "features/story/missions/Provisions.h"
#include "features/story/sweeps/SweepInks.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseDisplayTemplate.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseMonsterTemplate.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
enum { autoSaleTouched = 1, autoBuyTouched = 2, startTouched = 3 };
constexpr int autoBuyVipLevel = 7, autoBuyBelow = 150, noLimit = -1;
constexpr Color3 autoBuyColour(236, 96, 0);
constexpr float captionSize = 21;

auto* logPage(const ZVScroll* scroll) {
    return static_cast<ZV_UIMissionPracticeBaseDisplayTemplate*>(scroll->getCurContent());
}
}  // namespace

void ZV_UIMissionPracticeBaseContent::config() {
    setConstants({{"display_w", 500}, {"display_h", 486}, {"display_x", 30}, {"display_y", 30}});
    setConstants({{"monster_x", 729}, {"monster_y", 217}, {"desc_x", 729}, {"desc_y", 504}});
    setConstants(
        {{"autosale_btn_x", 596}, {"autosale_btn_y", 177}, {"autosale_text_x", 624}, {"autosale_text_y", 177}});
    setConstants(
        {{"buypower_btn_x", 596}, {"buypower_btn_y", 129}, {"buypower_text_x", 626}, {"buypower_text_y", 129}});
    setConstants({{"start_x", 729}, {"start_y", 68}});
}

// The face

void ZV_UIMissionPracticeBaseContent::loadUIFace() {
    setBackground("ui_mission_practice_bg", "面板_扫荡_背景.png");
    log_ = addScroll(panel::missionPracticeBaseDisplayTemplate, "display", bottomLeft);
    foes_ = addScroll(panel::missionPracticeBaseMonsterTemplate, "monster", bottomCenter);
    autoSale_ = addCheckBox("autosale", autoSaleTouched);
    touchWithCaption(autoSale_, addCheckBoxText("autosale", "自动出售副本掉落物品", sweepInk::list));
    autoBuy_ = addCheckBox("buypower", autoBuyTouched);
    autoBuyText_ = addCheckBoxText("buypower", "体力低于150自动购买", autoBuyColour);
    touchWithCaption(autoBuy_, autoBuyText_);
    start_ = placeAt(bigButton("开始扫荡", this, startTouched), center, "start", this);
    start_->setNeedsReading();  // it also calls the sweep off

    watch(key::vip_level, this, [this](int vip) {
        autoBuy_->setVisible(vip >= autoBuyVipLevel);
        autoBuyText_->setVisible(vip >= autoBuyVipLevel);
    });
    watch(key::player_power, this, [this](int power) {
        if (std::exchange(knownPower_, power) != power) buyStaminaIfLow();  // what is only told again buys nothing
    });
}

// The names of these three are the beginnings of their layout constants.
ZVScroll* ZV_UIMissionPracticeBaseContent::addScroll(int pageType, const std::string& name, const Point& anchor) {
    const auto constant = [&](const char* end) { return getFloatConfig((name + end).c_str()); };
    ZVScroll* scroll = place(ZVScroll::object(), anchor, constant("_x"), constant("_y"), this);
    scroll->setScrollV(true);
    scroll->setFlipMargin(0);
    scroll->setContentSize({constant("_w"), constant("_h")});
    scroll->addContentTemplate(pageType);
    return scroll;
}

ZVCheckBox* ZV_UIMissionPracticeBaseContent::addCheckBox(const std::string& name, int tag) {
    ZVCheckBox* box = place(ZVCheckBox::object(), center, getFloatConfig((name + "_btn_x").c_str()),
                            getFloatConfig((name + "_btn_y").c_str()), this);
    box->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    box->bindOnTouchWithTarget(this, nullptr, tag);
    box->setIs_ticked(false);
    return box;
}

Label* ZV_UIMissionPracticeBaseContent::addCheckBoxText(const std::string& name, const std::string& text,
                                                        const Color3& colour) {
    return place(label(text, captionSize, colour), centerLeft, getFloatConfig((name + "_text_x").c_str()),
                 getFloatConfig((name + "_text_y").c_str()), this);
}

void ZV_UIMissionPracticeBaseContent::addCaptions(const std::string& heading, const std::string& foesFrame) {
    place(picture("ui_mission_practice", foesFrame), center, foes_->getWidth() / 2, foes_->getHeight() / 2, foes_,
          layer::background);
    placeAt(label(heading), center, "desc", this);
}

void ZV_UIMissionPracticeBaseContent::setAutoSale(bool on) {
    isAutoSale_ = on;
    autoSale_->setIs_ticked(on);
}

void ZV_UIMissionPracticeBaseContent::showFoes(const std::string& lines) {
    auto* page = static_cast<ZV_UIMissionPracticeBaseMonsterTemplate*>(foes_->getCurContent());
    foes_->refreshCurrentContentTemplateSize(page->show(lines));
    foes_->gotoVTop(0);
}

// The log

void ZV_UIMissionPracticeBaseContent::showPlaceholder() {
    clearLog(true);
}

void ZV_UIMissionPracticeBaseContent::clearLog(bool placeholder) {
    log_->refreshCurrentContentTemplateSize(logPage(log_)->clear(placeholder));
}

void ZV_UIMissionPracticeBaseContent::addToLog(ZV_UITextSprite* entry) {
    log_->refreshCurrentContentTemplateSize(logPage(log_)->add(entry));
    log_->keepPlace(entry->getHeight());
}

void ZV_UIMissionPracticeBaseContent::logNextBattle(const std::string& mission) {
    ZV_UITextSprite* heading = ZV_UITextSprite::object();
    heading->setFixedWidth(log_->getWidth());
    heading->addText(formatText("第%d次战斗\n\n", ++battles_), sweepInk::heading);
    heading->addText(mission, sweepInk::note);
    heading->generate();
    addToLog(heading);
}

void ZV_UIMissionPracticeBaseContent::setWarReport(Object* report, int stage) {
    addToLog(warReportEntry(dictOf(report), roles_.get(), log_->getWidth(), stage));
}

void ZV_UIMissionPracticeBaseContent::setRankAward(Object* award) {
    addToLog(rankAwardEntry(dictOf(award), roles_.get(), log_->getWidth()));
}

// Touches

void ZV_UIMissionPracticeBaseContent::ZVOnTouch(Object*, int tag) {
    if (tag == autoSaleTouched) event_autosale();
    if (tag == autoBuyTouched) event_buypower();
    if (tag == startTouched) event_start();
}

void ZV_UIMissionPracticeBaseContent::event_autosale() {
    if (toggle(isAutoSale_, autoSale_)) autoSaleChanged();
}

void ZV_UIMissionPracticeBaseContent::event_buypower() {
    toggle(isAutoBuy_, autoBuy_);
}

// The box has changed its tick by itself, also when the choice must stay.
bool ZV_UIMissionPracticeBaseContent::toggle(bool& choice, ZVCheckBox* box) const {
    if (isSweeping_)
        showHint("正在扫荡中");
    else
        choice = !choice;
    box->setIs_ticked(choice);
    return !isSweeping_;
}

void ZV_UIMissionPracticeBaseContent::event_start() {
    if (!isSweeping_) return start();
    requestStop();
    practice_end();
}

void ZV_UIMissionPracticeBaseContent::practice_begin() {
    isSweeping_ = true;
    battles_ = 0;
    start_->setString("取消扫荡", captionSize);
    clearLog(false);
}

void ZV_UIMissionPracticeBaseContent::practice_end() {
    isSweeping_ = false;
    start_->setString("开始扫荡", captionSize);
}

// The server tells of a sweep that is none here: it was called off, or the answer to its start was lost.
void ZV_UIMissionPracticeBaseContent::stopUnwatched() {
    if (!isDeedOut(this)) requestStop();  // another one may just begin
}

// Replies

void ZV_UIMissionPracticeBaseContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::role::get_role_list_normalMissionPractice) roles_ = reply;
    const bool isOffer = tag == reply::player::buy_power || tag == reply::player::get_buy_power_data;
    if (!isOffer || !tellsOffer(reply)) return;
    purchasesLeft_ = numOf<signed char>(reply, "left_buy_times");
    nextPrice_ = numOf(reply, "next_buy_ingot");
    showPurchasesLeft(purchasesLeft_);
}

// Not for a sweep that is closed and only waits for an answer. What must be refused would be so after every battle.
void ZV_UIMissionPracticeBaseContent::buyStaminaIfLow() {
    const bool canBuy = purchasesLeft_ != 0 && worldNum(key::player_ingot) >= nextPrice_;
    if (isRunning() && isAutoBuy_ && canBuy && stamina() < autoBuyBelow) Module_Player::_instance()->sendBuy_power();
}

void ZV_UIMissionPracticeBaseContent::showPurchasesLeft(int count) {
    autoBuyText_->setString(count == noLimit ? "体力低于150自动购买" : formatText("体力低于150自动购买(%d次)", count));
}

}  // namespace Zelvan
