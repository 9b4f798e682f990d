#include "playground/answers/shared/Bag.h"

#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

namespace server {

namespace {
constexpr int slots = 6, weaponSlot = 202, clothesSlot = 204;
constexpr int firstGrids = 70, firstStack = 20;  // of a veteran
constexpr int lastFirstId = 1000;

json newPiece(int id, int item, int number, int grid, int wornBy = 0) {
    return {{"player_item_id", id}, {"item_id", item},    {"number", number}, {"grid_id", grid},
            {"worn_by", wornBy},    {"upgrade_level", 1}, {"gold_oil_id", 0}};
}

int stackOf(int item) {
    return std::max(numOf(rowOf("item", item), "max_repeat_num"), 1);
}

bool isInBag(const json& piece) {
    return piece["worn_by"] == 0;
}

// The last but one, so that the bag holds something better. 0: there is none.
int pieceFor(const json& role, int slot) {
    const json fitting = rows(
        "item", "select * from item where type_id = ? and require_level <= ? order by require_level desc, quality desc",
        {slot - Bag::firstSlot + 1, role["level"]});
    std::vector<int> items;
    for (const json& item : fitting)
        if (numOf(item, "equip_job_" + textOf(kindOf(role), "job")) != 0) items.push_back(item["id"]);
    return items.empty() ? 0 : items[items.size() > 1 ? 1 : 0];
}

// A veteran lacks one piece, his partners have only weapon and clothes.
void dress(json& pieces, const json& role, bool isMain) {
    for (int slot = Bag::firstSlot; slot < Bag::firstSlot + slots - 1; ++slot) {
        const int item = isMain || slot == weaponSlot || slot == clothesSlot ? pieceFor(role, slot) : 0;
        if (item == 0) continue;
        pieces.push_back(newPiece(static_cast<int>(pieces.size()) + 1, item, 1, slot, role["player_role_id"]));
        pieces.back()["upgrade_level"] = std::max(numOf(role, "level") / 10, 1);
    }
}

// As many kinds of thing as there are, and of each kind as many as there is room for.
void fill(json& pieces) {
    const json items =
        rows("item",
             "select id from (select id, type_id, row_number() over (partition by type_id order by id) as "
             "turn from item order by turn limit ?) order by type_id, id",
             {firstGrids});
    int grid = 0;
    for (const json& item : items)
        pieces.push_back(newPiece(static_cast<int>(pieces.size()) + 1, item["id"],
                                  std::min(stackOf(item["id"]), firstStack), ++grid));
}

json firstPieces(const json& person) {
    json pieces = json::array();
    if (!isVeteran(person)) return pieces;
    const json roles = firstRoles(person);
    for (const json& role : roles) dress(pieces, role, role == roles[0]);
    if (!person.contains("resident")) fill(pieces);
    return pieces;
}

void showClothes(Call& call) {
    const json* clothes = Bag(call).at(clothesSlot, call["player_role_id"]);
    call["equip_item_id"] = clothes ? numOf(*clothes, "item_id") : 0;
}

void equipNewcomer(Call& call) {
    Bag bag(call);
    for (const int slot : {weaponSlot, clothesSlot})
        if (const int item = pieceFor(mainRole(call), slot)) bag.add(item);
    // The tutorial has him upgrade his weapon before it shows him the bag.
    json* weapon = bag.at(1);
    if (weapon && slotOf((*weapon)["item_id"]) == weaponSlot) bag.put(*weapon, weaponSlot, call["player_role_id"]);
}

// Older saved pieces may be of level 0, and so worse than the shop says.
void raiseToFirstLevel(Call& call) {
    for (json& piece : call["items"]) piece["upgrade_level"] = std::max(numOf(piece, "upgrade_level"), 1);
}

const Remembers lastId("last_item_id", lastFirstId);
const RemembersMade made[] = {
    {"items", firstPieces},
    {"equip_item_id",
     [](const json& person) -> json { return isVeteran(person) ? pieceFor(firstRoles(person)[0], clothesSlot) : 0; }},
};
const Follows followers[] = {
    {"*", showClothes}, {"player.created", equipNewcomer}, {"player.login", raiseToFirstLevel}};
}  // namespace

Bag::Bag(Call& call) : call_(call), before_(call["items"]) {}

json& Bag::pieces() {
    return call_["items"];
}

json* Bag::at(int grid, int wornBy) {
    for (json& piece : pieces())
        if (piece["grid_id"] == grid && piece["worn_by"] == wornBy) return &piece;
    return nullptr;
}

json* Bag::find(int playerItemId) {
    return findIn(pieces(), "player_item_id", playerItemId);
}

int Bag::count(int item) const {
    int all = 0;
    for (const json& piece : call_["items"])
        if (isInBag(piece) && piece["item_id"] == item) all += numOf(piece, "number");
    return all;
}

int Bag::freeGrids() const {
    return grids - static_cast<int>(std::ranges::count_if(call_["items"], isInBag));
}

int Bag::firstFreeGrid() const {
    std::vector<bool> isTaken(grids + 1);
    for (const json& piece : call_["items"])
        if (isInBag(piece)) isTaken.at(piece["grid_id"]) = true;
    for (int grid = 1; grid <= grids; ++grid)
        if (!isTaken[grid]) return grid;
    return 0;
}

bool Bag::hasRoomFor(int item, int number) const {
    const int stack = stackOf(item);
    int room = freeGrids() * stack;
    for (const json& piece : call_["items"])
        if (isInBag(piece) && piece["item_id"] == item) room += std::max(stack - numOf(piece, "number"), 0);
    return number <= room;
}

bool Bag::add(int item, int number, int grid) {
    if (rowOf("item", item).empty()) throw std::runtime_error("there is no item " + std::to_string(item));
    if (!hasRoomFor(item, number)) return false;
    const int stack = stackOf(item);
    for (json& piece : pieces()) {
        if (!isInBag(piece) || piece["item_id"] != item) continue;
        const int added = std::max(std::min(number, stack - numOf(piece, "number")), 0);
        piece["number"] = numOf(piece, "number") + added;
        number -= added;
    }
    for (; number > 0; number -= stack) {
        if (grid < 1 || grid > grids || at(grid)) grid = firstFreeGrid();
        call_.add("last_item_id", 1);
        pieces().push_back(newPiece(call_["last_item_id"], item, std::min(number, stack), grid));
    }
    return true;
}

bool Bag::remove(int item, int number) {
    if (count(item) < number) return false;
    while (number > 0) {
        json& piece = *std::find_if(pieces().begin(), pieces().end(),
                                    [&](const json& one) { return isInBag(one) && one["item_id"] == item; });
        const int taken = std::min(number, numOf(piece, "number"));
        take(piece, taken);
        number -= taken;
    }
    return true;
}

void Bag::take(json& piece, int number) {
    piece["number"] = numOf(piece, "number") - number;
    if (piece["number"] <= 0) removeFrom(pieces(), "player_item_id", numOf(piece, "player_item_id"));
}

void Bag::put(json& piece, int grid, int wornBy) {
    if (json* other = at(grid, wornBy)) other->update(only(piece, {"grid_id", "worn_by"}));
    piece.update({{"grid_id", grid}, {"worn_by", wornBy}});
}

json Bag::list(int wornBy) const {
    json all = json::array();
    for (const json& piece : call_["items"])
        if (piece["worn_by"] == wornBy) all.push_back(packItem(piece));
    return all;
}

// Emptied ones first: the game turns to the page of the last.
json Bag::changedGrids() const {
    std::map<int, json> then;
    for (const json& piece : before_)
        if (isInBag(piece)) then[piece["grid_id"]] = packItem(piece);
    json changed = json::array();
    for (const json& piece : list()) {
        const auto old = then.extract(piece["grid_id"]);
        if (!old || old.mapped() != piece) changed.push_back(piece);
    }
    for (const auto& [grid, piece] : then) changed.insert(changed.begin(), json{{"grid_id", grid}, {"item_id", 0}});
    return changed;
}

json packItem(const json& piece) {
    return with(only(piece, {"grid_id", "item_id", "number", "player_item_id", "gold_oil_id", "upgrade_level"}),
                {{"price", numOf(rowOf("item", piece["item_id"]), "price")}});
}

int slotOf(int item) {
    const int type = numOf(rowOf("item", item), "type_id");
    return type >= 1 && type <= slots ? Bag::firstSlot + type - 1 : 0;
}

int growthWith(const json& item, int oil, const std::string& growth) {
    const json bonuses = table("map_oil").at("金油数据").value(std::to_string(oil), json::object());
    for (const json& bonus : bonuses.value(textOf(item, "type_id"), json::array()))
        if (numOf(bonus, "attack_type") == 0 || numOf(item, "equip_job_" + textOf(bonus, "attack_type")) != 0)
            return numOf(item, growth) + numOf(bonus, "item_" + growth);
    return numOf(item, growth);
}

}  // namespace server
