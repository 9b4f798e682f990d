#include "UI/controls/ZVButton.h"

#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/WaitingSign.h"
#include "UI/panels/ZVUIController.h"
#include "UI/widgets/SheetFrame.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Audio.h"
#include "engine/platform/Clock.h"
#include "engine/text/Label.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float doubleTapSeconds = 0.3f, longTouchSeconds = 0.5f, restSeconds = 0.1f;
constexpr float farStep = 6, scrolled = 20;  // on a screen of the design's height
constexpr char tapSound[] = "按钮音效.mp3";
constexpr long long fewFrames = 6;  // until a list filled anew is back
enum LookTag { normalTag = 1, selectedTag = 2 };

struct Act {
    ZVButton* control = nullptr;
    std::function<void()> work;
} present;
const ZVButton* lastTouched = nullptr;  // only to compare: it may be gone

// A finger trembles by more points on a finer screen.
bool isFar(const Point& way, float limit) {
    return way.length() > limit * std::max(uiScale(), 1.0f);
}
}  // namespace

ZVButton::ZVButton() {
    setSwallowsTouches(false);
    changeTouchPriority(touchBase::button);
    setEnableTouch(true);
}

ZVButton* ZVButton::object() {
    return autoreleased(new ZVButton);
}

// Looks

void ZVButton::setFrame(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame) {
    SpriteFrame* normal = sheetFrame(sheet, normalFrame);
    if (!normal) return;
    SpriteFrame* selected = sheetFrame(sheet, selectedFrame);
    clear();
    normalSprite_ = addLook(normal, normalTag);
    selectedSprite_ = addLook(selected ? selected : normal, selectedTag);
    selectedSprite_->setVisible(false);
    setContentSize(normalSprite_->getContentSize());
    setTouchSize(getContentSize());
}

// A widget, since only those turn grey with their parent.
Sprite* ZVButton::addLook(SpriteFrame* frame, int tag) {
    ZVUIBase* look = ZVUIBase::createWithSpriteFrame(frame);
    look->setAnchorPoint({});
    look->setGrayscale(getGrayscale());
    addChild(look, layer::background, tag);
    return look;
}

void ZVButton::clear() {
    for (Sprite** look : {&normalSprite_, &selectedSprite_})
        if (*look) std::exchange(*look, nullptr)->removeFromParent();
}

void ZVButton::setString(const std::string& text, float fontSize) {
    if (!label_) {
        label_ = Label::create(text, "Courier New", fontSize);
        addChild(label_);
    }
    const std::string before = label_->getString();
    if (isRunning() && !before.empty() && before != text) standsForNew();  // the next tap does something else
    label_->setFontSize(fontSize);
    label_->setString(text);
    label_->setPosition(getContentSize().width / 2, getContentSize().height / 2);
}

void ZVButton::switchState() {
    if (!normalSprite_ || !selectedSprite_) return;
    normal_ = !normal_;
    normalSprite_->setVisible(normal_);
    selectedSprite_->setVisible(!normal_);
}

void ZVButton::setTouchScale(float heightFactor, float widthFactor) {
    const Size content = getContentSize();
    const Size area(content.width * widthFactor, content.height * heightFactor);
    setTouchArea({Point(content.width - area.width, content.height - area.height) * 0.5f, area});
}

// Who is told

void ZVButton::bind(Event event, Object* data) {
    bound_[event] = true;
    data_[event] = data;
}

void ZVButton::bindOnTouchWithTarget(ZVTouchSelector* target, Object* data) {
    if (!target) return;
    targets_[tap] = target;
    bind(tap, data);
}

void ZVButton::bindOnTouchWithTarget(ZVTouchSelector* target, Object* data, int tag) {
    if (!target) return;
    setTouchTag(tag);
    bindOnTouchWithTarget(target, data);
}

void ZVButton::bindOnTouchWithTargetEx(Object* target, Object* object, Call1 member) {
    memberTarget_ = target;
    memberObject_ = object;
    member_ = member;
}

void ZVButton::bindDBOnTouchWithTarget(ZVTouchSelector* target, Object* data) {
    if (!target) return;
    targets_[doubleTap] = target;
    bind(doubleTap, data);
}

void ZVButton::bindLongTouchWithTarget(ZVTouchSelector* target, Object* data) {
    targets_[longTap] = target;
    bind(longTap, data);
}

void ZVButton::removeData() {
    for (auto& data : data_) data = nullptr;
    if (getEnableTouch()) TouchDispatcher::remove(this);
    ZVUIBase::config();
}

WeakSelector ZVButton::receiverOf(Event event) const {
    return targets_[event].isBound() ? targets_[event] : dynamic_cast<ZVTouchSelector*>(getParent());
}

void ZVButton::report(Event event, WeakSelector::Event call) {
    act([=, this, data = data_[event]] { receiverOf(event).tell(call, data.get(), touchTag_); });
}

// Resting

ZVButton* ZVButton::acting() {
    return present.control;
}

void ZVButton::act(const std::function<void()>& work) {
    const Ref<ZVButton> self(this);
    const Act before = std::exchange(present, {this, work});
    if (!before.control) lastTouched = this;
    work();
    present = before;
}

// A deed that no question came before: however soon its answer comes, a double tap does it once.
void ZVButton::actAtOnce(const std::function<void()>& work) {
    act(work);
    if (awaits_ && !putOff_ && !takesQuickTaps_) deedTimer_.restart();
}

void ZVButton::restWhile(std::function<bool()> isAwaiting) {
    awaits_ = std::move(isAwaiting);
}

void ZVButton::putOffWhile(std::function<bool()> isAwaiting) {
    ZVButton* control = present.control;
    if (!control) return;
    control->restWhile(std::move(isAwaiting));
    control->putOff_ = present.work;
    control->schedule(&ZVButton::beginAnew);
}

void ZVButton::beginAnew(float) {
    if (isAwaiting()) return;
    unschedule(&ZVButton::beginAnew);
    const std::function<void()> work = std::exchange(putOff_, nullptr);
    const bool isInFront = windowAround(this) == findPanel(panel::controller);
    const bool isSoon = holdTimer_.getInterval() < patience;
    if (isInFront && isSoon && lastTouched == this && isVisible() && !isResting()) actAtOnce(work);
}

void ZVButton::standsForNew(bool isSeenAtOnce) {
    seenFrom_ = Clock::microseconds() + (isSeenAtOnce ? 0 : glance);
    spring();  // a finger that lies on it has touched what it stood for before
}

void ZVButton::standsFor(int what) {
    const int before = std::exchange(standsFor_, what);
    if (before != what) standsForNew(before == 0);
}

bool ZVButton::isAwaiting() {
    if (awaits_ && !awaits_()) awaits_ = nullptr;
    return awaits_ != nullptr;
}

bool ZVButton::isResting() {
    return isAwaiting() || deedTimer_.getInterval() < doubleTapSeconds;
}

// Touches. What a report calls may take the button away; whoever runs these steps holds it until they are done.

bool ZVButton::isHit(Touch* touch) {
    touchedAt_ = touch->location();
    stoodAt_ = toWorld(Point());
    if (!ZVUIBase::touchBegan(touch) || isResting()) return false;
    const NextTap next = takesQuickTaps_ ? NextTap::more : closes_ ? NextTap::closing : NextTap::any;
    return isMeantFor(seenFrom_, bound_[doubleTap] ? NextTap::second : next, touchTag_) &&
           !(isUnread() && needsReading());
}

bool ZVButton::needsReading() const {
    const ZVContentPlaneBase* window = windowAround(this);
    return needsReading_ || (window && window->getUIType() == panel::tipWindows);
}

// By a quick step, or slowly together with the list in which the button stands.
bool ZVButton::leavesTap(Touch* touch) const {
    const Point finger = touch->location();
    return isFar(finger - touch->previousLocation(), farStep) ||
           (isFar(finger - touchedAt_, scrolled) && isFar(toWorld(Point()) - stoodAt_, scrolled));
}

// A finger bounces: what begins at once after a release is no touch.
bool ZVButton::justReleased() {
    const float since = releaseTimer_.getInterval();
    return since != 0 && since <= restSeconds;
}

bool ZVButton::isSecondTap() {
    const float since = releaseTimer_.getInterval();
    return bound_[doubleTap] && since > 0 && since < doubleTapSeconds;
}

void ZVButton::visit() {
    const long long frame = Director::frameNumber();
    if (isVisible() && frame - std::exchange(lastSeen_, frame) > fewFrames)  // parents also visit the hidden
        seenFrom_ = std::max(seenFrom_, Clock::microseconds());
    WaitingSign::update(this, waitingSign_, isAwaiting());
    ZVUIBase::visit();
}

bool ZVButton::touchBegan(Touch* touch) {
    holdTimer_.start();
    if (!isHit(touch))  // while it rests, what it covers isn't meant either
        return moved_ = isResting() && getSwallowsTouches() && !bound_[doubleTap] && ZVUIBase::touchBegan(touch);
    if (bound_[doubleTap]) {
        ZVUIController* controller = openController();
        if (isSecondTap() && controller) controller->enableDragDrop3s();
    } else {
        if (justReleased()) return false;
        spring();  // whoever took the touches away in the middle of the last one left the button pressed
        switchState();
        pressed_ = true;
        if (bound_[begin]) report(begin, &ZVTouchSelector::ZVOnBegin);
    }
    repeated_ = moved_ = false;
    if (continuousInterval_ != 0) schedule(&ZVButton::update_continuous_interval, continuousInterval_);
    return true;
}

void ZVButton::touchMoved(Touch* touch) {
    if (!leavesTap(touch)) return;
    if (!moved_) onTouchBeginCancel();
    moved_ = true;
}

void ZVButton::touchCancelled(Touch*) {
    onTouchBeginCancel();
}

void ZVButton::onTouchBeginCancel() {
    repeated_ = moved_ = false;
    unschedule(&ZVButton::update_continuous_interval);
    spring();
    receiverOf(begin).tell(&ZVTouchSelector::ZVOnCancel, data_[begin].get(), touchTag_);  // nothing has acted
}

// Back to the look that it had before the finger came.
void ZVButton::spring() {
    if (std::exchange(pressed_, false)) switchState();
}

void ZVButton::touchEnded(Touch* touch) {
    const bool isSwipe = bound_[doubleTap] && moved_ && isFar(touch->location() - touchedAt_, scrolled);
    const bool isLong = bound_[longTap] && !moved_ && holdTimer_.getInterval() > longTouchSeconds;
    if (isLong || repeated_ || !isVisible()) spring();  // a tap does that itself; what is gone can't be meant
    if (bound_[doubleTap] && !isSwipe)
        endDoubleTap();
    else if (isLong)
        report(longTap, &ZVTouchSelector::ZVOnLongTouch);
    else if (pressed_ && !moved_ && !repeated_)  // of two fingers one counts
        executeOnTouch(0);
    isSwipe ? releaseTimer_.stop() : releaseTimer_.restart();  // no half of a double tap
    moved_ = repeated_ = false;
    unschedule(&ZVButton::update_continuous_interval);
}

void ZVButton::endDoubleTap() {
    if (!isSecondTap()) {
        if (!moved_) scheduleOnce(&ZVButton::executeOnTouch, doubleTapSeconds);
        return;
    }
    unschedule(&ZVButton::executeOnTouch);
    const float since = doubleTapTimer_.getInterval();
    doubleTapTimer_.restart();
    if (since == 0 || since > restSeconds) report(doubleTap, &ZVTouchSelector::ZVOnDbTouch);
}

void ZVButton::executeOnTouch(float) {
    const Ref<Object> target = memberTarget_.lock(), object = memberObject_;
    if (target) act([=, member = member_] { member(target.get(), object.get()); });
    if (!repeated_) {
        pressed_ = false;
        switchState();
    }
    const WeakSelector receiver = receiverOf(tap);
    if (!bound_[tap] || !receiver.isBound()) return;
    Audio::playEffect(tapSound);
    actAtOnce([=, data = data_[tap], tag = touchTag_] { receiver.tell(&ZVTouchSelector::ZVOnTouch, data.get(), tag); });
}

void ZVButton::update_continuous_interval(float) {
    repeated_ = true;
    executeOnTouch(0);
}

}  // namespace Zelvan
