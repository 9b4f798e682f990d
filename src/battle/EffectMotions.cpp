/*
 * Builds the timelines of the battle effects out of small actions: a Sequence plays its steps in
 * turn, a Spawn plays them together. Nothing moves while a timeline is built; only first poses,
 * such as a scale, are set at once. ZVFightEffect::run() calls the chosen function, adjusts the
 * pace and removes the effect at the end, which is why several motions may stop while still partly
 * visible.
 */
#include "battle/EffectMotions.h"

#include "battle/BattlePace.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/DisplaceBy.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/actions/changes/Tween.h"
#include "engine/nodes/Node.h"

namespace Zelvan::motion {

namespace {
IntervalAction* moveAndFade(float seconds, const Point& by, unsigned char opacity) {
    return Spawn::create({MoveBy::create(seconds, by), FadeTo::create(seconds, opacity)});
}

// A scaling of no duration: the size jumps after the wait instead of growing.
IntervalAction* snapTo(float afterSeconds, float scale) {
    return Sequence::create({Delay::create(afterSeconds), ScaleTo::create(0, scale)});
}

// The direction is 1 for upwards, -1 for downwards.
IntervalAction* badge(const EffectParts& parts, float scale, float direction, float restSeconds) {
    // Set while the action is built, so the words are small from the first frame on.
    parts.second->setScale(0.6f);
    // Runs once, beside the first move, and widens the gap by 4 + 4 = 8. The closure keeps bare
    // pointers, so both parts must stay children until it has run.
    CallAction* spread = callClosure([arrow = parts.first, words = parts.second] {
        arrow->setX(arrow->getX() - 4);
        words->setX(words->getX() + 4);
    });
    // With a rest of 0.7 the whole takes 0.08 + 0.2 + 0.7 + 0.2 = 1.18 seconds and travels 20 + 30
    // = 50 along the direction.
    return Sequence::create({
        Spawn::create({moveAndFade(0.08f, {0, 20 * direction}, 100), spread}),
        FadeTo::create(0.2f, 255),
        Delay::create(restSeconds),
        Spawn::create({moveAndFade(0.2f, {0, 30 * direction}, 15), ScaleTo::create(0.2f, scale, 3 * scale)}),
    });
}
}  // namespace

IntervalAction* hurt(Node&, const EffectParts&, float scale) {
    return Sequence::create({ScaleTo::create(0.3f, 0.73f * scale), Delay::create(0.6f), FadeTo::create(0.1f, 0)});
}

// Climbs 8 + 30 + 8 = 46 in 1.2 seconds, fading in over the first stretch and out over the last.
IntervalAction* rise(Node&, const EffectParts&, float) {
    return Sequence::create(
        {moveAndFade(0.2f, {0, 8}, 255), MoveBy::create(0.8f, {0, 30}), moveAndFade(0.2f, {0, 8}, 0)});
}

IntervalAction* stunt(Node&, const EffectParts&, float) {
    return Sequence::create({Delay::create(0.8f), FadeTo::create(0.2f, 0)});
}

// The moves add up to (-15, 20): out to the left, then 20 back to the right in two halves, the
// second of them fading.
IntervalAction* counter(Node&, const EffectParts&, float scale) {
    return Sequence::create({
        Spawn::create({ScaleTo::create(0.2f, 0.62f * scale), moveAndFade(0.2f, {-15, 15}, 255)}),
        MoveBy::create(0.2f, {-10, 10}),
        MoveBy::create(0.2f, {-10, -5}),
        ScaleTo::create(0.2f, 0.41f * scale),
        Delay::create(1),
        MoveBy::create(0.2f, {10, 0}),
        moveAndFade(0.2f, {10, 0}, 80),
    });
}

IntervalAction* block(Node&, const EffectParts&, float scale) {
    std::vector<IntervalAction*> steps{Delay::create(0.03f), DisplaceBy::create({7, 7}), Delay::create(0.03f),
                                       DisplaceBy::create({7, 7})};
    // Five throbs of 0.2 seconds, one second in all, before the drift that fades.
    for (const float throb : {0.63f, 0.49f, 0.59f, 0.69f, 0.63f}) steps.push_back(ScaleTo::create(0.2f, throb * scale));
    steps.push_back(moveAndFade(0.3f, {-24, -24}, 100));
    return Sequence::create(steps);
}

IntervalAction* dodge(Node& effect, const EffectParts&, float scale) {
    effect.setScale(0.7f * scale);
    // The Tween names its own start, so the fade begins at 100 whatever the opacity was. Its
    // values arrive through updateTweenAction() of the effect.
    return Sequence::create({
        Spawn::create({Tween::create(0.3f, "opacity", 100, 255), MoveBy::create(0.3f, {-15, 0})}),
        ScaleTo::create(0.3f, 0.58f * scale),
        Spawn::create({ScaleTo::create(0.1f, 0.29f * scale), FadeTo::create(0.1f, 100)}),
    });
}

// Jumps in size at 0.1, 0.15, 0.2 and 0.25 seconds, holds until 1.05 and shrinks until 1.1.
IntervalAction* critical(Node& effect, const EffectParts&, float scale) {
    effect.setScale(0.2f * scale);
    return Sequence::create({
        snapTo(0.1f, 0.32f * scale),
        snapTo(0.05f, 0.7f * scale),
        snapTo(0.05f, 0.47f * scale),
        snapTo(0.05f, 0.59f * scale),
        Delay::create(0.8f),
        ScaleTo::create(0.05f, 0.16f * scale),
    });
}

IntervalAction* up(Node&, const EffectParts& parts, float scale) {
    return badge(parts, scale, 1, 0.7f);
}

IntervalAction* down(Node&, const EffectParts& parts, float scale) {
    return badge(parts, scale, -1, 1);
}

IntervalAction* pearl(Node& effect, const EffectParts&, float) {
    // An effect anchored at its right edge slides right, others left, by twice the unscaled width.
    const float way = 2 * effect.getContentSize().width;
    return Sequence::create(
        {MoveBy::create(battleSpeed(), {effect.getAnchorPoint().x >= 1 ? way : -way, 0}), Delay::create(0.5f)});
}

}  // namespace Zelvan::motion
