/*
 * Reads the attacker's half of one fight into plain fields and looks up his actor on the open
 * stage. The stage must therefore be open, with its actors in place, before parse is called.
 */
#include "battle/report/ZV_FightAttackReport.h"

#include "battle/Launch.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/EffectText.h"
#include "core/Values.h"

namespace Zelvan {

// Defined here, where ZV_FightRole is a complete type; the header only declares it, and the Ref
// member has to release it.
ZV_FightAttackReport::ZV_FightAttackReport() = default;
ZV_FightAttackReport::~ZV_FightAttackReport() = default;

void ZV_FightAttackReport::parse(Dictionary* fight) {
    if (!fight) return;
    read(fight);
    const ZV_FightStage* stage = openStage();
    attacker_ = stage ? stage->field().playerById(numOf(fight, "attack_role_id")) : nullptr;
}

void ZV_FightAttackReport::clear() {
    // Reading from null sets every field to its empty value. parse cannot serve for this, as it
    // returns early on null.
    read(nullptr);
    attacker_ = nullptr;
}

void ZV_FightAttackReport::read(Dictionary* fight) {
    stunt_ = numOf<short>(fight, "stunt");
    momentum_ = numOf(fight, "attack_momentum");
    leftHealth_ = numOf(fight, "left_health");
    selfHurt_ = numOf(fight, "self_hurt");
    powerSelfHurt_ = numOf(fight, "sn_self_hurt");
    series_ = numOf<short>(fight, "series_attack");
    type_ = numOf<unsigned char>(fight, "attack_type");
    nowPower_ = textOf(fight, "now_super_natural");
    teamBuff_ = textOf(fight, "team_buff");
    sufferedStunts_ = idsOf(fight, "be_stunt", "be_stunt");
    addons_ = recordsOf(fight, "addon_item");
    powerBuffs_ = idsOf(fight, "super_natural_buff", "super_natural");
    otherPowers_ = otherPowersOf(fight);
}

void ZV_FightAttackReport::parse_pearl_super_natural(Dictionary* pearl) {
    // Appends, whereas read replaces the whole list, so a pearl has to be added after the fight is
    // parsed or its powers are lost.
    for (const std::string& text : otherPowersOf(pearl)) otherPowers_.push_back(text);
}

int ZV_FightAttackReport::getNowSuperNatural() const {
    return EffectText(nowPower_).kind();
}

}  // namespace Zelvan
