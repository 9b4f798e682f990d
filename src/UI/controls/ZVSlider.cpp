#include "UI/controls/ZVSlider.h"

#include "UI/Layers.h"
#include "core/Values.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/actions/CallAction.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Textures.h"
#include "engine/input/Touch.h"
#include "engine/nodes/BarTimer.h"

namespace Zelvan {

namespace {
ZVContentPlaneBase* addPicture(Node* parent, const char* file) {
    ZVContentPlaneBase* picture = ZVContentPlaneBase::object();
    picture->setDisplayFrame(SpriteFrame::create(Textures::add(file)));
    parent->addChild(picture);
    return picture;
}
}  // namespace

ZVSlider::ZVSlider() {
    ZVContentPlaneBase* track = addPicture(this, "拖动条底.png");
    setContentSize(Size(track->getContentSize()));
    const Point middle(getContentSize().width / 2, getContentSize().height / 2);
    track->setPosition(middle);
    fill_ = BarTimer::create(Sprite::createWithFile("拖动条.png"));
    fill_->setPosition(middle);
    addChild(fill_);
    thumb_ = addPicture(this, "选中.png");

    changeTouchPriority(touchBase::button);
    setEnableTouch(true);
    setPercentage(1);
}

ZVSlider::~ZVSlider() = default;

ZVSlider* ZVSlider::object() {
    return autoreleased(new ZVSlider);
}

float ZVSlider::getPercentage() const {
    return fill_->getPercentage() / 100;
}

void ZVSlider::setPercentage(float value) {
    fill_->setPercentage(value * 100);
    const float thumb = thumb_->getContentSize().width;
    thumb_->setPosition(thumb / 2 + (getContentSize().width - thumb) * value, getContentSize().height / 2);
}

void ZVSlider::bindSliderAction(CallAction* action) {
    if (action) action_ = action;
}

void ZVSlider::removeBlock() {
    action_ = nullptr;
}

bool ZVSlider::touchBegan(Touch* touch) {
    dragging_ = ZVContentPlaneBase::touchBegan(touch);
    return dragging_;
}

void ZVSlider::touchMoved(Touch* touch) {
    if (!dragging_) return;
    const Rect& area = getTouchArea();
    const float width = area.size.width * ZVEngineExtends::Node_ScaleOnScreenX(this);
    setPercentage(shareOf(touch->location().x - toWorld(area.origin).x, width));
    if (const Ref<CallAction> action = action_) action->execute();
}

void ZVSlider::touchEnded(Touch*) {
    dragging_ = false;
}

void ZVSlider::touchCancelled(Touch*) {
    dragging_ = false;
}

}  // namespace Zelvan
