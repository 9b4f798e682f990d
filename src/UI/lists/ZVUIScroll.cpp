/*
 * Moves one child node, the area, under a clipped view. Dragging, releasing and move_top pass
 * through move_area, which limits the wanted place by allowed, sets it or glides there, and runs
 * the bound call. Places are those of the area's anchor point, and Span turns them into edges for
 * one axis.
 */
#include "UI/lists/ZVUIScroll.h"

#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/input/Touch.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float glideSeconds = 0.2f, stopSeconds = 0.21f;
constexpr float shortestGlide = 0.1f;

// The area along one axis: `before` is what lies before its anchor point.
struct Span {
    float length, before, view;

    bool fillsView() const { return length >= view; }
    // With length 300, before 150 and view 100, the anchor may stand from -50 to 150. With length
    // 60 and before 30, covering gives 70 for any place.
    float end() const { return view - (length - before); }
    // The nearest place where the area leaves no gap. One that can't ends at the view's end.
    float covering(float place) const { return std::max(std::min(place, before), end()); }
};

Span across(const Node* area, const Size& view) {
    const float length = area->boundingBox().size.width;
    return {length, area->getAnchorPoint().x * length, view.width};
}

Span upwards(const Node* area, const Size& view) {
    const float length = area->boundingBox().size.height;
    return {length, area->getAnchorPoint().y * length, view.height};
}
}  // namespace

ZVUIScroll::ZVUIScroll() {
    setEnableTouch(true);
}

ZVUIScroll::~ZVUIScroll() = default;

ZVUIScroll* ZVUIScroll::object() {
    return autoreleased(new ZVUIScroll);
}

void ZVUIScroll::setContentSize(const Size& size) {
    setEnableClipping(true);
    setClippingRegion(Rect({}, size));
    ZVUIBase::setContentSize(size);
}

void ZVUIScroll::set_area(Node* area) {
    // Keeps the node alive through the removal when the present area is passed in again.
    const Ref<Node> held(area);
    if (area_) area_->removeFromParent();
    area_ = area;
    if (!area) return;
    addChild(area);
    reset_area_pos();
}

void ZVUIScroll::reset_area_pos() {
    if (!area_) return;
    area_->setAnchorPoint({0.5f, 0.5f});
    area_->setPosition(getContentSize().width / 2, getContentSize().height / 2);
}

void ZVUIScroll::move_top() {
    if (area_) move_area({getContentSize().width / 2, upwards(area_, getContentSize()).end()});
}

void ZVUIScroll::bind_pos(Object* target, Call0 member) {
    moved_ = target && member ? weakCall(target, member) : nullptr;
}

Point ZVUIScroll::allowed(Point place) const {
    const Span x = across(area_, getContentSize()), y = upwards(area_, getContentSize());
    // The order sets the priority: a lock overrides the edge rule by keeping the present
    // coordinate, and a barrier overrides both. Callers make sure that there is an area.
    if (lockEdge_) place = {x.covering(place.x), y.covering(place.y)};
    if (lockX_) place.x = area_->getX();
    if (lockY_) place.y = area_->getY();
    // With 150 before the anchor and a barrier of 40, x is at most 110, which puts the left edge
    // at -40.
    if (barrier_.x != 0) place.x = std::min(place.x, x.before - barrier_.x);
    if (barrier_.y != 0) place.y = std::min(place.y, y.before - barrier_.y);
    return place;
}

void ZVUIScroll::move_area(const Point& wanted, float seconds) {
    if (!area_) return;
    const Point place = allowed(wanted);
    // This also cancels an emit_stop still waiting from the last release, since that runs on the
    // area too.
    area_->stopAllActions();
    if (seconds > shortestGlide)
        area_->run(MoveTo::create(seconds, place));
    else
        area_->setPosition(place);
    // Runs at the start of a glide, not at its end. The local reference keeps the call alive if it
    // binds another in its place.
    if (const Ref<CallAction> moved = moved_) moved->execute();
}

bool ZVUIScroll::touchBegan(Touch* touch) {
    return area_ && ZVUIBase::touchBegan(touch);
}

void ZVUIScroll::touchMoved(Touch* touch) {
    if (!area_) return;
    const Point way = toLocal(touch->location()) - toLocal(touch->previousLocation());
    move_area(area_->getPosition() + Point(way.x * speed_.x, way.y * speed_.y));
}

// An area smaller than the view both ways stays where it is from side to side, and goes to the top.
void ZVUIScroll::touchEnded(Touch*) {
    if (!area_) return;
    const Span x = across(area_, getContentSize()), y = upwards(area_, getContentSize());
    const Point place = area_->getPosition();
    // An area 300 wide with a centred anchor in a view of 100 glides from 170 to 150 and from -80
    // to -50, and stays at 20.
    const float sideways = place.x > x.before ? x.before : std::max(place.x, x.end());
    move_area({x.fillsView() || y.fillsView() ? sideways : place.x, y.fillsView() ? y.covering(place.y) : y.end()},
              glideSeconds);
    // The bound call may have taken the area away, so it is tested again. The delay slightly
    // outlasts the glide, and the sequence has to start after move_area, which stops the area's
    // actions.
    if (area_) area_->run(Sequence::create({Delay::create(stopSeconds), weakCall(this, &ZVUIScroll::emit_stop)}));
}

}  // namespace Zelvan
