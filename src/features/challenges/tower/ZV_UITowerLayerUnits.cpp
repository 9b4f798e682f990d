#include "features/challenges/tower/ZV_UITowerLayerUnits.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/text/Label.h"
#include "features/challenges/tower/TowerRules.h"
#include "features/challenges/tower/ZV_UITower.h"
#include "features/challenges/tower/ZV_UITowerUnitsMgr.h"
#include "protocol/Module_Tower.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_towercommon", locked[] = "unit_locked.png", unlocked[] = "unit_unlocked.png";
constexpr int unitTouched = 10, floorsPerScroll = 4, aboveUnits = 127;
constexpr float roleScale = 0.7f, scrollSeconds = 1, turnSeconds = 0.2f;

ZV_UITower* towerPanel() {
    return openPanel<ZV_UITower>(panel::tower);
}

Color3 colourOfFloor(int floor) {
    return floor % 5 == 0 ? yellow : white;
}

// How far up a unit's picture the figure stands.
float footingOf(int floor) {
    return floor == 1 ? 0.75f : floor == tower::turn ? 0.35f : 0.65f;
}

Point standOn(const ZVButton* unit) {
    const float half = unit->getContentSize().width / 2;
    return {unit->getX() != 0 ? unit->getX() - half : half, unit->getY()};
}
}  // namespace

void ZV_UITowerLayerUnits::loadUIFace() {
    const float width = ZV_UITowerUnitsMgr::window.width;
    float y = 0;
    for (int floor = 1; floor <= tower::turn; ++floor) {
        const bool isRight = floor % 2 == 1;
        ZVUIBase* stair = picture(sheet, isRight ? "楼梯从左到右.png" : "楼梯从右到左.png");
        y += place(stair, bottomCenter, width / 2, y, this, floor)->getHeight();
        addUnit(floor, isRight, y);
    }
    setContentSize({width, y + units_.back()->getHeight()});
    addRole();
    resetScrolling();
}

void ZV_UITowerLayerUnits::addUnit(int floor, bool isRight, float y) {
    ZVButton* unit =
        pictureButton(sheet, floor == tower::turn ? "unit_turn.png" : locked, this, unitTouched, box(floor));
    const float side = isRight ? 1 : 0;
    place(unit, {side, footingOf(floor)}, side * ZV_UITowerUnitsMgr::window.width, y, this, floor + 1)->setTag(floor);
    unit->setString(formatText("第%d层", floor), 21);
    Label* name = unit->getString();
    name->setColor(colourOfFloor(floor));
    name->setAnchorPoint(topCenter);
    name->setPosition(unit->getWidth() / 2, 0);
    units_.push_back(unit);
}

void ZV_UITowerLayerUnits::addRole() {
    const std::string file = worldText(key::main_role_plist);
    if (file.empty()) return;
    role_ = ZVRoleHelper::getRole("", file);
    addChild(role_, aboveUnits);
    role_->setScale(role_->getScale() * roleScale);
    role_->setStand(false);
}

void ZV_UITowerLayerUnits::ZVOnTouch(Object*, int tag) {
    if (tag == unitTouched) onTouchUnit();
}

// Whichever unit it was, the challenge is for the floor on which the figure stands.
void ZV_UITowerLayerUnits::onTouchUnit() {
    if (isRoleWalking()) return;
    ZV_UITower::check_tower_level_limit([] {
        if (towerPanel()) towerPanel()->startChallenge();
    });
}

void ZV_UITowerLayerUnits::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::tower::reset_layer) resetScrolling();
    if (tag != reply::tower::get_tower_info_tower) return;
    resetScrolling();
    lockFloors();  // the realm may be another one when the last reply was lost
    const int passed = std::min(numOf(reply, "max_sequence"), tower::turn);
    for (int i = 0; i < passed; ++i) units_[i]->setFrame(sheet, unlocked);
    moveRoleTo(numOf(reply, "cur_sequence") + 1, true);
}

void ZV_UITowerLayerUnits::moveRoleTo(int floor, bool instant) {
    ZVButton* unit = itemAt(units_, floor - 1);
    if (!role_ || !unit) return;
    floor_ = floor;
    checkNextRoll(unit, instant);
    if (floor > 1) units_[floor - 2]->setFrame(sheet, unlocked);
    if (!instant) return role_->setWalk({standOn(unit)}, callClosure([this, unit] { roleMovedCallBack(unit); }));

    // A walk that went on would carry the figure off again.
    role_->stopAllActions();
    role_->setPosition(standOn(unit));
    role_->setStand(floor % 2 == 0);
    role_->prepareForWalkRun();
}

bool ZV_UITowerLayerUnits::isRoleWalking() const {
    return role_ && role_->getIsMainRunning();
}

void ZV_UITowerLayerUnits::resetScrolling() {
    nextScrollFloor_ = floorsPerScroll;
    scrollBaseY_ = 0;
}

void ZV_UITowerLayerUnits::checkNextRoll(const ZVButton* unit, bool instant) {
    if (unit->getTag() < nextScrollFloor_) return;
    nextScrollFloor_ += floorsPerScroll;
    const float base = unit->getY() - unit->getHeight();
    if (towerPanel()) towerPanel()->moveUnitsTo(int(base - scrollBaseY_), instant ? 0 : scrollSeconds);
    scrollBaseY_ = base;
}

void ZV_UITowerLayerUnits::roleMovedCallBack(ZVButton* unit) {
    unit->getString()->setColor(white);
    role_->setStand(unit->getTag() % 2 == 0);
    if (unit->getTag() == tower::turn) {
        setOpacity(0);
        run(FadeIn::create(turnSeconds));
        executeThreadWithAsync(nullptr);
        resetScrolling();
        moveRoleTo(1, true);
        floor_ = 0;
    }
    if (towerPanel()) towerPanel()->startAutoChallenge();
}

void ZV_UITowerLayerUnits::asyncThreadCallBack(Object*) {
    if (towerPanel()) towerPanel()->gotoNext();
    lockFloors();
}

void ZV_UITowerLayerUnits::lockFloors() {
    for (int floor = 2; floor <= tower::floors; ++floor) {
        units_[floor - 1]->setFrame(sheet, locked);
        units_[floor - 1]->getString()->setColor(colourOfFloor(floor));
    }
}

}  // namespace Zelvan
