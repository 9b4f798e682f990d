#include "scene/hud/ZVMenuBarSystem.h"

#include "UI/Build.h"
#include "UI/layouts/ZVHBoxLayout.h"
#include "UI/layouts/ZVVBoxLayout.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/EaseBackOut.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/RotateTo.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/nodes/ParticleSystem.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/guide/ZVGuide.h"
#include "scene/hud/ChatTicker.h"
#include "scene/hud/HudButton.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVDelayNotification.h"
#include "scene/hud/ZVPlaceholderMenu.h"
#include "scene/hud/ZV_UITipGuide.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int touchPriority = -1;  // after its own buttons
constexpr int popupTouched = 0;    // the other buttons have their item as tag

constexpr float outSeconds = 0.4f, backgroundSeconds = 0.25f, inSeconds = 0.3f;
constexpr float turnSeconds = 0.15f, turnedAngle = 45;

constexpr int sparkOrder = 1000, sparkCount = 50;
constexpr float sparkLife = 1, sparkWaitSeconds = 0.5f, flightSeconds = 0.3f, glowSeconds = 2, lingerSeconds = 8;
constexpr float growSeconds = 0.5f, fadeSeconds = 0.5f, layoutInterval = 0.1f;

// In place of what the node was doing.
void runOnly(Node* node, Action* action) {
    node->stopAllActions();
    node->run(action);
}

void slideOut(Node* bar, const Point& to) {
    runOnly(bar, EaseBackOut::create(MoveTo::create(outSeconds, to)));
}

void clipTo(ZVUIBase* host, const Size& size) {
    host->setContentSize(size);
    host->setClippingRegion({{}, size});
    host->setEnableClipping(true);
}

ParticleSystem* makeSpark() {
    ParticleSystem* spark = ParticleSystem::galaxy();
    spark->setCount(sparkCount);
    spark->setLife(sparkLife);
    spark->setTexture(Textures::add(Files::fullPath("fire.png")));
    return spark;
}
}  // namespace

ZVMenuBarSystem::ZVMenuBarSystem() : layoutH_(make<ZVHBoxLayout>()), layoutV_(make<ZVVBoxLayout>()) {
    ZVMenuBarSystem::config();
    setContentSize(getVirtualContentSize());
    setAnchorPoint(bottomLeft);
    setTouchPriority(touchPriority);
    setEnableTouch(true);
    ZVMenuBarSystem::initControls();
    addMenuItem(menuItem::role);
}

ZVMenuBarSystem::~ZVMenuBarSystem() = default;

ZVMenuBarSystem* ZVMenuBarSystem::object() {
    return autoreleased(new ZVMenuBarSystem);
}

void ZVMenuBarSystem::config() {
    ZVUIBase::config();
    setConstants({{"bg_size", 55}, {"host_h_height", 113}, {"x_offset", 8}, {"host_h_y", 6}});
}

void ZVMenuBarSystem::initControls() {
    auto* popup = hudButton(ZVButton::object(), this, popupTouched);
    popup->setFrame("ui_dialog", "menubar_popup_normal.png", "menubar_popup_halo.png");
    const Size screen = getContentSize(), corner = popup->getContentSize();
    const float offset = getFloatConfig("x_offset"), cornerX = screen.width - corner.width / 2;

    bgH_ = picture("ui_dialog", "menubar_bg_h.png");
    fitNode(bgH_, screen.width, getFloatConfig("bg_size"));
    place(bgH_, bottomLeft, 0, -bgH_->getHeight(), this);

    hostH_ = place(ZVUIBase::object(), bottomLeft, 0, getFloatConfig("host_h_y"), this);
    clipTo(hostH_, {screen.width - corner.width + offset, getFloatConfig("host_h_height")});
    barH_ = place(ZVUIBase::object(), bottomLeft, hostH_->getWidth(), 0, hostH_);
    layoutH_->setHostNode(barH_);

    hostV_ = place(ZVUIBase::object(), bottomCenter, cornerX, corner.height - offset, this);
    clipTo(hostV_, {0, screen.height - corner.height - offset});
    barV_ = place(ZVUIBase::object(), topLeft, 0, 0, hostV_);
    layoutV_->setHostNode(barV_);

    popupButton_ = place(popup, center, cornerX, corner.height / 2, this);
    popupIcon_ =
        place(picture("ui_dialog", "menubar_popup_icon.png"), center, corner.width / 2, corner.height / 2, popup);
}

// Items

ZVPlaceholderMenu* ZVMenuBarSystem::buttonOf(e_QNTMenuItemType type) const {
    return static_cast<ZVPlaceholderMenu*>((standsInColumn(type) ? barV_ : barH_)->childByTag(type));
}

void ZVMenuBarSystem::addMenuItem(e_QNTMenuItemType type) {
    if (buttonOf(type) || getOrderIdByType(type) < 0) return;
    if (type == menuItem::dragonball && worldValue(key::show_dragonball_open)) return;  // it is about to fly in
    addBlankMenuItem(type)->showPicture();
    update_pos();
}

ZVPlaceholderMenu* ZVMenuBarSystem::addBlankMenuItem(e_QNTMenuItemType type) {
    auto* button = hudButton(autoreleased(new ZVPlaceholderMenu(type)), this, type);
    ZVLayout* layout = standsInColumn(type) ? static_cast<ZVLayout*>(layoutV_.get()) : layoutH_.get();
    layout->insertWidgetByOrder(button, getOrderIdByType(type));
    update_pos();
    return button;
}

void ZVMenuBarSystem::update_pos(float) {
    barH_->setContentSize(layoutH_->getFinalSize());
    barV_->setContentSize(layoutV_->getFinalSize());
    clipTo(hostV_, {barV_->getWidth(), hostV_->getHeight()});
    layoutH_->update();
    layoutV_->update();
    if (!isNewMenuAnimating_) {  // what is out makes room
        if (isExpandedH_) slideOut(barH_, {rowOutX(), 0});
        if (isExpandedV_) slideOut(barV_, {0, columnOutY()});
    } else if (standsInColumn(newMenu_->getTag())) {
        barV_->setY(columnOutY());
    } else {
        barH_->setX(rowOutX());
    }
}

float ZVMenuBarSystem::rowOutX() const {
    return hostH_->getWidth() - barH_->getWidth() - getFloatConfig("x_offset");
}

float ZVMenuBarSystem::columnOutY() const {
    return barV_->getHeight() + getFloatConfig("x_offset");
}

// Out and in

void ZVMenuBarSystem::handlePopup() {
    if (isNewMenuAnimating_)
        stopNewMenuAnimation();
    else if (isExpand())
        collapse();
    else
        expand();
}

void ZVMenuBarSystem::expand() {
    rotatePopup();
    expandH();
    expandV();
}

void ZVMenuBarSystem::collapse() {
    restorePopup();
    collapseH();
    collapseV();
}

void ZVMenuBarSystem::expandH() {
    slideOut(barH_, {rowOutX(), 0});
    runOnly(bgH_, MoveTo::create(backgroundSeconds, {}));
    isExpandedH_ = true;
    refreshNotifyArea();
    ZVGuide::_instance()->systemMenuTouch(true);
}

void ZVMenuBarSystem::expandV() {
    slideOut(barV_, {0, columnOutY()});
    isExpandedV_ = true;
}

void ZVMenuBarSystem::collapseH() {
    runOnly(barH_, MoveTo::create(inSeconds, {hostH_->getWidth(), 0}));
    runOnly(bgH_, MoveTo::create(inSeconds, {0, -bgH_->getHeight()}));
    isExpandedH_ = false;
    refreshNotifyArea();
    ZVGuide::_instance()->systemMenuTouch(false);
}

void ZVMenuBarSystem::collapseV() {
    runOnly(barV_, MoveTo::create(inSeconds, {}));
    isExpandedV_ = false;
}

void ZVMenuBarSystem::rotatePopup() {
    runOnly(popupIcon_, RotateTo::create(turnSeconds, turnedAngle));
}

void ZVMenuBarSystem::restorePopup() {
    runOnly(popupIcon_, RotateTo::create(turnSeconds, 0));
}

// Ticker and notices stand where the row comes out.
void ZVMenuBarSystem::refreshNotifyArea() {
    const UILayer_Main* hud = currentHud();
    if (!hud) return;
    hud->getDelayNotifyArea()->show_icon(!isExpandedH_);
    ChatTicker* ticker = hud->getNotifyArea();
    if (!ticker) return;
    if (isExpandedH_)
        ticker->hide();
    else
        ticker->show();
}

// Touches

// A touch elsewhere puts the menu away, and goes on to the scene.
bool ZVMenuBarSystem::touchBegan(Touch* touch) {
    for (ZVUIBase* part : {barH_, barV_, popupButton_})
        if (ZVEngineExtends::Node_CheckTouch(part, {{}, part->getContentSize()}, touch)) return true;
    if (isNewMenuAnimating_ || isExpand()) handlePopup();
    return false;
}

void ZVMenuBarSystem::ZVOnTouch(Object*, int tag) {
    if (isNewMenuAnimating_) {
        if (tag == function::upgrade && newMenu_->getTag() == tag) ZVGuide::_instance()->upgradeEqGuideDialog();
        stopNewMenuAnimation();
    }
    openMenuItem(tag);
    handlePopup();
}

// A new function flies in

void ZVMenuBarSystem::addMenuWithAnimation(e_QNTMenuItemType type) {
    ZVScene_City* town = townScene();
    if (!town) return;
    if (getOrderIdByType(type) < 0) return ZV_UITipGuide::_instance()->showNext();

    endFlight();  // one at a time
    rotatePopup();
    if (standsInColumn(type))
        expandV();
    else
        expandH();
    newMenu_ = buttonOf(type) ? buttonOf(type) : addBlankMenuItem(type);
    spark_ = makeSpark();
    town->addChild(spark_.get(), sparkOrder);
    spark_->run(Sequence::create({Delay::create(sparkWaitSeconds), weakCall(this, &ZVMenuBarSystem::showMenuBlock)}));
}

void ZVMenuBarSystem::showMenuBlock() {
    isNewMenuAnimating_ = true;
    const bool isVertical = standsInColumn(newMenu_->getTag());
    // A touch may have put the menu away while the spark was waiting.
    if (isVertical && !isExpandedV_) expandV();
    if (!isVertical && !isExpandedH_) expandH();
    (isVertical ? barV_ : barH_)->stopAllActions();
    update_pos();

    newMenu_->showPicture();
    newMenu_->setOpacity(0);
    // The row grows to the left, the column upwards.
    const Size half(newMenu_->getWidth() / 2, newMenu_->getHeight() / 2);
    const Point middle = newMenu_->getPosition() + Point(isVertical ? half.width : -half.width, half.height);
    newMenu_->grow(growSeconds);
    schedule(&ZVMenuBarSystem::update_pos, layoutInterval);
    spark_->run(Sequence::create({MoveTo::create(flightSeconds, newMenu_->getParent()->toWorld(middle)),
                                  weakCall(this, &ZVMenuBarSystem::placeholderFadeIn), Delay::create(glowSeconds),
                                  weakCall(this, &ZVMenuBarSystem::emitterBlock), Delay::create(lingerSeconds),
                                  weakCall(this, &ZVMenuBarSystem::stopNewMenuAnimation)}));
}

void ZVMenuBarSystem::placeholderFadeIn() {
    newMenu_->run(FadeIn::create(fadeSeconds));
}

void ZVMenuBarSystem::emitterBlock() {
    unschedule(&ZVMenuBarSystem::update_pos);
    spark_->setLife(0);
    spark_->setLifeVariance(0);
    if (newMenu_->getTag() == function::upgrade) ZVGuide::_instance()->upgradeEqGuideMenu();
}

void ZVMenuBarSystem::stopNewMenuAnimation() {
    if (!townScene()) return;
    endFlight();
    collapse();
    ZV_UITipGuide::_instance()->showNext();
}

// However far it has come, the button stands there whole.
void ZVMenuBarSystem::endFlight() {
    if (!newMenu_) return;
    isNewMenuAnimating_ = false;
    unschedule(&ZVMenuBarSystem::update_pos);
    std::exchange(newMenu_, nullptr)->showPicture();
    std::exchange(spark_, nullptr)->removeFromParent();
    update_pos();
}

}  // namespace Zelvan
