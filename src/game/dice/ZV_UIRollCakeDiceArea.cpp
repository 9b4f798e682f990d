#include "game/dice/ZV_UIRollCakeDiceArea.h"

#include "UI/Build.h"
#include "UI/controls/SecondTap.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Repeat.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/changes/RotateTo.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/platform/Audio.h"

#include <cmath>

namespace Zelvan {

namespace {
constexpr char diceSheet[] = "ui_rollcake_dice";
constexpr int framesPerFace = 2;
constexpr int kicks = 10;
constexpr float kickSpread = 0.5f;
constexpr float kickSeconds = 0.4f, checkSeconds = 0.3f, uprightSeconds = 0.4f;
constexpr float musicSeconds = 0.5f, flickerSeconds = 0.05f;

// The dice share the ellipse's width, in turn above and below its middle.
Point startOffsetOf(int die, float halfWidth, float halfHeight) {
    const float slice = 2 * halfWidth / diceCount;
    const float x = (float(die) + 0.5f) * slice - halfWidth;
    const float room = halfHeight * std::sqrt(1 - x * x / (halfWidth * halfWidth));
    return {x, float(random01()) * (die % 2 == 0 ? room : -room)};
}
}  // namespace

ZV_UIRollCakeDiceArea::ZV_UIRollCakeDiceArea() {
    ZV_UIRollCakeDiceArea::config();
    setContentSize(getVirtualContentSize());
    ZV_UIRollCakeDiceArea::initControls();
}

ZV_UIRollCakeDiceArea::~ZV_UIRollCakeDiceArea() = default;

ZV_UIRollCakeDiceArea* ZV_UIRollCakeDiceArea::object() {
    return autoreleased(new ZV_UIRollCakeDiceArea);
}

void ZV_UIRollCakeDiceArea::config() {
    ZVUIBase::config();
    setConstants({{"press_y", 100},
                  {"press_w", 519},
                  {"press_h", 413},
                  {"a_def", 143},
                  {"b_def", 78},
                  {"center_y", 264},
                  {"bowl_deep", 324},
                  {"edge_y_off", 6}});
}

void ZV_UIRollCakeDiceArea::initControls() {
    const Size area = getContentSize();
    world_.emplace(area, Point(area.width / 2, area.height / 2 + getFloatConfig("edge_y_off")));
    for (int face = 1; face <= facesPerDie; ++face) {
        frames_.emplace_back(sheetFrame(diceSheet, formatText("骰子最终图片_%d.png", face)));
        frames_.emplace_back(sheetFrame(diceSheet, formatText("骰子中间图片_%d.png", face)));
    }
    for (int die = 0; die < diceCount; ++die) {
        dice_[die] = place(ZVUIBase::object(), center, 0, 0, this);
        showFace(die, die + 1);
    }
    const Size touched(getFloatConfig("press_w"), getFloatConfig("press_h"));
    setTouchArea({{(area.width - touched.width) / 2, getFloatConfig("press_y")}, touched});
    setEnableTouch(true);
}

Point ZV_UIRollCakeDiceArea::center_pt() const {
    return {getContentSize().width / 2, getFloatConfig("center_y")};
}

void ZV_UIRollCakeDiceArea::set_init_pos() {
    for (int die = 0; die < diceCount; ++die) {
        const Point at = center_pt() + startOffsetOf(die, getFloatConfig("a_def"), getFloatConfig("b_def"));
        dice_[die]->setPosition(at);
        world_->put(die, at);
    }
}

// Moving

void ZV_UIRollCakeDiceArea::animate_start() {
    isRolling_ = mode_ == pressed;
    world_->setGravity(true);
    schedule(&ZV_UIRollCakeDiceArea::tick);
}

void ZV_UIRollCakeDiceArea::animate_stop() {
    world_->setGravity(false);
    unschedule(&ZV_UIRollCakeDiceArea::tick);
    mode_ = idle;
}

void ZV_UIRollCakeDiceArea::tick(float seconds) {
    world_->step(seconds);
    for (int die = 0; die < diceCount; ++die) {
        dice_[die]->setPosition(world_->placeOf(die));
        dice_[die]->setRotation(world_->rotationOf(die));
    }
}

// The shake

bool ZV_UIRollCakeDiceArea::touchBegan(Touch* touch) {
    const bool isOnBowl = ZVUIBase::touchBegan(touch) && mayAct();
    if (mayBeTouched_ && !mayBeTouched_()) return false;
    isOnBowl ? pressTimer_.start() : pressTimer_.stop();
    return isOnBowl;
}

void ZV_UIRollCakeDiceArea::touchEnded(Touch*) {
    press(pressTimer_.getInterval());
    pressTimer_.stop();
}

void ZV_UIRollCakeDiceArea::setBlockRoll(CallAction* block) {
    blockRoll_ = block;
}

void ZV_UIRollCakeDiceArea::press(float duration) {
    if (mode_ == pressed || isRolling_) return;
    mode_ = pressed;
    animate_start();  // they may still lie as the last throw has left them
    Sequence* kick =
        Sequence::create({callClosure([this, duration] { random_apply_force(duration); }), Delay::create(kickSeconds)});
    run(Sequence::create({Repeat::create(kick, kicks), callClosure([this] {
                              schedule(&ZV_UIRollCakeDiceArea::check_press_dice_final, checkSeconds);
                          })}));
    startMusic();
}

// A press that took any time at all has the full spread.
void ZV_UIRollCakeDiceArea::random_apply_force(float duration) {
    world_->kick(1 + duration > 1 ? kickSpread : kickSpread * duration);
}

void ZV_UIRollCakeDiceArea::check_press_dice_final(float) {
    if (!all_dice_drop_in_bottom()) return;
    unschedule(&ZV_UIRollCakeDiceArea::check_press_dice_final);
    unschedule(&ZV_UIRollCakeDiceArea::music);
    animate_stop();
    if (const Ref<CallAction> block = blockRoll_) block->execute();
}

// The turns of the last check stand the dice upright.
bool ZV_UIRollCakeDiceArea::all_dice_drop_in_bottom() {
    for (int i = diceCount - 1; i >= 0; --i) {
        ZVUIBase* die = dice_[i];
        die->run(RotateTo::create(uprightSeconds, 0));
        if (die->getY() > getFloatConfig("bowl_deep")) return false;
    }
    return true;
}

void ZV_UIRollCakeDiceArea::startMusic() {
    music();
    schedule(&ZV_UIRollCakeDiceArea::music, musicSeconds);
}

void ZV_UIRollCakeDiceArea::music(float) {
    Audio::playEffect("吉星高照.mp3");
}

// Faces

SpriteFrame* ZV_UIRollCakeDiceArea::animate_cell_frame(int index) const {
    return itemAt(frames_, index).get();
}

SpriteFrame* ZV_UIRollCakeDiceArea::final_cell_frame(int face) const {
    return face >= 1 && face <= facesPerDie ? animate_cell_frame((face - 1) * framesPerFace) : nullptr;
}

void ZV_UIRollCakeDiceArea::showFace(int die, int face) {
    dice_[die]->setTag(face);
    if (SpriteFrame* frame = final_cell_frame(face)) dice_[die]->setDisplayFrame(frame);
}

void ZV_UIRollCakeDiceArea::set_final_state(Dictionary* reply) {
    if (!reply) return;
    const DiceFaces faces = facesOf(reply);
    for (int die = 0; die < diceCount; ++die) showFace(die, faces[die]);
}

void ZV_UIRollCakeDiceArea::animate_nomove_start() {
    for (ZVUIBase* die : dice_) {
        if (die->getTag() == luckyFace) continue;
        CallAction* change = callClosure(
            [this, die] { die->setDisplayFrame(animate_cell_frame(int(double(frames_.size() - 1) * random01()))); });
        die->run(RepeatForever::create(Sequence::create({change, Delay::create(flickerSeconds)})));
    }
    startMusic();
}

void ZV_UIRollCakeDiceArea::animate_nomove_stop() {
    unschedule(&ZV_UIRollCakeDiceArea::music);
    for (ZVUIBase* die : dice_) die->stopAllActions();
}

}  // namespace Zelvan
