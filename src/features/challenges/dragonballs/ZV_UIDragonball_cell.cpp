#include "features/challenges/dragonballs/ZV_UIDragonball_cell.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/DragonballRules.h"
#include "scene/Effects.h"

namespace Zelvan {

using namespace dragonballs;

namespace {
constexpr int unlockTouched = 10;
}

ZV_UIDragonball_cell::ZV_UIDragonball_cell() {
    ZV_UIDragonball_cell::config();
    const Size size(getFloatConfig("width"), getFloatConfig("height"));
    setContentSize(size);
    icon_ = place(ZVUIBase::object(), center, size.width / 2, size.height / 2, this);
    cellButton_ = place(blankButton(size, this, cellTouched), center, size.width / 2, size.height / 2, this);
    nameText_ = place(ZV_UITextSprite::object(), {0.5f, 0.1f}, size.width / 2, 0, this);
    nameText_->setAlignment(ZV_UITextSprite::centre);

    // Made now, while its panel's level of touches is the current one.
    unlockButton_ =
        place(pictureButton("ui_super_natural", "神通_解封_正常.png", "神通_解封_高亮.png", this, unlockTouched),
              topRight, size.width, size.height, this);
    growTouchArea(unlockButton_, 1.5f);
    unlockButton_->changeTouchPriority(touchBase::button - 1);
    unlockButton_->setSwallowsTouches(true);
    show_unlock(false);
}

ZV_UIDragonball_cell* ZV_UIDragonball_cell::object() {
    return autoreleased(new ZV_UIDragonball_cell);
}

ZV_UIDragonball_cell* ZV_UIDragonball_cell::likeness() const {
    ZV_UIDragonball_cell* copy = object();
    copy->update_cell_with_info(ball());
    copy->cellButton_->setEnableTouch(false);
    copy->unlockButton_->setEnableTouch(false);
    return copy;
}

void ZV_UIDragonball_cell::config() {
    ZVUIBase::config();
    setConstants({{"width", 100}, {"height", 100}});
}

Dictionary* ZV_UIDragonball_cell::ball() const {
    return dictOf(get("info"));
}

void ZV_UIDragonball_cell::update_cell_with_info(Dictionary* ball) {
    const Ref<Dictionary> held(ball);
    setVisible(true);
    del("info");
    nameText_->removeAllText();
    icon_->stopAllActions();
    icon_->setDisplayFrame(nullptr);
    show_unlock(ball && needsUnlocking(ball));
    if (ball) {
        set(ball, "info");
        Dictionary* kind = kindOfBall(ball);
        if (kind) playLoop(icon_, animationOf(kind));
        nameText_->addText(textOf(kind, "name"), colourOfKind(kind));
        if (const int level = numOf(ball, "level")) nameText_->addText(formatText("\nLv.%d", level));
    }
    nameText_->generate();
}

void ZV_UIDragonball_cell::show_unlock(bool visible) {
    unlockButton_->setVisible(visible);
}

void ZV_UIDragonball_cell::bindOnTouchWithTarget(ZVTouchSelector* panel, int index) {
    cellButton_->bindOnTouchWithTarget(panel, box(index), cellTouched);
}

void ZV_UIDragonball_cell::bindDBOnTouchWithTarget(ZVTouchSelector* panel, int index) {
    cellButton_->bindDBOnTouchWithTarget(panel, box(index));
}

void ZV_UIDragonball_cell::showCard() {
    if (!ball()) return;
    const Point at = getParent()->toWorld(getPosition()) * (1 / uiScale());
    pushPanel(panel::dragonballCard,
              ZV_DLG_INFO::with(record({{"posX", box(at.x)}, {"posY", box(at.y)}, {"info", ball()}})));
}

void ZV_UIDragonball_cell::ZVOnTouch(Object*, int tag) {
    if (tag == unlockTouched) event_unlock();
}

void ZV_UIDragonball_cell::event_unlock() {
    if (ball()) pushPanel(panel::dragonballUnlockplane, ZV_DLG_INFO::with(record({{"info", ball()}})));
}

}  // namespace Zelvan
