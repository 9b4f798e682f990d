#include "scene/places/RoleEffect.h"

#include "core/Callbacks.h"
#include "engine/actions/Animate.h"
#include "engine/platform/Audio.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

void playOnRole(ZVRoleSprite* role, const RoleEffect& effect) {
    Audio::playEffect(effect.sound);
    if (!role) return;
    Animate* shine =
        Animate::create(ZVRoleHelper::_instance()->createAnimationWithPlist(effect.plist, effect.seconds, true));
    if (!shine) return;
    role->removeEffectWithTag(effect.tag);
    role->addEffectWithAnimate(shine, effect.tag, true);
    after(
        role, effect.seconds, [role, tag = effect.tag] { role->removeEffectWithTag(tag); }, effect.tag);
}

}  // namespace Zelvan
