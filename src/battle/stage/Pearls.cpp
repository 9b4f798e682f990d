#include "battle/stage/Pearls.h"

#include "UI/Build.h"
#include "battle/Steps.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/tables/DragonballTable.h"
#include "scene/Effects.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/walking/ZVRoleLayer.h"

#include <utility>

namespace Zelvan {

namespace {
// The fields of a pearl's text. Damage goes on from `value` with role, damage, dizzy; healing behind it with role,
// amount.
enum Field { side = 1, value = 2, healed = 3 };

enum class Pearl { unknown, armorUp, armorDown, healing, momentumDown, attackUp, damage };

constexpr char attackingDragon[] = "特效_战场龙_攻击.plist", guardingDragon[] = "特效_战场龙_防守.plist";

Pearl pearlOf(int kind) {
    if (kind == 3) return Pearl::armorUp;
    if (kind == 6) return Pearl::armorDown;
    constexpr int firstGraded = 7, grades = 4;
    constexpr Pearl graded[] = {Pearl::healing, Pearl::momentumDown, Pearl::attackUp, Pearl::damage};
    return kind < firstGraded ? Pearl::unknown : itemAt(graded, (kind - firstGraded) / grades);
}

bool isHostile(Pearl pearl) {
    return pearl == Pearl::armorDown || pearl == Pearl::momentumDown || pearl == Pearl::damage;
}

bool isUnyielding(int power) {
    return power >= 62 && power <= 65;
}

// The card slides in from beyond its owner's edge of the screen.
float effect_pearl_text(ZV_FightStage* stage, int kind, bool left) {
    if (!stage->getShowStunt()) return 0;
    const Size face = stage->getContentSize();
    auto* card = place(ZVFightEffect::object(), left ? centerRight : centerLeft, left ? 0 : face.width,
                       face.height - stage->getFloatConfig("pearl_text_y"), stage, ZVRoleLayer::calcZOrderByPoint({}));
    card->setPearl(kind);
    card->run();
    return stage->getSpeed();
}

float changeMomentum(ZV_FightRole* role, long long by, EffectSetter badge) {
    role->effect_momentum(role->getInfo()->momentumWith(by));
    return role->effect_buff(badge);
}

float changeArmor(ZV_FightRole* role, long long by, EffectSetter badge) {
    role->effect_armor(withinInt(role->getInfo()->getArmorNum() + by));
    return role->effect_buff(badge);
}

// Of the pearls that reach a whole side.
float affect(ZV_FightRole* role, Pearl pearl, long long amount) {
    const int power = role->getInfo()->getSuperNatural();
    switch (pearl) {
        case Pearl::armorUp: return changeArmor(role, amount, &ZVFightEffect::setArmorUp);
        case Pearl::armorDown: return changeArmor(role, -amount, &ZVFightEffect::setArmorDown);
        case Pearl::attackUp: return role->effect_buff(&ZVFightEffect::setAttackUp);
        case Pearl::momentumDown:
            if (ZV_FightConfig::keepsMomentum(power)) return role->natural_stunt_text(power, false);
            return changeMomentum(role, -amount, &ZVFightEffect::setMomentumDown);
        default: return 0;
    }
}

float showUnyielding(ZV_FightStage* stage) {
    BattleSteps step(stage);
    for (const std::string& text : stage->fight().getCurrentAttack()->getAttackOtherSuperNatural()) {
        const EffectText power(text);
        if (!isUnyielding(power.kind())) continue;
        for (const int roleId : power.from(1)) {
            ZV_FightRole* role = stage->field().playerById(roleId);
            if (!role) continue;
            role->effect_exclusive_gangyibuqu();
            step.add(role->natural_stunt_text(power.kind(), true));
        }
    }
    return step.longest();
}

float pearlDamage(ZV_FightStage* stage, const EffectText& effect, const Healths& leftHealths) {
    BattleSteps step(stage);
    bool isFirst = true;
    for (int i = value; i + 2 < effect.size(); i += 3) {
        ZV_FightRole* role = stage->field().playerById(effect[i]);
        if (!role) continue;
        step.add(role->effect_normal("beattacked")).add(role->wound(effect[i + 1]));
        role->stunt_dizziness(effect[i + 2] != 0);
        if (std::exchange(isFirst, false)) step.add(showUnyielding(stage));
        stage->fight().fellIfDead(role, leftHealths, step.longest());
    }
    return step.longest();
}
}  // namespace

void load_pearl() {
    for (const char* dragon : {attackingDragon, guardingDragon})
        ZVRoleHelper::_instance()->createAnimationWithPlistNew(dragon);
    for (const std::string& kind : DragonballTable::map_dragonball_info()->keys())
        sheetFrame("ui_pearl_card", formatText("pearl_card_name%s.png", kind.c_str()));
}

float showPearl(ZV_FightStage* stage, Dictionary* entry) {
    const EffectText effect(textOf(entry, "data"));
    const Pearl pearl = pearlOf(effect.kind());
    const bool left = effect[side] == 0;
    const float delay = effect.empty() ? 0 : effect_pearl_text(stage, effect.kind(), left);
    if (pearl == Pearl::unknown) return delay;

    const Size face = stage->getContentSize();
    const Point anchor = isHostile(pearl) ? center : left ? bottomRight : bottomLeft;
    return std::max(
        delay, playOnce(stage, isHostile(pearl) ? attackingDragon : guardingDragon, {face.width / 2, face.height / 2},
                        {.anchor = anchor, .mirrored = !left, .delay = delay}));
}

float pearl_effect(ZV_FightStage* stage, Dictionary* entry) {
    const EffectText effect(textOf(entry, "data"));
    const Pearl pearl = pearlOf(effect.kind());
    if (pearl == Pearl::damage) return pearlDamage(stage, effect, leftHealthsOf(entry));

    BattleSteps step(stage);
    if (pearl == Pearl::healing) {
        for (const auto& [roleId, amount] : effect.pairsFrom(healed))
            if (ZV_FightRole* role = stage->field().playerById(roleId))
                step.add(role->effect_hurt_back(amount))
                    .add(changeMomentum(role, effect[value], &ZVFightEffect::setMomentumUp));
        return step.longest();
    }
    const bool isOwnerLeft = effect[side] == 0;
    for (ZV_FightRole* role : stage->field().players_by_place(isOwnerLeft != isHostile(pearl), true))
        if (role->isAlive()) step.add(affect(role, pearl, effect[value]));
    return step.longest();
}

}  // namespace Zelvan
