// The status strip of a battle: its standing conditions in a column at each upper corner, the bout counter between
// them. `left` names the column. A number of 0 adds nothing.
#pragma once

#include "battle/strip/ZV_FightMetaStatus.h"

#include <vector>

namespace Zelvan {

class ZV_FightMetaBoutNum;

class ZV_FightMeta : public ZVUIBase, public ZV_FightStageNotify {
public:
    ZV_FightMeta();
    static ZV_FightMeta* object();
    void config() override;
    void initControls() override;

    void add_obj(ZV_FightMetaStatus* status, bool left);
    void add_bout_max(int bouts, bool left);  // to win within
    void add_bout_req(int bouts, bool left);  // to survive
    void add_fuhuo(int monsterId, int period, bool left);
    void add_dead(int count, bool left);
    void add_tibu(int substitutes, bool left);
    void add_n_monster(int waves, bool left);
    void add_pet_animal(int playerLevel, int petLevel, int petStage, bool left);
    void add_team_buff_type(int type, bool left);

    // The others stay where they are.
    void del_status(ZV_FightMetaStatus* status);
    void del_by_type(int type, bool left);  // ZV_FightMetaStatus::Type
    void clear();
    void show_bout_num(bool shown);

    void notify_bout_elapse(int bout) override;
    void notify_player_dead(ZV_FightRole* role) override;
    void notify_tibu_play(ZV_FightRole* substitute) override;

private:
    using Column = std::vector<ZV_FightMetaStatus*>;
    Column& column(bool left) { return left ? left_ : right_; }
    std::vector<ZV_FightStageNotify*> listeners() const;

    // Children.
    Column left_, right_;
    ZV_FightMetaBoutNum* boutNum_ = nullptr;
};

}  // namespace Zelvan
