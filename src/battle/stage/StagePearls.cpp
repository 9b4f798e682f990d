// The dragon pearls that open a bout: for each its card, the dragon, then what it does to the actors.
#include "UI/Build.h"
#include "battle/Steps.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/report/ZV_FightRoleInfo.h"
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

// Answers when it is over.
float showDragon(Node* stage, Pearl pearl, bool left, float delay) {
    if (pearl == Pearl::unknown) return delay;
    const Size face = stage->getContentSize();
    const Point anchor = isHostile(pearl) ? center : left ? bottomRight : bottomLeft;
    return std::max(
        delay, playOnce(stage, isHostile(pearl) ? attackingDragon : guardingDragon, {face.width / 2, face.height / 2},
                        {.anchor = anchor, .mirrored = !left, .delay = delay}));
}

float changeMomentum(ZV_FightRole* role, long long by, EffectSetter badge) {
    role->effect_momentum(withinInt(role->getInfo()->getMomentum() + by));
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
    for (const std::string& text : stage->getCurrentAttack()->getAttackOtherSuperNatural()) {
        const EffectText power(text);
        if (!isUnyielding(power.kind())) continue;
        for (const int roleId : power.from(1)) {
            ZV_FightRole* role = stage->playerById(roleId);
            if (!role) continue;
            role->effect_exclusive_gangyibuqu();
            step.add(role->natural_stunt_text(power.kind(), true));
        }
    }
    return step.longest();
}
}  // namespace

void ZV_FightStage::load_pearl() {
    if (!course_.hasPearls()) return;
    for (const char* dragon : {attackingDragon, guardingDragon})
        ZVRoleHelper::_instance()->createAnimationWithPlistNew(dragon);
    for (const std::string& kind : DragonballTable::map_dragonball_info()->keys())
        sheetFrame("ui_pearl_card", formatText("pearl_card_name%s.png", kind.c_str()));
}

void ZV_FightStage::attack_pearl() {
    if (!dues_.isOn || dues_.pearls) return;
    dues_.pearls = true;
    if (std::exchange(pearlsPending_, false))
        splot_pearl_effect(0);
    else
        resumeAfterPearls();
}

void ZV_FightStage::splot_pearl_effect(int index) {
    const Ref<Dictionary> pearl = itemAt(course_.pearlsOf(boutIndex_), index);
    if (!pearl) return resumeAfterPearls();

    attack_->parse_pearl_super_natural(pearl.get());
    const EffectText effect(textOf(pearl.get(), "data"));
    const bool left = effect[side] == 0;
    const float cardSeconds = effect.empty() ? 0 : effect_pearl_text(effect.kind(), left);
    laterInThisFight(showDragon(this, pearlOf(effect.kind()), left, cardSeconds), [this, pearl, index] {
        laterInThisFight(pearl_effect(pearl.get()), [this, index] { splot_pearl_effect(index + 1); });
    });
}

void ZV_FightStage::resumeAfterPearls() {
    dues_.pearls = false;
    ZV_FightRole* attacker = attack_->getAttacker();
    if (dues_.attack && attacker->getInStage())
        attacker->attack_pre_super_natural();
    else
        goOnWithoutAttacker();
}

// The card slides in from beyond its owner's edge of the screen.
float ZV_FightStage::effect_pearl_text(int kind, bool left) {
    if (!showsStunts_) return 0;
    const Size face = getContentSize();
    auto* card = place(ZVFightEffect::object(), left ? centerRight : centerLeft, left ? 0 : face.width,
                       face.height - getFloatConfig("pearl_text_y"), this, ZVRoleLayer::calcZOrderByPoint({}));
    card->setPearl(kind);
    card->run();
    return speed_;
}

float ZV_FightStage::pearl_effect(Dictionary* entry) {
    const EffectText effect(textOf(entry, "data"));
    const Pearl pearl = pearlOf(effect.kind());
    if (pearl == Pearl::damage) return pearlDamage(effect, leftHealthsOf(entry));

    BattleSteps step(this);
    if (pearl == Pearl::healing) {
        for (const auto& [roleId, amount] : effect.pairsFrom(healed))
            if (ZV_FightRole* role = playerById(roleId))
                step.add(role->effect_hurt_back(amount))
                    .add(changeMomentum(role, effect[value], &ZVFightEffect::setMomentumUp));
        return step.longest();
    }
    const bool isOwnerLeft = effect[side] == 0;
    for (ZV_FightRole* role : players_by_place(isOwnerLeft != isHostile(pearl), true))
        if (role->getInfo()->getRoleHealth() > 0) step.add(affect(role, pearl, effect[value]));
    return step.longest();
}

float ZV_FightStage::pearlDamage(const EffectText& effect, const Healths& leftHealths) {
    BattleSteps step(this);
    bool isFirst = true;
    for (int i = value; i + 2 < effect.size(); i += 3) {
        ZV_FightRole* role = playerById(effect[i]);
        if (!role) continue;
        step.add(role->effect_normal("beattacked")).add(wound(role, effect[i + 1]));
        role->stunt_dizziness(effect[i + 2] != 0);
        if (std::exchange(isFirst, false)) step.add(showUnyielding(this));
        fellIfDead(role, role->getInfo()->getRoleHealth(), leftHealths, step.longest());
    }
    return step.longest();
}

}  // namespace Zelvan
