// What the player carries and what his roles wear. A piece is a record that any module may change or add to:
//     player_item_id, item_id, number, upgrade_level (from 1 on), gold_oil_id
//     worn_by     a player_role_id; 0: it lies in the bag
//     grid_id     1 to 100 in the bag, 201 to 206 on a role
// Adding or removing one ends all pointers to pieces.
#pragma once

#include "playground/server/Call.h"

namespace server {

class Bag {
public:
    static constexpr int grids = 100, firstSlot = 201;

    explicit Bag(Call& call);

    json& pieces();                      // all, worn ones too
    json* at(int grid, int wornBy = 0);  // null: empty
    json* find(int playerItemId);
    int count(int item) const;  // in the bag
    int freeGrids() const;
    int firstFreeGrid() const;  // 0: it is full
    bool hasRoomFor(int item, int number = 1) const;

    // All or nothing: false when there is no room, or he has too few. New stacks begin at `grid` when that is free.
    bool add(int item, int number = 1, int grid = 0);
    bool remove(int item, int number = 1);
    void take(json& piece, int number = 1);           // from this stack
    void put(json& piece, int grid, int wornBy = 0);  // what lies there takes its old place

    // As lists of "pack_item".
    json list(int wornBy = 0) const;
    json changedGrids() const;  // of the bag, since this object was made; emptied ones with item 0

private:
    Call& call_;
    const json before_;
};

json packItem(const json& piece);
int slotOf(int item);  // 0: it can't be worn
// What a level adds to a piece with this gold oil, by the column ("health_up").
int growthWith(const json& item, int oil, const std::string& growth);

}  // namespace server
