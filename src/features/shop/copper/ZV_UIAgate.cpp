#include "features/shop/copper/ZV_UIAgate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/shop/copper/FloatingGain.h"
#include "protocol/Module_Agate.h"
#include "scene/Effects.h"
#include "scene/figures/ZVRoleHelper.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int bowlTouched = 1;
constexpr float overflowScale = 4.f / 3, sparkleSeconds = 5;
constexpr const char* starEffects[] = {"特效_聚宝盆_闪星星.plist", "特效_聚宝盆_闪星星2.plist"};

// Copper is shown in units of ten thousand.
int tenThousands(Dictionary* reply, const char* key) {
    return numOf(reply, key) / 10000;
}
}  // namespace

void ZV_UIAgate::config() {
    ZVWindows::config();
    setConstants({{"title_y", 33}, {"remaintimes_y", 100}, {"times_x", 56}});
    setConstants({{"btn_space", 20}, {"btn_y", 50}, {"lbl_y", 100}});
    setConstants({{"effect_x", 4}, {"effect_y", 10}, {"effect_award_y", 158}, {"star1_y", 50}});
}

void ZV_UIAgate::loadUIFace() {
    setBackground("ui_agate", "agate_window.png");
    setTitle("ui_agate", "agate_title.png");
    addUsesLeft();
    addOffers();
    addPot();
    effect_empty();
    scalePanel(this);
}

void ZV_UIAgate::addUsesLeft() {
    const Size face = getContentSize();
    ZVUIBase* plate = place(picture("ui_agate", "agate_remaintimes.png"), center, face.width / 2,
                            face.height - getFloatConfig("remaintimes_y"), this);
    const float x = plate->getX() + plate->getWidth() / 2 - getFloatConfig("times_x");
    usesLeft_ = place(label("", 42, green), center, x, plate->getY(), this);
}

void ZV_UIAgate::addOffers() {
    const float middle = getContentSize().width / 2, space = getFloatConfig("btn_space"), y = getFloatConfig("btn_y");
    const auto button = [this](Bowl bowl, const char* frame, const char* pressedFrame) {
        return pictureButton("ui_agate", frame, pressedFrame, this, bowlTouched, box<int>(bowl));
    };
    place(button(small, "agate_smallbtn_nor.png", "agate_smallbtn_sel.png"), bottomRight, middle - space, y, this);
    ZVButton* bigBowl =
        place(button(big, "agate_bigbtn_nor.png", "agate_bigbtn_sel.png"), bottomLeft, middle + space, y, this);

    constexpr float line = 25;
    bigOffer_ = place(label(""), center, middle, y + bigBowl->getHeight() + line, this);
    smallOffer_ = place(label(""), center, middle, bigOffer_->getY() + line, this);
}

void ZV_UIAgate::addPot() {
    pot_ = placeInMiddle(picture("ui_agate", "agate_pot.png"), this);
    const Size pot = pot_->getContentSize();
    effect_ = place(ZVUIBase::object(), topCenter, pot.width / 2 + getFloatConfig("effect_x"), pot.height, pot_);
    for (ZVUIBase*& star : stars_)
        star = place(ZVUIBase::object(), topCenter, pot.width / 2, pot.height + getFloatConfig("star1_y"), pot_);
}

void ZV_UIAgate::appearDidFinish() {
    Module_Agate::_instance()->sendAgate_list();
}

void ZV_UIAgate::ZVOnTouch(Object* data, int tag) {
    if (tag == bowlTouched) return event_buy(Bowl(numOf(data)));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIAgate::event_buy(Bowl bowl) {
    if (awaits(this, reply::agate::agate_list)) return;
    if (worldNum(key::player_ingot) < std::min(smallPrice_, bigPrice_)) return showHint("元宝不足");
    const auto question = [this, bowl] {
        return formatText("是否花费%d元宝进行聚宝", bowl == big ? bigPrice_ : smallPrice_);
    };
    askSpend({this, question}, "ZV_UIAgate",
             [bowl] { Module_Agate::_instance()->sendAgate_use(box<unsigned char>(bowl)); });
}

void ZV_UIAgate::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::agate::agate_list) async_handle_agateinfo(reply);
    if (tag == reply::agate::agate_use) async_handle_agateuse(reply);
}

void ZV_UIAgate::async_handle_agateinfo(Dictionary* reply) {
    uses_ = numOf(reply, "count");
    smallPrice_ = numOf(reply, "small_ingot");
    bigPrice_ = numOf(reply, "big_ingot");
    usesLeft_->setString(std::to_string(uses_));
    smallOffer_->setString(
        formatText("消耗%d元宝小聚宝，获得%d万铜钱", smallPrice_, tenThousands(reply, "small_coins")));
    bigOffer_->setString(formatText("消耗%d元宝大聚宝，获得%d万铜钱", bigPrice_, tenThousands(reply, "big_coins")));
    if (uses_ == 0) closePanel(panel::agate);
}

void ZV_UIAgate::async_handle_agateuse(Dictionary* reply) {
    if (showResult(reply, {{1, "聚宝失败"}, {2, "元宝不足"}, {3, "次数用完"}}) != 0) return;
    const std::string gain = formatText("聚宝成功, 获得%d万铜钱", tenThousands(reply, "coins"));
    if (uses_ == 1) return showHint(gain, successIcon);  // the last: the window is about to close
    effect_award();
    messageWithAnimation(this, gain, {getContentSize().width / 2, getFloatConfig("lbl_y")});
}

// At rest, a light runs round the rim.
void ZV_UIAgate::effect_empty() {
    for (ZVUIBase* sprite : {effect_, stars_[0], stars_[1]}) {
        sprite->stopAllActions();
        sprite->setDisplayFrame(nullptr);
    }
    effect_->setScale(1);
    effect_->setY(pot_->getHeight() + getFloatConfig("effect_y"));
    playLoop(effect_, "特效_聚宝盆_盆口刷光.plist");
}

void ZV_UIAgate::effect_award() {
    Animation* overflow = ZVRoleHelper::_instance()->createAnimationWithPlistNew("特效_聚宝盆_满出.plist");
    if (!overflow) return;
    effect_->stopAllActions();
    effect_->setScale(overflowScale);
    effect_->setY(pot_->getHeight() + getFloatConfig("effect_y") + getFloatConfig("effect_award_y"));
    effect_->run(Sequence::create({Animate::create(overflow), callClosure([this] { effect_star(); }),
                                   Delay::create(sparkleSeconds), callClosure([this] { effect_empty(); })}));
}

void ZV_UIAgate::effect_star() {
    for (std::size_t i = 0; i < std::size(stars_); ++i) {
        stars_[i]->stopAllActions();
        playLoop(stars_[i], starEffects[i]);
    }
}

}  // namespace Zelvan
