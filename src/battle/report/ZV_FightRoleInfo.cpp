/*
 * Fills a fighter's starting values from his role entry, overwriting those of an earlier parse.
 */
#include "battle/report/ZV_FightRoleInfo.h"

#include "core/Values.h"

namespace Zelvan {

void ZV_FightRoleInfo::parse(Dictionary* role) {
    id_ = numOf(role, "role_id");
    sign_ = textOf(role, "role_sign");
    name_ = textOf(role, "role_name");
    job_ = numOf(role, "role_job_id");
    health_ = numOf(role, "role_health");
    maxHealth_ = numOf(role, "role_max_health");
    level_ = numOf(role, "role_level");
    position_ = numOf<unsigned char>(role, "role_position");
    momentum_ = numOf(role, "momentum");
    stunt_ = numOf<unsigned short>(role, "stunt");
    isWeakened_ = boolOf(role, "is_be_decrease_attack");
    power_ = numOf<short>(role, "super_natural");
    // The report gives one armour number, which serves as both the current value and the maximum;
    // setArmorNum later changes only the current one.
    armor_ = maxArmor_ = numOf<unsigned char>(role, "armor_number");
}

}  // namespace Zelvan
