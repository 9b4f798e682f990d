// The bag and what the roles wear: lists, moving, wearing, dropping and tidying.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Roles.h"
#include "playground/answers/shared/Souls.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum Result {
    done = 0,
    noSuchGrid = 10,
    emptyGrid = 11,
    boundToSoul = 12,
    noSuchRole = 14,
    wrongSlot = 15,
    levelTooLow = 16,
    wrongJob = 17,
    noRoom = 18,
    nothingWorn = 19,
    notTheSameBag = 28,
};

bool isGrid(int grid) {
    return grid >= 1 && grid <= Bag::grids;
}

Result mayWear(const json& role, const json& piece, int slot) {
    const json& item = rowOf("item", piece["item_id"]);
    if (slot == 0 || slotOf(piece["item_id"]) != slot) return wrongSlot;
    if (role["level"] < numOf(item, "require_level")) return levelTooLow;
    return numOf(item, "equip_job_" + textOf(kindOf(role), "job")) == 0 ? wrongJob : done;
}

void move(Call& call) {
    Bag bag(call);
    json* piece = bag.at(call.num("from_grid_id"));
    if (!isGrid(call.num("to_grid_id"))) return call.result(noSuchGrid);
    if (!piece) return call.result(emptyGrid);
    bag.put(*piece, call.num("to_grid_id"));
    call.reply({{"changed_grid_list", bag.changedGrids()}});
}

void drop(Call& call) {
    Bag bag(call);
    json* piece = bag.at(call.num("grid_id"));
    if (!piece) return call.result(emptyGrid);
    if (souls::holdsSoul(call, *piece)) return call.result(boundToSoul);
    bag.take(*piece, (*piece)["number"]);
    call.reply({{"changed_grid_list", bag.changedGrids()}});
}

void wear(Call& call) {
    Bag bag(call);
    const int slot = call.num("position_id");
    const json* role = findRole(call, call.num("player_role_id"));
    json* piece = bag.at(call.num("player_grid_id"));
    if (!role) return call.result(noSuchRole);
    if (!piece) return call.result(emptyGrid);
    const Result result = mayWear(*role, *piece, slot);
    if (result == done) bag.put(*piece, slot, call.num("player_role_id"));
    call.result(result);
}

// Into grid 0: any free one. What lies there is worn in its place.
void takeOff(Call& call) {
    Bag bag(call);
    const int slot = call.num("position_id"), wanted = call.num("player_grid_id");
    const int grid = wanted != 0 ? wanted : bag.firstFreeGrid();
    const json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.result(noSuchRole);
    json* piece = bag.at(slot, call.num("player_role_id"));
    if (!piece) return call.result(nothingWorn);
    if (!isGrid(grid)) return call.result(wanted == 0 ? noRoom : noSuchGrid);
    const Result result = bag.at(grid) ? mayWear(*role, *bag.at(grid), slot) : done;
    if (result == done) bag.put(*piece, grid);
    call.reply({{"result", result}, {"changed_grid_list", bag.changedGrids()}});
}

std::map<int, long long> amountsIn(const json& pieces) {
    std::map<int, long long> amounts;
    for (const json& piece : pieces) amounts[piece["item_id"]] += numOf(piece, "number");
    return amounts;
}

// The game has merged the stacks and ordered them; nothing may be gained or lost by it.
void tidy(Call& call) {
    Bag bag(call);
    json kept = json::array();
    for (const json& wanted : call.value("new_pack_item_list")) {
        const json* piece = bag.find(wanted["player_item_id"]);
        if (piece && wanted["number"] == 0) continue;
        if (!piece || (*piece)["worn_by"] != 0 || !isGrid(wanted["grid_id"]) ||
            findIn(kept, "grid_id", wanted["grid_id"]))
            return call.result(notTheSameBag);
        kept.push_back(with(*piece, only(wanted, {"grid_id", "number"})));
    }
    if (amountsIn(kept) != amountsIn(bag.list())) return call.result(notTheSameBag);
    for (const json& piece : bag.pieces())
        if (piece["worn_by"] != 0) kept.push_back(piece);
    bag.pieces() = kept;
    call.result(done);
}

const Answers answers = {
    {"item.get_player_pack_item_list",
     [](Call& call) {
         call.reply({{"infos", Bag(call).list()}});
     }},
    {"item.get_role_equip_list",
     [](Call& call) {
         call.reply({{"role_equit_list", Bag(call).list(call.num("player_role_id"))}});
     }},
    {"item.get_the_item_num",
     [](Call& call) {
         call.reply({{"total_num", Bag(call).count(call.num("item_id"))}});
     }},
    {"item.change_pack_item_grid", move},
    {"item.drop_pack_grid_item", drop},
    {"item.equip_player_role_item", wear},
    {"item.remove_player_role_equipment", takeOff},
    {"item.classify_pack", tidy},
};
}  // namespace
