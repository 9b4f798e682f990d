#include "features/fate/hunt/ZV_UIFateShop.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/panels/FullScreen.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animate.h"
#include "engine/actions/RepeatForever.h"
#include "engine/files/UserDefaults.h"
#include "features/fate/hunt/ZV_UIFateNPC.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "features/fate/stones/ZV_UIFateCell.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Fate.h"
#include "scene/Effects.h"
#include "scene/SceneAccess.h"
#include "scene/guide/ZVGuide.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVLeftProArea.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int lastLevelWithoutAutoMix = 89;
constexpr int hunterOrder = 101, autoMixTimer = 1;
constexpr float autoMixDelay = 0.02f;
constexpr float bagShift = 88, bagMargin = 12;
constexpr Point bubbleAnchor(0.5f, 0.6f);

std::string autoMixSetting() {
    return formatText("fate_shop_auto_mix_%d", worldNum(key::main_player_id));
}

bool offersAutoMix() {
    return ZVCommonFunctions::getVipLevel() > 0 || worldNum(key::player_level) > lastLevelWithoutAutoMix;
}
}  // namespace

ZV_UIFateShop::ZV_UIFateShop() : npcBubble_(ZVUIBase::object()) {
    setAnchorPoint(bottomLeft);
    setContentSize(wideFace());
}

ZV_UIFateShop::~ZV_UIFateShop() = default;

void ZV_UIFateShop::config() {
    ZVContentPlaneBase::config();
    setConstants({{"open_bag_x", 844}, {"open_bag_y", 24}, {"close_x", -32}, {"close_y", 12}});
    setConstants({{"fate_y", 528}, {"fate_y_inc", 122}, {"appoint_animate_y", 206}});
    setConstants({{"ingot_coin_x", 32}, {"ingot_coin_y", 6}});
    setConstants({{"role_bg_x", -386}, {"role_bg_x_off", 145}, {"role_bg_y", 127}, {"npc_y", 24}});
    setConstants({{"onekey_bg_x", -92}, {"onekey_x", 173}, {"auto_bg_x", 266}, {"automix_x", 34}});
}

// The face

void ZV_UIFateShop::loadUIFace() {
    buildBg();
    buildFunc();
    scaleWideFace(this);
}

void ZV_UIFateShop::buildBg() {
    const Size face = getContentSize();
    fitNode(place(picture("ui_fateshop_bg", "猎命客栈_背景.png"), bottomLeft, 0, 0, this, layer::background),
            face.width, face.height);

    // It overlaps the first row's last stone, which a touch would sell.
    ZVButton* close = crossButton(this, closeTouched);
    close->changeTouchPriority(touchBase::button - 1);
    close->setSwallowsTouches(true);
    place(close, topRight, face.width - getFloatConfig("close_x"), face.height - getFloatConfig("close_y"), this);

    openBagButton_ = pictureButton("ui_fateshop", "猎命图标.png", this, bagTouched);
    openBagButton_->setTag(bagTouched);  // the tutorial finds it by this: its place depends on the screen
    // Clear of the last hunter, whom a touch would hire, on a wide screen; still in sight on a narrow one.
    const float nearest =
        face.width / 2 + getFloatConfig("role_bg_x") + float(lastHunter) * getFloatConfig("role_bg_x_off");
    const float farthest = face.width - openBagButton_->getWidth() / 2 - bagMargin;
    const float x = std::min(std::max(getFloatConfig("open_bag_x") + bagShift * uiScale(), nearest), farthest);
    place(openBagButton_, bottomCenter, x, getFloatConfig("open_bag_y"), this);

    npcBubble_->setAnchorPoint(bubbleAnchor);
    if (Animate* bubbling = beckoningBubble()) npcBubble_->run(RepeatForever::create(bubbling));
}

void ZV_UIFateShop::buildFunc() {
    const float width = getContentSize().width;
    ZVUIBase* counter =
        place(picture("ui_fateshop", "猎命客栈_头像底图.png"), bottomCenter, width / 2, 0, this, layer::background);
    const float top = counter->getHeight();
    fitNode(counter, width, top);
    addOneKeyButtons(width / 2 + (offersAutoMix() ? getFloatConfig("onekey_bg_x") : 0), top);
    addAutoMix(top)->setVisible(offersAutoMix());
    addHunters();
}

void ZV_UIFateShop::addOneKeyButtons(float x, float y) {
    ZVUIBase* base =
        place(picture("ui_fateshop", "猎命客栈_一键合成底图.png"), bottomCenter, x, y, this, layer::background);
    base->setTag(pickUpAllTouched);  // for the tutorial
    const Size size = base->getContentSize();
    const auto add = [&](const char* frame, Touched tag, float at) {
        place(pictureButton("ui_fateshop", frame, this, tag), center, at, size.height / 2, base);
    };
    add(enable_one_key_fate() ? "猎命客栈_一键猎命.png" : "猎命客栈_一键猎命_黑白.png", huntAllTouched,
        getFloatConfig("onekey_x"));
    add("猎命客栈_一键拾取.png", pickUpAllTouched, size.width / 2);
    add("猎命客栈_一键卖出.png", sellAllTouched, size.width - getFloatConfig("onekey_x"));
}

ZVUIBase* ZV_UIFateShop::addAutoMix(float y) {
    ZVUIBase* base = place(picture("ui_fateshop", "猎命客栈_自动合成底图.png"), bottomLeft,
                           getContentSize().width / 2 + getFloatConfig("auto_bg_x"), y, this, layer::background);
    autoMixCheckBox_ =
        place(ZVCheckBox::object(), centerLeft, getFloatConfig("automix_x"), base->getHeight() / 2, base);
    autoMixCheckBox_->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    autoMixCheckBox_->bindOnTouchWithTarget(this, nullptr, autoMixTouched);
    touchWithCaption(autoMixCheckBox_, base);
    autoMixOn_ = UserDefaults::getBool(autoMixSetting());
    autoMixCheckBox_->setIs_ticked(autoMixOn_);
    return base;
}

void ZV_UIFateShop::addHunters() {
    float x = getContentSize().width / 2 + getFloatConfig("role_bg_x");
    for (int id = firstHunter; id <= lastHunter; ++id, x += getFloatConfig("role_bg_x_off")) {
        place(picture("ui_fateshop", "猎命客栈_头像框.png"), center, x, getFloatConfig("role_bg_y"), this,
              layer::background);
        auto* npc = place(autoreleased(new ZV_UIFateNPC), bottomCenter, x, getFloatConfig("npc_y"), this, hunterOrder);
        npc->bindOnTouchWithTarget(this, box(id), hunterTouched);
        npcButtons_.push_back(npc);
    }
    npcButtons_.front()->setTag(hunterTouched);  // for the tutorial
}

// Coming and going

void ZV_UIFateShop::appearDidFinish() {
    if (!isRunning()) return;
    ZVGuide::_instance()->openFateInn();
    isOneKeyFate_ = false;
    askServer();
    borrowMoneyBar();
}

void ZV_UIFateShop::askServer() {
    isOneKeyFate_ = isHuntingOn();
    askForFinds();
    Module_Fate::_instance()->sendGet_fate_npc();
}

void ZV_UIFateShop::borrowMoneyBar() {
    const UILayer_Main* hud = currentHud();
    if (!hud) return;
    moneyBar_ = hud->getLeftPro();
    moneyBar_->lendTo(this, {getFloatConfig("ingot_coin_x"), getContentSize().height - getFloatConfig("ingot_coin_y")});
}

void ZV_UIFateShop::onExit() {
    if (moneyBar_) moneyBar_->takeBackFrom(this);
    npcBubble_->stopAllActions();  // it may stand outside the panel
    ZVContentPlaneBase::onExit();
    ZVGuide::_instance()->closeFateInn();
}

// Touches and replies

void ZV_UIFateShop::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case huntAllTouched: return event_onekey_fate();
        case pickUpAllTouched: return event_onekey_pickup();
        case sellAllTouched: return event_onekey_sale();
        case bagTouched: return event_openbag();
        case closeTouched: return closeAllPanels();
        case hunterTouched: return event_npc(hunter(numOf(data)));
        case stoneTouched: return event_fate(tempFate(numOf(data)));
        case autoMixTouched: return event_auto_mix();
    }
}

void ZV_UIFateShop::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::fate::get_fate_npc: return async_handle_get_fate_npc(reply);
        case reply::fate::appoint_fate_npc: return async_handle_appoint_fate_npc(reply);
        case reply::fate::get_temp_fate: return async_handle_get_temp_fate(reply);
        case reply::fate::pickup_fate: return async_handle_pickup_fate(reply);
        case reply::fate::buy_fate_npc: return async_handle_buy_fate_npc(reply);
    }
}

void ZV_UIFateShop::event_openbag() {
    openWithBackdrop(panel::fateBag);
    if (ZVContentPlaneBase* bag = findPanel(panel::fateBag)) bag->set(box(true), ZV_UIFateBag::returnsToInn);
}

// Merging after a pick-up. The box has flipped its own tick by now; only the player's OK may set it.

void ZV_UIFateShop::event_auto_mix() {
    if (autoMixOn_) return setAutoMix(false);
    autoMixCheckBox_->setIs_ticked(false);
    after(
        this, autoMixDelay, [this] { block_auto_mix(); }, autoMixTimer);
}

void ZV_UIFateShop::block_auto_mix() {
    askSpend("拾取后自动合成紫色以下命格？", "fate_shop_auto_mix", ifAlive(this, [this] { setAutoMix(true); }));
}

void ZV_UIFateShop::setAutoMix(bool on) {
    autoMixOn_ = on;
    autoMixCheckBox_->setIs_ticked(on);
    UserDefaults::setBool(autoMixSetting(), on);
    UserDefaults::flush();
}

}  // namespace Zelvan
