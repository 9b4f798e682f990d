// What lies in the bag is used. Mounts and pets are kept, and called or sent away; all else is used up.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum { tooLowToUse = 9, emptyGrid = 11, ofNoUse = 20, bagIsFull = 21 };
constexpr int mountType = 7, petType = 8, medicine = 7;

const Remembers pet("pet_item_id", 0);

struct Contents {
    int item;
    std::vector<std::pair<const char*, int>> figures;
    std::vector<std::pair<int, int>> items;  // which, and how many
};

const Contents contents[] = {
    {medicine, {{"experience", 20}}, {}},
    {9, {{"power", 20}}, {}},
    {10, {{"coins", 10000}}, {}},
    {11, {{"fame", 100}}, {}},
    {12, {{"skill", 500}}, {}},
    {501, {{"coins", 5000}}, {{7, 5}}},
    {502, {}, {{301, 10}, {302, 10}, {307, 3}}},
    {503, {{"ingot", 30}}, {{401, 2}, {411, 2}}},
    {504, {{"ingot", 50}}, {{212, 1}, {215, 1}}},
    {505, {{"ingot", 10}}, {{9, 2}, {311, 1}}},
};

void callPet(Call& call, int id) {
    constexpr int followerPet = 1;
    call["pet_item_id"] = call["pet_item_id"] == id ? 0 : id;
    const json seen = {{"player_id", call["id"]}, {"type", followerPet}, {"data_value", call["pet_item_id"]}};
    call.tellOthers("red_envelopes.update_player_follow_for_town", {{"user_data", json::array({seen})}});
}

void use(Call& call) {
    Bag bag(call);
    json* piece = bag.at(call.num("player_grid_id"));
    if (!piece) return call.result(emptyGrid);
    const int id = (*piece)["item_id"];
    const json& item = rowOf("item", id);
    if (call["level"] < numOf(item, "require_level")) return call.result(tooLowToUse);
    if (numOf(item, "type_id") == mountType) {
        call["transport"] = call["transport"] == id ? 0 : id;
    } else if (numOf(item, "type_id") == petType) {
        callPet(call, id);
    } else {
        const Contents* inside = std::ranges::find(contents, id, &Contents::item);
        if (inside == std::end(contents)) return call.result(ofNoUse);
        const json before = bag.pieces();
        bag.take(*piece);
        if (!std::ranges::all_of(inside->items, [&](const auto& one) { return bag.add(one.first, one.second); })) {
            bag.pieces() = before;
            return call.result(bagIsFull);
        }
        for (const auto& [figure, amount] : inside->figures) call.add(figure, amount);
    }
    call.reply({{"from_grids_list", bag.changedGrids()}});
    if (id != medicine) return;
    tellFigures(call);
    call.raise("role.get_role_list", {{"player_id", call["id"]}});  // it shows his experience beside the bag
}

const Answers answers = {{"item.player_use_grid_item", use}};
}  // namespace
