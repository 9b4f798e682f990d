// Reels: their recipes, and making what they describe.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum Result { done = 0, tooFewMaterials = 3, noRoom = 4, tooFewIngots = 5, notOffered = 6, notWorn = 47 };
constexpr int keepLevelIngots = 50, levelsLost = 3, firstDirectVipLevel = 4;

struct Recipe {
    int product;
    int piece;                     // that it is made from; 0: none
    std::map<int, int> materials;  // how many of each item
};
const std::map<int, Recipe> recipes = {
    {201, {401, 0, {{304, 4}, {305, 2}}}},    {202, {411, 0, {{304, 4}, {306, 2}}}},
    {203, {421, 0, {{305, 2}, {306, 2}}}},    {211, {101, 103, {{301, 5}, {302, 2}}}},
    {212, {104, 101, {{301, 10}, {307, 3}}}}, {213, {113, 112, {{301, 10}, {307, 3}}}},
    {214, {118, 117, {{303, 10}, {308, 3}}}}, {215, {142, 141, {{302, 10}, {310, 2}}}},
    {216, {133, 132, {{301, 8}, {309, 3}}}},  {217, {105, 104, {{307, 8}, {310, 2}, {311, 1}}}},
};

const Recipe* recipeOf(int reel) {
    return recipes.contains(reel) ? &recipes.at(reel) : nullptr;
}

int missionWith(int item) {
    return item % 5 + 1;
}

int keepPrice(Call& call, const Recipe& recipe) {
    return recipe.piece != 0 && call.num("keep_level") != 0 ? keepLevelIngots : 0;
}

// 0: not offered.
int directPrice(Call& call, const Recipe& recipe) {
    if (call.num("vip_level") < firstDirectVipLevel) return 0;
    return numOf(rowOf("item", recipe.product), "price") / 20 + keepPrice(call, recipe);
}

int levelAfter(Call& call, const json* piece) {
    return piece ? std::max(numOf(*piece, "upgrade_level") - (call.num("keep_level") != 0 ? 0 : levelsLost), 1) : 1;
}

json* inBag(Bag& bag, int item) {
    for (json& piece : bag.pieces())
        if (piece["item_id"] == item && piece["worn_by"] == 0) return &piece;
    return nullptr;
}

void tellRecipe(Call& call) {
    Bag bag(call);
    const Recipe* recipe = recipeOf(call.num("reel_id"));
    if (!recipe) return call.reply();
    json items = json::array();
    for (const auto& [item, number] : recipe->materials)
        items.push_back({{"item_id", item},
                         {"item_number", number},
                         {"player_item_number", bag.count(item)},
                         {"item_mission_ids", std::to_string(missionWith(item))},
                         {"item_description", "掉落"}});
    if (recipe->piece != 0)
        items.push_back({{"item_id", recipe->piece},
                         {"item_number", 1},
                         {"player_item_number", bag.count(recipe->piece)},
                         {"item_description", "原装备"}});
    const json* piece =
        call.request.contains("player_item_id") ? bag.find(call.num("player_item_id")) : inBag(bag, recipe->piece);
    call.reply({{"require_ingot", directPrice(call, *recipe)},
                {"product_id", recipe->product},
                {"product_level", recipe->piece != 0 ? levelAfter(call, piece) : 0},
                {"gold_oil_id", piece ? numOf(*piece, "gold_oil_id") : 0},
                {"require_items", items}});
}

// Ingots stand in for the materials, not for the piece.
void make(Call& call, int reelId, json* worn) {
    Bag bag(call);
    const json* reel = bag.find(reelId);
    const Recipe* recipe = reel ? recipeOf((*reel)["item_id"]) : nullptr;
    if (!recipe) return call.result(tooFewMaterials);
    const bool isDirect = call.num("process_type") != 0;
    json* piece = worn ? worn : inBag(bag, recipe->piece);
    const auto has = [&](const auto& material) { return bag.count(material.first) >= material.second; };
    if ((piece ? numOf(*piece, "item_id") : 0) != recipe->piece) return call.result(tooFewMaterials);
    if (!isDirect && !std::ranges::all_of(recipe->materials, has)) return call.result(tooFewMaterials);
    if (isDirect && directPrice(call, *recipe) == 0) return call.result(notOffered);
    if (!piece && !bag.hasRoomFor(recipe->product)) return call.result(noRoom);
    if (!pay(call, "ingot", isDirect ? directPrice(call, *recipe) : keepPrice(call, *recipe), tooFewIngots)) return;

    if (piece)
        piece->update({{"item_id", recipe->product}, {"upgrade_level", levelAfter(call, piece)}});
    else
        bag.add(recipe->product);
    bag.take(*bag.find(reelId));
    if (!isDirect)
        for (const auto& [item, number] : recipe->materials) bag.remove(item, number);
    call.reply({{"changed_grids_list", bag.changedGrids()}});
}

void makeOnWorn(Call& call) {
    json* piece = Bag(call).find(call.num("player_equip_item_id"));
    if (!piece || (*piece)["worn_by"] == 0) return call.result(notWorn);
    make(call, call.num("player_reel_item_id"), piece);
}

void tellNeeds(Call& call) {
    json needs = json::array();
    for (const json& reel : call["items"])
        if (const Recipe* recipe = recipeOf(reel["item_id"]); recipe && recipe->piece != 0)
            needs.push_back(with(only(reel, {"item_id", "player_item_id"}),
                                 {{"need_item_id", recipe->piece}, {"finished_item_id", recipe->product}}));
    call.reply({{"rell_need_item_list", needs}});
}

const Answers answers = {
    {"item.get_facture_reel_data", tellRecipe},
    {"item.get_player_item_facture_reel_data", tellRecipe},
    {"item.player_use_grid_reel", [](Call& call) { make(call, call.num("player_item_id"), nullptr); }},
    {"item.player_equip_use_reel", makeOnWorn},
    {"item.player_reel_need_item", tellNeeds},
};
}  // namespace
