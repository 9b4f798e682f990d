/*
 * Builds frame animations from sheets and runs them on sprites, once or in a loop. The short form
 * of playOnce packs its seconds into an EffectLook and calls the full form. A one-off effect gets
 * its own sprite, whose last action removes it and then runs the callback.
 */
#include "scene/Effects.h"

#include "UI/Build.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Callbacks.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/nodes/Sprite.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
Animate* effectOf(const std::string& plist, float seconds) {
    return Animate::create(ZVRoleHelper::_instance()->createAnimationWithPlistNew(plist, true), seconds);
}
}  // namespace

float playOnce(Node* parent, const std::string& plist, const Point& at, float seconds, std::function<void()> then) {
    return playOnce(parent, plist, at, EffectLook{.seconds = seconds}, std::move(then));
}

float playOnce(Node* parent, const std::string& plist, const Point& at, const EffectLook& look,
               std::function<void()> then) {
    // A missing parent is treated like missing frames, so a caller waiting for the callback still
    // gets it.
    Animate* effect = parent ? effectOf(plist, look.seconds) : nullptr;
    if (!effect) {
        if (then) then();
        return 0;
    }
    Sprite* sprite = place(Sprite::create(), look.anchor, at.x, at.y, parent, look.zOrder);
    sprite->setScale(look.scale);
    // Has to follow setScale, which would overwrite the sign. A scale of 2 becomes -2 across and
    // stays 2 in height.
    if (look.mirrored) sprite->setScaleX(-look.scale);
    CallAction* end = callClosure([sprite, then = std::move(then)] {
        sprite->removeFromParent();
        if (then) then();
    });
    sprite->run(Sequence::create({Delay::create(look.delay), effect, end}));
    // A delay of 0.5 and an effect of 1.2 seconds give 1.7.
    return look.delay + effect->getDuration();
}

bool playLoop(Sprite* sprite, const std::string& plist, float seconds) {
    Animate* effect = sprite ? effectOf(plist, seconds) : nullptr;
    if (effect) sprite->run(RepeatForever::create(effect));
    return effect;
}

Animate* beckoningBubble() {
    constexpr float frameSeconds = 0.4f;
    std::vector<Ref<SpriteFrame>> frames;
    // A picture that isn't found is left out, which shortens the round: two frames take 0.8
    // seconds instead of 1.2.
    for (const char* name : {"猎命气泡动画_0.png", "猎命气泡动画_1.png", "猎命气泡动画_2.png"})
        if (SpriteFrame* frame = sheetFrame("ui_fateshop", name)) frames.emplace_back(frame);
    return Animate::create(Animation::create(frames, frameSeconds));
}

}  // namespace Zelvan
