// A panel that starts a battle, stays open beneath the stage and refreshes itself afterwards. It registers nowhere:
// the stage tells the uppermost one that is open once it has closed.
#pragma once

namespace Zelvan {

class ZV_BattleDelegate {
public:
    // Won or lost alike: what the panel needs of the outcome, it keeps before the battle.
    virtual void exitFight() = 0;

protected:
    ~ZV_BattleDelegate() = default;
};

}  // namespace Zelvan
