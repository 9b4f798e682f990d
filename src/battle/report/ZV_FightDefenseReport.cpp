/*
 * Reads one defender's entry of a fight and ties it to his actor on the open stage. Each defender
 * gets a report of his own, and the numbers stay as the server gave them; nothing is applied to
 * the actor here.
 */
#include "battle/report/ZV_FightDefenseReport.h"

#include "battle/Launch.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/EffectText.h"
#include "core/Values.h"

namespace Zelvan {

ZV_FightDefenseReport::ZV_FightDefenseReport() = default;
ZV_FightDefenseReport::~ZV_FightDefenseReport() = default;

ZV_FightDefenseReport* ZV_FightDefenseReport::object() {
    // The caller gets no ownership; whoever keeps the report longer must hold it in a Ref, as
    // Defences does.
    return autoreleased(new ZV_FightDefenseReport);
}

void ZV_FightDefenseReport::parse(Dictionary* defence) {
    if (!defence) return;
    stunt_ = numOf<short>(defence, "stunt");
    momentum_ = numOf(defence, "role_momentum");
    armor_ = numOf<unsigned char>(defence, "armor_number");
    forRoleId_ = numOf(defence, "be_fight_for_role_id");
    hurt_ = numOf(defence, "hurt");
    leftHealth_ = numOf(defence, "left_health");
    isHit_ = boolOf(defence, "is_hit");
    isBlock_ = boolOf(defence, "is_block");
    isCritical_ = boolOf(defence, "is_critical");
    nowPower_ = textOf(defence, "now_super_natural");
    sufferedStunts_ = idsOf(defence, "be_stunt", "be_stunt");
    powerBuffs_ = idsOf(defence, "super_natural_buff", "super_natural");
    const ZV_FightStage* stage = openStage();
    // The actor is looked up once, at parsing, so a report parsed while no stage is open keeps a
    // null defender.
    defender_ = stage ? stage->field().playerById(numOf(defence, "role_id")) : nullptr;
}

int ZV_FightDefenseReport::getNowSuperNatural() const {
    return EffectText(nowPower_).kind();
}

}  // namespace Zelvan
