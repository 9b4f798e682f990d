// What the battle stage tells its status strip.
#pragma once

namespace Zelvan {

class ZV_FightRole;

class ZV_FightStageNotify {
public:
    virtual void notify_bout_elapse(int bout) {}  // counted from 0; it begins now
    virtual void notify_player_dead(ZV_FightRole* role) {}
    virtual void notify_tibu_play(ZV_FightRole* substitute) {}

protected:
    ~ZV_FightStageNotify() = default;
};

}  // namespace Zelvan
