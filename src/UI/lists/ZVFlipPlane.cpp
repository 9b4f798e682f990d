#include "UI/lists/ZVFlipPlane.h"

#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/drag/DragGate.h"
#include "UI/panels/ZVUIController.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/input/Touch.h"
#include "engine/platform/Log.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Zelvan {

namespace {
constexpr float slideSeconds = 0.1f;
constexpr float restSeconds = 0.25f, restDistance = 10;

ZVUIBase* addHolder(Node* parent) {
    ZVUIBase* holder = ZVUIBase::object();
    holder->setAnchorPoint({});
    parent->addChild(holder);
    return holder;
}
}  // namespace

ZVFlipPlane::ZVFlipPlane() : view_(addHolder(this)), strip_(addHolder(view_)) {
    ZVFlipPlane::config();
    margin_ = getFloatConfig("margin");
    setSwallowsTouches(false);
    setEnableTouch(true);
}

ZVFlipPlane::~ZVFlipPlane() = default;

ZVFlipPlane* ZVFlipPlane::object() {
    return autoreleased(new ZVFlipPlane);
}

void ZVFlipPlane::config() {
    ZVContentPlaneBase::config();
    setConstants({{"margin", 20}});
}

// The view

void ZVFlipPlane::setFlipV(bool vertical) {
    vertical_ = vertical;
    stretchStrip();
}

void ZVFlipPlane::setFlipMargin(float margin) {
    margin_ = std::floor(margin);
}

void ZVFlipPlane::setContentSize(const Size& size) {
    ZVContentPlaneBase::setContentSize(size);
    setClippingRect(Rect({}, size));
    stretchStrip();
}

void ZVFlipPlane::stretchStrip() {
    setStripLength(total_ ? along(strip_->getContentSize()) : 0);
}

void ZVFlipPlane::setClippingRect(const Rect& rect) {
    view_->setContentSize(rect.size);
    view_->setClippingRegion(rect);
    view_->setEnableClipping(true);
}

// Across the pages the strip is as wide as the plane.
void ZVFlipPlane::setStripLength(float length) {
    const Size plane = getContentSize();
    strip_->setContentSize(vertical_ ? Size(plane.width, length) : Size(length, plane.height));
}

// Adding and removing pages

// Its touches belong to the plane's panel, even when another one lies on top just now.
ZVContentPlaneBase* ZVFlipPlane::buildPage(int type) const {
    ZVContentPlaneBase* page = ZVUIController::getUIPlane(type);
    if (page) page->loadUIFace();
    return page;
}

ZVContentPlaneBase* ZVFlipPlane::addContentTemplate(int type) {
    const auto page = Ref<ZVContentPlaneBase>::adopt(total_ < mostPages ? buildPage(type) : nullptr);
    if (!page) return nullptr;
    const Size size = page->getContentSize();
    const Size face = size.width > 0 && size.height > 0 ? size : getContentSize();  // a plain page fills the view
    const float offset = total_ ? along(strip_->getContentSize()) : 0;
    const float room = view_->getContentSize().height - face.height;
    page->setAnchorPoint({});
    if (vertical_ && !total_ && room > 0) page->setY(room - margin_);  // on top of the view
    page->setPosition(moved(page->getPosition(), vertical_ ? -offset : offset));
    page->setTag(total_++);
    strip_->addChild(page.get());
    page->setContentSize({std::floor(face.width), std::floor(face.height)});
    setStripLength(along(page->getContentSize()) + offset + margin_);
    if (!current_) current_ = page.get();
    return page.get();
}

void ZVFlipPlane::setContentTemplate(int type, int count) {
    while (count-- > 0 && addContentTemplate(type)) {
    }
}

ZVContentPlaneBase* ZVFlipPlane::getTemplateByFlipNumber(int index) const {
    return static_cast<ZVContentPlaneBase*>(strip_->childByTag(index));
}

void ZVFlipPlane::removeContentTemplate(int index) {
    const Ref<ZVContentPlaneBase> page(getTemplateByFlipNumber(index));
    if (!page) return;
    const float length = along(page->getContentSize()) + margin_, closing = vertical_ ? length : -length;
    page->removeFromParent();
    --total_;
    for (Node* later : strip_->getChildren()) {
        if (later->getTag() < index) continue;
        later->setTag(later->getTag() - 1);
        later->setPosition(moved(later->getPosition(), closing));
    }
    setStripLength(along(strip_->getContentSize()) - length);

    // A later page that is on show moves up without the player noticing; the last one gives way to the one before.
    if (index < number_) strip_->setPosition(moved(strip_->getPosition(), -closing));
    if (number_ > 0 && (index < number_ || number_ == total_)) slideTo(--number_);
    if (page != current_) return;
    noteNewSight();  // under the finger that has emptied it lies another page
    current_ = getTemplateByFlipNumber(number_);
    if (current_) flipNotify();
}

void ZVFlipPlane::removeAllContentTemplate() {
    strip_->removeAllChildren();
    strip_->stopAllActions();
    strip_->setPosition({});
    setStripLength(0);
    total_ = number_ = 0;
    current_ = nullptr;
}

// Turning pages

void ZVFlipPlane::bindFlipEvent(CallAction* event) {
    event_ = event;
}

void ZVFlipPlane::removeFlipEvent() {
    event_ = nullptr;
}

void ZVFlipPlane::flipNotify(CallAction* event) {
    if (event) event_ = event;
    if (const Ref<CallAction> bound = event_) return bound->execute();
    log("ZVFlipPlane: ERROR, flip_callback not binded!");
}

void ZVFlipPlane::turnTo(int index) {
    number_ = index;
    current_ = getTemplateByFlipNumber(index);
    flipNotify();
}

void ZVFlipPlane::playFlip(int index) {
    const Ref<ZVFlipPlane> self(this);  // the owner may rebuild everything
    pulled_ = 0;                        // also when an answer turns the page beneath the finger
    const int target = std::clamp(index, 0, std::max(total_ - 1, 0));
    if (target != number_) turnTo(target);
    slideTo(number_);
}

void ZVFlipPlane::slideTo(int index) {
    strip_->stopAllActions();
    strip_->run(MoveTo::create(slideSeconds, moved({}, stripPlace(index))));
}

// Where the strip shows the page. A column shows the last one's bottom and the others' top, both a margin away from the
// view's edge.
float ZVFlipPlane::stripPlace(int index) const {
    const ZVContentPlaneBase* page = getTemplateByFlipNumber(index);
    if (!page || index == 0) return 0;
    const float top = view_->getContentSize().height - page->getContentSize().height - margin_;
    const float edge = !vertical_ ? 0 : index == total_ - 1 ? margin_ : top;
    return edge - along(page->getPosition());
}

void ZVFlipPlane::asyncProcessDispatch(int /*type*/, Dictionary* reply, AsyncDataTag_ tag) {
    if (const Ref<ZVContentPlaneBase> page = current_) page->asyncProcessData(reply, tag);
}

// Touches

bool ZVFlipPlane::touchBegan(Touch* touch) {
    if (!ZVContentPlaneBase::touchBegan(touch)) return false;
    touched_ = true;
    dragging_ = false;
    peeked_ = -1;
    restTimer_.restart();
    pulled_ = 0;
    DragGate::isOpen = false;
    return true;
}

void ZVFlipPlane::touchMoved(Touch* touch) {
    const float still = restDistance * std::max(uiScale(), 1.0f);
    const bool isResting = restTimer_.getInterval() >= restSeconds && std::abs(pulled_) <= still;
    dragging_ = !isResting;
    if (isResting) {
        DragGate::isOpen = true;
        return;
    }
    restTimer_.restart();
    strip_->stopAllActions();
    // In the plane's own space, so that the pages stay under the finger in a scaled panel.
    const float way = along(toLocal(touch->location()) - toLocal(touch->previousLocation()));
    strip_->setPosition(moved(strip_->getPosition(), way));
    pulled_ += way;
    const int page = neighbour(pulled_);
    if (peekEvent_ && page != std::exchange(peeked_, page) && getTemplateByFlipNumber(page)) peekEvent_(page);
}

void ZVFlipPlane::touchEnded(Touch*) {
    endTouch();
    const int page = dragging_ ? swipedPage() : number_;
    dragging_ = false;
    playFlip(page);
}

void ZVFlipPlane::touchCancelled(Touch*) {
    endTouch();
    dragging_ = false;
    playFlip(number_);
}

// What shut the gate opens it, also when the plane goes away under the finger.
void ZVFlipPlane::endTouch() {
    if (touched_) DragGate::isOpen = true;
    touched_ = false;
}

void ZVFlipPlane::onExit() {
    endTouch();
    ZVContentPlaneBase::onExit();
}

// The page that comes into view when the strip has moved this way.
int ZVFlipPlane::neighbour(float way) const {
    return number_ + ((way > 0) == vertical_ ? 1 : -1);
}

// The page that a swipe leads to: the next one when it went over a third of the present one.
int ZVFlipPlane::swipedPage() const {
    const float length = along((current_ ? static_cast<ZVUIBase*>(current_) : view_)->getContentSize());
    return std::abs(pulled_) < length / 3 ? number_ : neighbour(pulled_);
}

}  // namespace Zelvan
