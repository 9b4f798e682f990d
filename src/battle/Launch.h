// How a panel or a scene starts a battle. The panel hears of its end as a ZV_BattleDelegate.
//
//     startBattle(battleReportOf(reply), {.result = [=](ZV_FightStage* stage) { stage->set_result_peach(exp); }});
#pragma once

#include "battle/stage/ZV_FightStage.h"

#include <functional>
#include <optional>

namespace Zelvan {

// The first report of a reply, wherever that keeps it; null without one, and for one without sides, which is how an
// empty reply unpacks. Ask before hiding a scene or setting a flag.
Dictionary* battleReportOf(Object* reply);

struct BattleSetUp {
    bool replay = false;                            // it can be skipped
    const char *sheet = nullptr, *frame = nullptr;  // the background; without one it is chosen by chance
    std::function<void(ZV_FightStage*)> result{};   // calls one of the stage's set_result_…
    std::optional<bool> won{};                      // for reports that know the player by none of his ids
};
// On top of the current panel. False, and nothing opens, without a report or while a battle is on.
bool startBattle(Dictionary* report, const BattleSetUp& setUp);

// An entry for ZV_FightStage::set_war_result_multi, with the keys of the sides to show left and right. Autoreleased.
Dictionary* waveOf(Dictionary* report, const std::string& left = "0", const std::string& right = "1");

ZV_FightStage* openStage();  // also one of the faction wars; or null

// The splash of ink over the current scene. Without its pictures `then` runs at once.
void playWarAnimation(int zOrder, std::function<void()> then);

}  // namespace Zelvan
