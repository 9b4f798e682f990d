#include "scene/hud/ZVLeftProArea.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/layouts/ZVHBoxLayout.h"
#include "UI/layouts/ZVLayoutItem.h"
#include "UI/text/Outlined.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"
#include "game/Stamina.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Player.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/hud/UILayer_Main.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int touchPriority = -15;
constexpr float fontSize = 25.2f;
constexpr float badgeGap = 12, iconGap = 4, addGap = 5, ingotsGap = 3;

// From six digits on, money is shown in units of ten thousand.
std::string moneyText(long long amount) {
    return amount < 100000 ? formatText("%lld", amount) : formatText("%lld万", amount / 10000);
}

Label* amountLabel(const Color3& colour) {
    return outlinedLabel("", fontSize * uiScale(), colour);
}
}  // namespace

ZVLeftProArea::ZVLeftProArea()
    : row_(make<ZVHBoxLayout>()),
      vipBadge_(ZVUIBase::object()),
      ingotIcon_(ZVUIBase::object()),
      ingotAdd_(ZVUIBase::object()),
      coinIcon_(ZVUIBase::object()),
      powerIcon_(ZVUIBase::object()),
      ingots_(amountLabel(yellow)),
      coins_(amountLabel(white)),
      power_(amountLabel(white)) {
    ZVLeftProArea::config();
    setContentSize({Director::getWindowSize().width, getFloatConfig("height") * 1.5f});
    setTouchPriority(touchPriority);
    setEnableTouch(true);
    ZVLeftProArea::initControls();
}

ZVLeftProArea::~ZVLeftProArea() = default;

ZVLeftProArea* ZVLeftProArea::object() {
    return autoreleased(new ZVLeftProArea);
}

void ZVLeftProArea::config() {
    ZVUIBase::config();
    setConstants({{"height", 38 * lineScale()}, {"icon_height", 30 * lineScale()}});
}

void ZVLeftProArea::initControls() {
    row_->setHostNode(this);
    for (Node* widget : std::initializer_list<Node*>{vipBadge_, ingotIcon_, ingots_, ingotAdd_, coinIcon_, coins_,
                                                     powerIcon_, power_}) {
        row_->addWidget(widget);
        row_->lastItem()->setAlign(LayoutAlignTop | LayoutAlignLeft);
    }
    showIcon(ingotIcon_, sheetFrame("ui_main_interface", "icon_ingot.png"), iconGap);
    showIcon(ingotAdd_, sheetFrame("ui_main_interface", "ingot_add.png"), addGap);
    showIcon(coinIcon_, sheetFrame("ui_main_interface", "icon_coin.png"), iconGap);
    showIcon(powerIcon_, sheetFrame("ui_main_interface", "top_icon_power.png"), iconGap);
    watch(key::vip_level, this, [this](int level) { setVip(level); });
    watch(key::player_ingot, this, [this](int ingots) { setIngot(ingots); });
    watch(key::player_coins, this, [this](long long coins) { setCoins(coins); });
    for (const char* figure : {key::player_power, key::player_max_power})
        watch(figure, this, [this](int) {
            const int maximum = worldNum(key::player_max_power);
            if (maximum != 0) setPower(worldNum(key::player_power), maximum);  // it is asked for later than the other
        });
}

// Values

void ZVLeftProArea::setVip(int level) {
    showIcon(vipBadge_, level == 0 ? nullptr : sheetFrame("ui_vip", formatText("vip_%d.png", level)), badgeGap);
}

void ZVLeftProArea::setIngot(int ingots) {
    showAmount(ingots_, moneyText(ingots), ingotsGap);
}

void ZVLeftProArea::setCoins(long long coins) {
    showAmount(coins_, moneyText(coins), 0);
}

void ZVLeftProArea::setPower(int power, int maximum) {
    showAmount(power_, formatText("%d/%d", power, maximum), 0);
}

void ZVLeftProArea::showIcon(ZVUIBase* icon, SpriteFrame* frame, float gap) {
    icon->setDisplayFrame(frame);
    if (const float height = icon->getContentSize().height; height != 0)
        icon->setScale(getFloatConfig("icon_height") / height);
    resizeCell(icon, gap);
}

void ZVLeftProArea::showAmount(Label* amount, const std::string& text, float gap) {
    amount->setString(text);
    resizeCell(amount, gap);
}

void ZVLeftProArea::resizeCell(Node* widget, float gap) {
    row_->itemByWidget(widget)->setCellSize({widget->boundingBox().size.width + gap, getContentSize().height});
    row_->updateByLastOrigin();
}

// Touches

bool ZVLeftProArea::touchBegan(Touch* touch) {
    const Rect area = getTouchArea() == Rect() ? Rect({}, row_->getFinalSize()) : getTouchArea();
    return ZVEngineExtends::Node_CheckTouch(this, area, touch) && isMeantFor(0);
}

void ZVLeftProArea::touchEnded(Touch* touch) {
    if (toLocal(touch).x < powerIcon_->getX())
        ZVCommonFunctions::open_recharge_dialog();
    else
        event_buy_power();
}

// Buying stamina

void ZVLeftProArea::event_buy_power() {
    if (isOut("player.buy_power") || refuseFullStamina()) return;
    if (!isFunctionOpen(function::buyPower)) return showHint("购买体力功能未开放");
    const UILayer_Main* hud = currentHud();
    if (hud && Module_Player::_instance()->sendGet_buy_power_data()) noteWithRequest("bar", hud->getLeftPro());
}

void ZVLeftProArea::handle_get_buy_power_data(Dictionary* reply) {
    if (memberOf(asked(), "bar") != this) return;
    offerStamina(numOf(reply, "left_buy_times") != 0, numOf(reply, "next_buy_ingot"), numOf(reply, "recovery_power"),
                 ingotAlertCallback);
}

void ZVLeftProArea::ingotAlertCallback() {
    Module_Player::_instance()->sendBuy_power();
}

// Lending

void ZVLeftProArea::showExtras(bool shown) {
    for (ZVUIBase* extra : {vipBadge_, ingotAdd_, powerIcon_}) {
        extra->setVisible(shown);
        extra->setAllowLayout(shown);
    }
    power_->setVisible(shown);
    row_->updateByLastOrigin();
}

void ZVLeftProArea::lendTo(Node* panel, const Point& topLeftCorner) {
    bringToParent(panel);
    setScale(1 / uiScale());  // the panel is scaled as a whole, the bar is built in the screen's own pixels
    setAnchorPoint(topLeft);
    setPosition(topLeftCorner);
}

bool ZVLeftProArea::takeBackFrom(const Node* panel) {
    if (getParent() != panel) return false;
    setScale(1);
    restoreToOrigin();
    return true;
}

// Lent on from one panel to another, it still belongs to the screen. Scenes with a boss hide it there.
void ZVLeftProArea::bringToParent(Node* panel) {
    if (!panel) return;
    if (!home_) home_ = Home{getParent(), getAnchorPoint(), getPosition(), isVisible()};
    setVisible(true);
    onlyShowingotCoin();
    moveTo(panel);
}

void ZVLeftProArea::restoreToOrigin() {
    const Ref<ZVLeftProArea> held(this);
    const std::optional<Home> home = std::exchange(home_, std::nullopt);
    const Ref<Node> parent = home ? home->parent.lock() : nullptr;
    if (!parent) return;
    showAllItems();
    moveTo(parent.get());
    setAnchorPoint(home->anchor);
    setPosition(home->position);
    setVisible(home->isVisible);
}

void ZVLeftProArea::moveTo(Node* parent) {
    const Ref<ZVLeftProArea> held(this);
    removeFromParent(false);
    parent->addChild(this);
}

}  // namespace Zelvan
