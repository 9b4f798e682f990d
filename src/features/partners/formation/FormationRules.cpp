#include "features/partners/formation/FormationRules.h"

namespace Zelvan {

DropVerdict judgeDrop(const FormationSpot& from, const FormationSpot& to, int mainPlayerRoleId) {
    using enum DropVerdict;
    if (from.isBench) {
        if (to.isBench || to.isSealed) return refused;
        return to.playerRoleId != 0 && to.playerRoleId == mainPlayerRoleId ? mainRoleMustStay : accepted;
    }
    if (to.isBench && to.playerRoleId != 0) return refused;
    if (!to.isBench && !to.isSealed) return accepted;
    if (from.playerRoleId == mainPlayerRoleId) return mainRoleMustStay;
    return to.isBench ? accepted : sentToBench;
}

}  // namespace Zelvan
