#include "UI/panels/ZVUIController.h"

#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/drag/DragGate.h"
#include "UI/drag/ZVDragDropManager.h"
#include "UI/panels/ZVWindows.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/drawing/Draw.h"
#include "engine/input/TextField.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Log.h"
#include "network/ZVGateway.h"
#include "network/ZVStNetwork.h"
#include "protocol/Requests.h"
#include "protocol/TownPlayers.h"

#include <algorithm>
#include <set>
#include <utility>

namespace Zelvan {

namespace {
constexpr float dragPause = 1;  // seconds

ZVUIController* controller = nullptr;
}  // namespace

// Life

ZVUIController* openController() {
    return controller;
}

ZVUIController* ZVUIController::_instance() {
    if (!controller) autoreleased(new ZVUIController);
    return controller;
}

ZVUIController::ZVUIController() {
    controller = this;
    setUIBaseTouchPriority(1);
    setOpacity(0);
    setEnableTouch(true);
    setAnchorPoint({});
    setContentSize(Director::getWindowSize());
    changeTouchPriority(touchBase::controller);
    setUIType(panel::controller);
    if (ZVSceneBase* scene = world()->getSceneByKind(0)) scene->addChild(this, layer::panels);
}

ZVUIController::~ZVUIController() {
    giveUp();
}

// A scene that somebody still holds must not keep its controller in office.
void ZVUIController::onExit() {
    ZVContentPlaneBase::onExit();
    giveUp();
}

void ZVUIController::giveUp() {
    if (controller != this) return;
    controller = nullptr;
    DragGate::isOpen = true;
    setUIBaseTouchPriority(1);
}

void ZVUIController::closeSelf() {
    removeFromParent();
}

void ZVUIController::setUIBaseTouchPriority(int level) {
    level_ = std::max(level, 1);
    ZVUIBase::setUIBaseTouchPriority(level);
    if (ZVDragDropManager::is_running()) ZVDragDropManager::_instance()->updateTouchPriority();
}

// The depth of the stack, unless panels have gone from beneath others: those keep the level they were built at.
int ZVUIController::levelOnTop() const {
    int level = 0;
    for (const auto& open : stack_) level = std::max(level, levels_.at(open.get()));
    return level;
}

// Priorities below the first level are not of panels.
int ZVUIController::touchPriorityIn(const Node* place, int priority) {
    if (!controller || std::abs(priority) < touchBase::levelStep) return priority;
    while (place && place->getParent() != controller) place = place->getParent();
    const auto panel = controller->levels_.find(place);
    if (panel == controller->levels_.end()) return priority;
    const int distance = std::abs(priority) % touchBase::levelStep + panel->second * touchBase::levelStep;
    return priority > 0 ? distance : -distance;
}

bool ZVUIController::touchBegan(Touch*) {
    return current_ != nullptr;
}

IntervalAction* ZVUIController::appearAnimate(UIAnimateTag_) {
    return Delay::create(0);
}

// Opening

ZVContentPlaneBase* ZVUIController::runUIPlane(int type, ZV_DLG_INFO* wanted) {
    const Ref<ZV_DLG_INFO> info(wanted ? wanted : ZV_DLG_INFO::with(nullptr));
    log("runUIPlane:UIType(%d)", type);
    if (type != panel::tipWindows) ZVGateway::forgetLastRequest();
    const auto panel = Ref<ZVContentPlaneBase>::adopt(getUIPlane(type));
    if (!panel) return nullptr;
    levels_[panel.get()] = level_;
    showBackdrop(info.get());
    addChild(panel.get(), 0);
    panel->setVisible(false);
    panel->setDialogInfo(info.get());
    panel->loadUIFace();
    if (stack_.empty()) queue_.emplace_back(appearAnimate(0));
    if (IntervalAction* appear = panel->appearAnimate(info->getAnimateTag())) queue_.emplace_back(appear);
    queue_.emplace_back(callObject(this, &ZVUIController::appeared, panel.get()));
    return panel.get();
}

void ZVUIController::appeared(Object* panel) {
    static_cast<ZVContentPlaneBase*>(panel)->appearDidFinish();
}

// The first one stays for all panels that follow, until all have closed. They may still be on their way out.
void ZVUIController::showBackdrop(ZV_DLG_INFO* info) {
    if (closed_) removeControllerBackground();
    if (backdrop_) return;
    backdrop_ = createBackground(info->getBackgroundPlist(), info->getBackgroundFrame());
    if (!backdrop_) return;
    const Size window = Director::getWindowSize();
    addChild(backdrop_, layer::background);
    backdrop_->setAnchorPoint({0.5f, 0.5f});
    backdrop_->setPosition(window.width / 2, window.height / 2);
    backdrop_->setScale(window.width / backdrop_->getContentSize().width);
}

void ZVUIController::removeControllerBackground() {
    if (backdrop_) std::exchange(backdrop_, nullptr)->removeFromParent();
}

bool ZVUIController::coversWindow() const {
    if (!backdrop_ || !isVisible() || !backdrop_->isVisible() || backdrop_->getOpacity() < 255) return false;
    constexpr float halfPixel = 0.5f;
    const Size window = Director::getWindowSize();
    const Rect covered = backdrop_->nodeToWorld().apply(Rect({}, backdrop_->getContentSize()));
    return covered.minX() < halfPixel && covered.maxX() > window.width - halfPixel && covered.minY() < halfPixel &&
           covered.maxY() > window.height - halfPixel;
}

void ZVUIController::skipScene(bool skip) {
    if (std::exchange(skipsScene_, skip) != skip) Draw::skipWindow(skip);
}

void ZVUIController::visit() {
    skipScene(false);
    ZVContentPlaneBase::visit();
}

void ZVUIController::open(int type, UIAnimateTag_ animateTag, const char* sheet, const char* frame) {
    openWithDLGST(type, ZV_DLG_INFO::getInfo(animateTag, sheet, frame, 0, nullptr));
}

void ZVUIController::pushOpen(int type, ZV_DLG_INFO* info) {
    queue_.clear();
    setUIBaseTouchPriority(levelOnTop() + 1);
    ZVContentPlaneBase* panel = runUIPlane(type, info);
    if (!panel) return setUIBaseTouchPriority(levelOnTop());
    stack_.emplace_back(panel);
    makeCurrent(panel);
}

void ZVUIController::openWithDLGST(int type, ZV_DLG_INFO* info, bool cache) {
    queue_.clear();
    if (!cache) closeHiddenPanels();
    ZVContentPlaneBase* panel = cache ? cachedPanel(type) : nullptr;
    if (panel) {
        panel->setVisible(true);
        appeared(panel);
    } else {
        panel = runUIPlane(type, info);
        if (!panel) return runQueue();  // the hidden ones go all the same
        if (cache) cache_.push_back({type, panel});
    }

    panel->setIsCached(cache);
    if (cache)
        for (const Cached& cached : cache_) cached.panel->setVisible(false);
    const bool leaves = current_ && (current_->getIsCached() ? !cache : info != nullptr);
    if (leaves) closeUIPlane(current_, info ? info->getAnimateTag() : 0);
    if (!stack_.empty()) stack_.pop_back();
    std::erase(stack_, panel);  // a cached one may have lain beneath
    stack_.emplace_back(panel);
    makeCurrent(panel);
}

void ZVUIController::makeCurrent(ZVContentPlaneBase* panel) {
    if (TextField* typed = TextField::getAttached()) typed->detachFromKeyboard();  // which would lie over the panel
    current_ = panel;
    closed_ = false;
    runQueue();
    panel->setVisible(true);
    noteNewSight();
}

void ZVUIController::runQueue() {
    std::vector<IntervalAction*> steps;
    for (const auto& step : queue_) steps.push_back(step.get());
    if (!steps.empty()) run(Sequence::create(steps));
    queue_.clear();
}

// The empty scene opens the panel that it finds in the world.
void ZVUIController::openInSceneEmpty(int type, ZV_DLG_INFO* info) {
    world()->set(box(type), key::_UICtrlOpenImpCls);
    world()->set(info ? info : ZV_DLG_INFO::with(nullptr), key::_UICtrlOpenDlgInfo);
    world()->changeScene(sceneEmpty);
    close(true, 0);
}

void ZVUIController::closeInSceneEmpty() {
    // The realm lets nobody back in who has lost his connection meanwhile. The heartbeat may not have noticed yet, so a
    // dead one is given up here.
    const bool toRealm = isInRealmTown();
    ZVStNetwork* realm = ZVStNetwork::_instance();
    if (toRealm && worldValue(key::st_main_player_id) && !realm->isConnected()) realm->reConnect();
    const bool isLost = toRealm && !worldValue(key::st_main_player_id);
    world()->enterTown(worldNum(isLost ? key::last_city_town_id : key::town_id));
    close(true, 0);
}

// Closing

void ZVUIController::close(bool closeAll, UIAnimateTag_ animateTag) {
    doClose(current_, closeAll, animateTag);
}

void ZVUIController::closeWithUIType(int type, UIAnimateTag_ animateTag) {
    if (ZVContentPlaneBase* panel = getOpenUIDialog(type)) doClose(panel, false, animateTag);
}

void ZVUIController::doClose(ZVContentPlaneBase* panel, bool closeAll, UIAnimateTag_ animateTag) {
    queue_.clear();
    if (panel) {
        noteNewSight();
        closeUIPlane(panel, animateTag);
    }
    std::erase_if(stack_, [=](const auto& open) { return open.get() == panel; });
    // At once: a panel that opens in this frame must not find the others beneath it.
    if (closeAll)
        for (const auto& open : std::exchange(stack_, {})) closeUIPlane(open.get(), animateTag);

    if (stack_.empty() || panel == current_) current_ = stack_.empty() ? nullptr : stack_.back().get();
    closed_ = stack_.empty();
    if (!current_) closeUIPlane(this, animateTag);
    // Another cached one may have hidden it.
    if (current_ && current_->getIsCached()) current_->setVisible(true);
    runQueue();
    setUIBaseTouchPriority(levelOnTop());
}

void ZVUIController::closeUIPlane(ZVContentPlaneBase* panel, UIAnimateTag_ animateTag) {
    IntervalAction* remove = callObject(this, &ZVUIController::doRemovePlaneWhenClose, panel);
    IntervalAction* disappear = panel->disappearAnimate(animateTag);
    queue_.emplace_back(disappear ? Spawn::create({disappear, remove}) : remove);
    std::erase_if(cache_, [=](const Cached& cached) { return cached.panel == panel; });
}

void ZVUIController::doRemovePlaneWhenClose(Object* panel) {
    if (panel == this && current_) return;  // a panel has opened meanwhile
    auto* closed = static_cast<ZVContentPlaneBase*>(panel);
    levels_.erase(closed);
    closed->removeFromParent();
}

void ZVUIController::endClosing() {
    std::set<const Node*> open;
    for (const auto& panel : stack_) open.insert(panel.get());
    for (const Cached& cached : cache_) open.insert(cached.panel.get());
    for (Node* child : getChildren())
        if (levels_.contains(child) && !open.contains(child)) child->removeFromParent();
}

void ZVUIController::purgeAllCachedUI() {
    for (const Cached& cached : std::vector(cache_)) doClose(cached.panel.get(), false, 0);
}

void ZVUIController::removeCachedUI(int type) {
    if (ZVContentPlaneBase* panel = cachedPanel(type)) doClose(panel, false, 0);
}

// All cached ones but the current panel, also those that lie beneath it.
void ZVUIController::closeHiddenPanels() {
    for (const Cached& cached : std::vector(cache_)) {
        if (cached.panel.get() == current_) continue;
        closeUIPlane(cached.panel.get(), 0);
        std::erase(stack_, cached.panel);
    }
}

// Finding panels and handing them replies

ZVContentPlaneBase* ZVUIController::cachedPanel(int type) const {
    const auto found = std::find_if(cache_.begin(), cache_.end(), [=](const Cached& one) { return one.type == type; });
    return found == cache_.end() ? nullptr : found->panel.get();
}

ZVContentPlaneBase* ZVUIController::getOpenUIDialog(int type) const {
    if (type == panel::controller && current_) return current_;
    for (const auto& open : stack_)
        if (open->getUIType() == type || open->getParentUIType() == type) return open.get();
    return cachedPanel(type);
}

ZVContentPlaneBase* ZVUIController::panelAround(const Node* part) const {
    for (; part; part = part->getParent())
        for (const auto& open : stack_)
            if (open.get() == part) return open.get();
    return nullptr;
}

void ZVUIController::asyncProcessDispatchEx(int target, int type, Dictionary* reply, AsyncDataTag_ tag) {
    // The panel may close itself, or everything, over the reply.
    const Ref<ZVUIController> self(this);
    const Ref<ZVContentPlaneBase> panel(closed_ ? cachedPanel(target) : getOpenUIDialog(target));
    if (!panel) return log("ignored pack:Type(%d),tag(%d)", type, tag);
    log("ZVUIController:asyncProcessData:Type(%d),tag(%d)", type, tag);
    panel->noteHeard(tag);
    panel->asyncProcessDispatch(type, reply, tag);
}

void ZVUIController::asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) {
    asyncProcessDispatchEx(type, type, reply, tag);
}

void ZVUIController::asyncProcessDispatchWithDictionary(Dictionary* routes, Dictionary* reply) {
    if (!routes) return;
    const Ref<ZVUIController> self(this);
    for (const std::string& type : routes->keys())
        asyncProcessDispatch(int(String::toInteger(type)), reply, numOf(routes, type));
}

// Drags

void ZVUIController::enableDragDrop3s() {
    if (dragSuspended_) return;
    dragSuspended_ = true;
    DragGate::isOpen = false;
    schedule(&ZVUIController::enableDragDropAction, dragPause);
}

void ZVUIController::enableDragDropAction(float) {
    unschedule(&ZVUIController::enableDragDropAction);
    DragGate::isOpen = true;
    dragSuspended_ = false;
}

}  // namespace Zelvan
