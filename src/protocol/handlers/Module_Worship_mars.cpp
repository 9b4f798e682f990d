/*
 * Keeps the worship cell of the town screen current and stores the remaining incense times in the
 * world. The reply brings the blessings and the experience bonus together, while the later notice
 * brings one of them at a time.
 */
#include "protocol/Module_Worship_mars.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/MainScreen.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ZVLeftWorshipCell.h"

using namespace Zelvan;

namespace {
void showExperienceBonus(int bonus) {
    if (auto* cell = sideCell<ZVLeftWorshipCell>(townHud(), worshipCell)) cell->setExpAdd(bonus);
}
}  // namespace

int Module_Worship_mars::procGet_blessing_times_and_exp_add(Dictionary* reply) {
    showBlessings<ZVLeftWorshipCell>(townHud(), worshipCell, numOf(reply, "times"));
    showExperienceBonus(numOf(reply, "exp_add"));
    return 1;
}

int Module_Worship_mars::procBlessing_times_and_exp_add_notify(Dictionary* push) {
    enum { blessingsLeft = 6, experienceBonus = 7 };
    // The result field says here which figure changed: 6 with value 3 sets the blessings to 3 and
    // leaves the bonus alone. Codes other than 6 and 7 change nothing.
    const int changed = numOf(push, "result"), value = numOf(push, "value");
    if (changed == blessingsLeft) showBlessings<ZVLeftWorshipCell>(townHud(), worshipCell, value);
    if (changed == experienceBonus) showExperienceBonus(value);
    return 1;
}

int Module_Worship_mars::procGet_remain_incense_times(Dictionary* reply) {
    world()->set(box(numOf(reply, "remain_incense_times")), key::remain_incense_times);
    return 1;
}
