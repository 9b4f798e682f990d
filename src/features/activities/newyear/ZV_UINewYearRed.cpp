#include "features/activities/newyear/ZV_UINewYearRed.h"

#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/EaseOut.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "features/activities/ActivitiesPanels.h"
#include "features/activities/newyear/FestivalWindows.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_christmas";
constexpr int bigTouched = 10, smallTouched = 11;
constexpr int smallNode = 101, bigNode = 102, awardLayer = 103;
constexpr Color3 noteColour(179, 152, 99);

void event_red_txt_rule() {
    pushPanel(panel::newYearRedRule);
}

void get_red_envelope(FestivalGift gift) {
    Module_Red_envelopes::_instance()->sendGet_red_envelope(box(static_cast<unsigned char>(gift)));
}
}  // namespace

void ZV_UINewYearRed::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 290}, {"desc_y", 512}, {"activity_x", 62}, {"activity_y", 120}});
    setConstants({{"rule_x", 825}, {"rule_y", 85}});
    setConstants({{"red_txt_small_x", 180}, {"red_txt_small_y", 160}, {"red_txt_big_x", 500}, {"red_txt_big_y", 160}});
    setConstants({{"red_btn_small_x", 205}, {"red_btn_small_y", 306}, {"red_btn_big_x", 498}, {"red_btn_big_y", 303}});
    setConstants({{"award_small_x", 180}, {"award_small_y", 420}, {"award_big_x", 463}, {"award_big_y", 420}});
    setConstants({{"award_small_move_s", 45}, {"award_big_move_s", 45}});
}

void ZV_UINewYearRed::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    place(picture(sheet, "圣诞活动_背景.png"), center, getContentSize().width / 2, getFloatConfig("bg_y"), this,
          layer::background);
    setTitle(sheet, "圣诞活动_文字_缤纷圣诞.png");
    addTexts();
    addGifts();
    scaleFestivalWindow(this);
}

void ZV_UINewYearRed::appearDidFinish() {
    Module_Red_envelopes::_instance()->sendGet_red_envelope_info();
}

void ZV_UINewYearRed::addTexts() {
    place(festivalText("点击礼物即可领取", noteColour), topCenter, getContentSize().width / 2, getFloatConfig("desc_y"),
          this);
    placeAt(festivalText("活动时间:\n2013.12.24-2013.12.25", noteColour), topLeft, "activity", this);
    smallCaption_ = placeAt(festivalText("圣诞礼物", green), center, "red_txt_small", this);
    placeAt(festivalText("缤纷礼物", yellow), center, "red_txt_big", this);

    ZV_UILink* rules = placeAt(textLink("〈活动规则〉", white, event_red_txt_rule), center, "rule", this);
    const auto [width, height] = rules->getContentSize();
    rules->setTouchArea({0, -height, width, 3 * height});
}

void ZV_UINewYearRed::addGifts() {
    ZVButton* small = pictureButton(sheet, "圣诞活动_礼物_正常.png", "圣诞活动_礼物_按下.png", this, smallTouched);
    bigGift_ = pictureButton(sheet, "圣诞活动_礼品_正常.png", "圣诞活动_礼品_按下.png", this, bigTouched);
    placeAt(small, center, "red_btn_small", this)->setTag(smallNode);
    placeAt(bigGift_, center, "red_btn_big", this, bigNode)->setTag(bigNode);
}

void ZV_UINewYearRed::floatAward(FestivalGift gift, const std::string& text, const Color3& colour) {
    if (!isRunning()) return showHint(text, successIcon);
    const std::string over = gift == FestivalGift::small ? "award_small" : "award_big";
    ZV_UITextSprite* line = placeAt(festivalText(text, colour), bottomCenter, over, this, awardLayer);
    line->setOpacity(10);
    MoveBy* rise = MoveBy::create(0.6f, {0, getFloatConfig((over + "_move_s").c_str())});
    line->run(Sequence::create({Spawn::create({FadeIn::create(0.13f), EaseOut::create(rise, 2)}), Delay::create(1),
                                FadeOut::create(0.2f), callClosure([line] { line->removeFromParent(); })}));
}

void ZV_UINewYearRed::ZVOnTouch(Object* data, int tag) {
    if (tag == bigTouched) return event_red_btn_big();
    if (tag == smallTouched) return get_red_envelope(FestivalGift::small);
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UINewYearRed::event_red_btn_big() {
    if (awaits(this, reply::red_envelopes::get_red_envelope_info)) return;
    if (opensBigUnasked_) return get_red_envelope(FestivalGift::big);
    askSpend("花费50元宝打开缤纷红包？", "new_year_red_btn_big", [] { get_red_envelope(FestivalGift::big); });
}

void ZV_UINewYearRed::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::red_envelopes::get_red_envelope_info) async_handle_get_red_envelope_info(reply);
    if (tag == reply::red_envelopes::get_red_envelope) async_handle_get_red_envelope(reply);
}

void ZV_UINewYearRed::async_handle_get_red_envelope_info(Dictionary* reply) {
    const int held = numOf(reply, "red_envelopte_num");
    const long long gain = static_cast<long long>(held) - smallGifts_.value_or(held);
    smallGifts_ = held;
    opensBigUnasked_ = numOf(reply, "is_first_use_ingot") == 0;

    smallCaption_->setText(formatText("圣诞礼物(%d)", held), 0);
    smallCaption_->generate();
    if (gain >= 1) floatAward(FestivalGift::small, formatText("圣诞礼物 +%d", int(gain)), yellow);
}

void ZV_UINewYearRed::async_handle_get_red_envelope(Dictionary* reply) {
    const FestivalGift gift =
        numOf(reply, "type") == int(FestivalGift::small) ? FestivalGift::small : FestivalGift::big;
    if (showResult(reply, {{2, "获取奖励失败"}, {14, "没有足够元宝"}, {15, "背包满"}, {16, "命格格子满"}}) != 0) return;
    if (asked()) show_red_envelope_award(gift, dictOf(reply, "red_envelope_info"));
    if (gift == FestivalGift::big && std::exchange(opensBigUnasked_, false))
        bigGift_->standsForNew();  // the next one is paid for
    Module_Red_envelopes::_instance()->sendGet_red_envelope_info();
}

void ZV_UINewYearRed::show_red_envelope_award(FestivalGift gift, Object* award) {
    const auto [name, isNotable] = giftAward(gift, award);
    floatAward(gift, name + formatText(" +%d", numOf(award, "count")), isNotable ? yellow : green);
}

}  // namespace Zelvan
