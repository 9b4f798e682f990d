// The battle field: two slanted grids of three by three places with the actors on them, and the substitutes who wait.
// Positions 1 to 3 are the front column from the top, 7 to 9 the back. Sides are true for left.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "battle/report/ReportLists.h"

#include <array>
#include <functional>
#include <vector>

namespace Zelvan {

class ZV_FightRole;

class BattleField : public ZVUIBase {
public:
    using Players = std::map<int, Ref<ZV_FightRole>>;  // by role id
    using Roles = std::vector<ZV_FightRole*>;
    static constexpr int places = 9, middle = 5;
    static bool isPosition(int position) { return position >= 1 && position <= places; }

    // As large as the stage, whose "place_…" constants are the measures. It tells of everybody who leaves the field.
    BattleField(const ZVUIBase& stage, std::function<void(ZV_FightRole*)> departed);
    ~BattleField() override;
    void layOut(const ZVUIBase& stage, float distance, float leftRise, float rightRise);

    Players getPlayers() const;                                // a copy, safe to walk while some leave
    ZV_FightRole* playerById(int roleId) const;                // or null
    ZV_FightRole* occupantOf(const ZV_FightRole* role) const;  // who stands on his place: himself, another or null
    Roles named(const std::vector<int>& roleIds) const;        // those of them that there are
    Roles players_by_place(bool left, bool inStage) const;
    Roles living(bool left) const;                 // on their places
    Node* placeAt(int position, bool left) const;  // null outside 1 to 9
    Node* placeOf(const ZV_FightRole* role) const;
    Point player_world_pos_front(int position, bool flip, bool left) const;
    Point player_world_pos_center(int position, bool left) const;
    void change_place_z_order(const ZV_FightRole* role, int position, bool left);

    // The one who stands there already, when he is the same; the prefix is that of ZV_FightRole::init_role_list.
    ZV_FightRole* load_player_single(Dictionary* role, const char* prefix, bool left);
    bool takePlace(ZV_FightRole* role);  // true when a nascent soul has held it
    void push_player_to_back(ZV_FightRole* role);
    void dismiss(ZV_FightRole* role);

    void showHealths(const Healths& healths);
    void showOutcome(const Healths& healths);  // as the battle leaves it, to be seen behind the result

    void onExit() override;

private:
    ZV_FightRole* newActor(Dictionary* role, const char* prefix, bool left);

    std::function<void(ZV_FightRole*)> departed_;
    std::array<Node*, places> left_{}, right_{};  // children
    float frontDistance_ = 0;
    Players players_;
};

}  // namespace Zelvan
