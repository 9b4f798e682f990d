/*
 * Carries out the parts of a sweep: paying stamina, the gains of a fight and the award of a round.
 * Both kinds of gain go through gains, which gives experience to the formation and either sells or
 * stores the item. The functions change the player at once and return what to report.
 */
#include "playground/answers/shared/Sweeps.h"

#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Tables.h"

namespace server {

namespace {
constexpr int roundSkill = 60, roundItem = 7;

json gains(Call& call, int item, bool sells) {
    json items = json::array();
    if (item != 0 && sells) call.add("coins", numOf(rowOf("item", item), "price"));
    // A sold item is still listed, but one that the bag didn't take is not. Item 0 stands for no
    // loot.
    if (item != 0 && (sells || Bag(call).add(item))) items.push_back({{"item_id", item}});
    return {{"award_experience", gainExperience(call, missionExperience(call))}, {"award_item", items}};
}
}  // namespace

int allPower(Call& call) {
    return call.num("power") + call.num("extra_power");
}

bool spendPower(Call& call) {
    if (allPower(call) < powerPerMission) return false;
    // With 3 extra, those 3 go and power falls by the other 2.
    const int extra = std::min(call.num("extra_power"), powerPerMission);
    call.add("extra_power", -extra);
    call.add("power", extra - powerPerMission);
    return true;
}

bool isBagFull(Call& call) {
    return Bag(call).freeGrids() == 0;
}

json sweepFight(Call& call, int item, bool sells) {
    return gains(call, item, sells);
}

json sweepAward(Call& call, int mission, bool sells) {
    const int coins = missionCoins(call);
    call.add("coins", coins);
    call.add("skill", roundSkill);
    call.raise("mission.cleared", {{"mission_id", mission}});
    const json gained = gains(call, roundItem, sells);
    // Last, so that the blessing used up by this round still raises its coins and experience.
    spendBlessings(call);
    return with(gained, {{"award_coin", coins}, {"award_skill", roundSkill}});
}

}  // namespace server
