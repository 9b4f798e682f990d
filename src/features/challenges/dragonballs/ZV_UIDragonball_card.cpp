#include "features/challenges/dragonballs/ZV_UIDragonball_card.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UINumber.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/text/Label.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/DragonballRules.h"
#include "features/challenges/dragonballs/ZV_UIDragonball.h"
#include "scene/figures/ZVRoleHelper.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

using namespace dragonballs;

namespace {
constexpr float growSeconds = 1, flightSeconds = 0.6f, landedScale = 0.1f;
constexpr float pictureScale = 2, effectSize = 12.6f, effectHeight = 100;
constexpr Color3 ink(0, 0, 0);

ZV_UIDragonball* altar() {
    return openPanel<ZV_UIDragonball>(panel::dragonball);
}
}  // namespace

ZV_UIDragonball_card::ZV_UIDragonball_card() {
    setSwallowsTouches(false);
    setEnableTouch(true);
}

void ZV_UIDragonball_card::config() {
    ZVContentPlaneBase::config();
    setConstants(
        {{"lvl_x", 32}, {"lvl_y", 18}, {"effect_y", 68}, {"effect_width", 150}, {"name_x", 10}, {"name_y", 20}});
}

void ZV_UIDragonball_card::setDialogInfo(ZV_DLG_INFO* info) {
    data_ = info ? info->getAppendData() : nullptr;
}

void ZV_UIDragonball_card::loadUIFace() {
    Object* ball = memberOf(data_.get(), "info");
    addPictures(ball);
    addTexts(ball);
    const bool grows = boolOf(data_.get(), "appear_ani");
    setAnchorPoint(grows ? center : bottomLeft);
    scalePanel(this);
    fixedPosition(Point(numOf<float>(data_.get(), "posX"), numOf<float>(data_.get(), "posY")) * uiScale());
    if (grows) show_appear_ani();
}

void ZV_UIDragonball_card::addPictures(Object* ball) {
    Dictionary* kind = kindOfBall(ball);
    if (!kind) return;
    ZVUIBase* background =
        setBackground("ui_pearl_card_bg", formatText("pearl_card_bg%d.png", numOf(kind, "quality_id")));
    const Size face = getContentSize();
    const Animation* animation = ZVRoleHelper::_instance()->createAnimationWithPlistNew(animationOf(kind));
    if (ZVUIBase* still = ZVUIBase::createWithSpriteFrame(animation ? animation->lastFrame() : nullptr))
        place(still, topCenter, face.width / 2, face.height, this,
              background ? background->getZOrder() : layer::background)
            ->setScale(pictureScale);
    place(picture("ui_pearl_card", formatText("pearl_card_name%d.png", numOf(ball, "dragonball_id"))), topCenter,
          face.width / 2 + getFloatConfig("name_x"), face.height - getFloatConfig("name_y"), this);
}

void ZV_UIDragonball_card::addTexts(Object* ball) {
    const Size face = getContentSize();
    const CardTexts texts = cardTextsOf(ball);
    ZV_UINumber* level =
        place(ZV_UINumber::object(), topCenter, getFloatConfig("lvl_x"), face.height - getFloatConfig("lvl_y"), this);
    level->useStTimeRes();
    level->setNumber(texts.level);
    place(label(texts.experience), center, face.width / 2, 0.34f * face.height, this);
    place(label(texts.effect, effectSize, ink), topCenter, face.width / 2, getFloatConfig("effect_y"), this)
        ->setDimensions({getFloatConfig("effect_width"), effectHeight});
}

// Within the screen's right and upper edge, wherever its anchor is.
void ZV_UIDragonball_card::fixedPosition(const Point& wanted) {
    setPosition(wanted);
    const Size design = getVirtualContentSize();
    const Rect card = boundingBox();
    setPosition(wanted - Point(std::max(0.0f, card.maxX() - design.width * uiScale()),
                               std::max(0.0f, card.maxY() - design.height * uiScale())));
}

IntervalAction* ZV_UIDragonball_card::appearAnimate(UIAnimateTag_) {
    return Delay::create(0);
}

void ZV_UIDragonball_card::setAnimating(bool animating) {
    animating_ = animating;
    if (altar()) altar()->setLocked(animating);
}

void ZV_UIDragonball_card::show_appear_ani() {
    setScale(0);
    setAnimating(true);
    if (altar() && !isOnlySold(memberOf(data_.get(), "info"))) altar()->show_shine_ani(true);
    run(Sequence::create({ScaleTo::create(growSeconds, uiScale()), callClosure([this] { setAnimating(false); })}));
}

// One touch is for all cards of an offering, of which only the topmost is sure to get it.
bool ZV_UIDragonball_card::touchBegan(Touch*) {
    if (closed_ || !getParent()) return false;
    for (Node* panel : getParent()->getChildren())
        if (auto* card = dynamic_cast<ZV_UIDragonball_card*>(panel)) card->dismiss();
    return true;
}

void ZV_UIDragonball_card::dismiss() {
    if (animating_ || closed_) return;
    boolOf(data_.get(), "disappear_ani") ? show_disappear_ani() : close();
}

void ZV_UIDragonball_card::show_disappear_ani() {
    setAnimating(true);
    if (altar()) altar()->show_shine_ani(false);
    const Point cell(numOf<float>(data_.get(), "dis_posX"), numOf<float>(data_.get(), "dis_posY"));
    run(Sequence::create(
        {Spawn::create({ScaleTo::create(flightSeconds, landedScale), MoveTo::create(flightSeconds, cell)}),
         callClosure([this] { close(); })}));
}

void ZV_UIDragonball_card::close() {
    ZVUIController* controller = openController();
    if (controller && !std::exchange(closed_, true)) controller->doClose(this, false, 0);
}

// However a won ball's card goes, the altar is free again and shows the ball.
void ZV_UIDragonball_card::onExit() {
    if (boolOf(data_.get(), "disappear_ani") && altar()) {
        setAnimating(false);
        altar()->show_shine_ani(false);
        altar()->show_cells();
    }
    ZVContentPlaneBase::onExit();
}

}  // namespace Zelvan
