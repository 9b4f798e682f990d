/*
 * Copies one side's entry of the report into fields, the fighters still as raw records.
 */
#include "battle/report/ZV_FightPlayerInfo.h"

#include "core/Values.h"

namespace Zelvan {

void ZV_FightPlayerInfo::parse(Dictionary* side) {
    // There is no early return on null, unlike in the attack and defence reports: clear() relies
    // on every field being overwritten, so a new field must be read here too.
    id_ = numOf(side, "player_id");
    nickname_ = textOf(side, "player_nick_name");
    mainPlayerRoleId_ = numOf(side, "main_player_role_id");
    equipItemId_ = numOf(side, "equip_item_id");
    mainRoleId_ = numOf(side, "main_role_id");
    level_ = numOf<short>(side, "player_level");
    firstAttack_ = numOf(side, "first_attack");
    petName_ = textOf(side, "pet_name");
    petLevel_ = numOf(side, "pet_level");
    petStep_ = numOf(side, "pet_step");
    roles_ = recordsOf(side, "role_list");
    substitutes_ = recordsOf(side, "tibu_role_list");
}

}  // namespace Zelvan
