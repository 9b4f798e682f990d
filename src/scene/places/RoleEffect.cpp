/*
 * Plays an effect's sound and, if there is a figure and the animation can be made, lets it shine
 * in front of the others for the effect's time.
 */
#include "scene/places/RoleEffect.h"

#include "core/Callbacks.h"
#include "engine/actions/Animate.h"
#include "engine/platform/Audio.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

void playOnRole(ZVRoleSprite* role, const RoleEffect& effect) {
    Audio::playEffect(effect.sound);
    if (!role) return;
    Animate* shine =
        Animate::create(ZVRoleHelper::_instance()->createAnimationWithPlist(effect.plist, effect.seconds, true));
    if (!shine) return;
    // The same effect may still be running; it is replaced, not doubled.
    role->removeEffectWithTag(effect.tag);
    role->addEffectWithAnimate(shine, effect.tag, true);
    const int inFront = ZVRoleLayer::calcZOrderByPoint({});  // or who stands nearer hides its words
    role->setZOrder(inFront);
    const auto end = [role, inFront, tag = effect.tag] {
        role->removeEffectWithTag(tag);
        // The depth is worked out anew from where he stands now, and only if nothing else has
        // changed it meanwhile.
        if (role->getZOrder() == inFront) role->setZOrder(ZVRoleLayer::calcZOrderByPoint(role->getPosition()));
    };
    after(role, effect.seconds, end, effect.tag);
}

}  // namespace Zelvan
