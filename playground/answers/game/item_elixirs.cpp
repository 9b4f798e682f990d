// Elixirs, from the bag or for ingots. A role keeps how many of each it has taken as "elixirs".
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum Result { done = 0, tooFewIngots = 5, noElixir = 7, noEffect = 8 };
constexpr int firstType = 11001, lastType = 11003;
constexpr int leastGain = 5;  // the game adds it to what it is told
constexpr const char* attributeOfType[] = {"strength", "agile", "intellect"};

int typeOf(int item) {
    return numOf(rowOf("item", item), "type_id");
}

int gradeOf(int item) {
    return item % 10;
}

int ingotsFor(int item) {
    return 20 * gradeOf(item);
}

int timesTaken(const json& role, int item) {
    return numOf(role.value("elixirs", json::object()), std::to_string(item));
}

// Of the one taken last.
int extraGain(const json& role, int item) {
    return 5 * (gradeOf(item) + 1 - timesTaken(role, item));
}

Result mayTake(const json* role, int item) {
    if (typeOf(item) < firstType || typeOf(item) > lastType) return noElixir;
    return !role || timesTaken(*role, item) > gradeOf(item) ? noEffect : done;
}

void take(json& role, int item) {
    const int times = timesTaken(role, item) + 1;
    role["elixirs"][std::to_string(item)] = times;
    const char* attribute = attributeOfType[typeOf(item) - firstType];
    role[attribute] = numOf(role, attribute) + leastGain + extraGain(role, item);
}

void list(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.reply();
    json records = rows("item", "select id as item_id, type_id as type from item where type_id between ? and ?",
                        {firstType, lastType});
    for (json& record : records) {
        const int item = record["item_id"];
        record.update({{"times", timesTaken(*role, item)}, {"ingot", ingotsFor(item)}});
        if (const json* stack = findIn(call["items"], "item_id", item))
            record.update({{"number", Bag(call).count(item)}, {"grid_id", (*stack)["grid_id"]}});
    }
    call.reply({{"player_role_id", call.num("player_role_id")}, {"record_list", records}});
}

void takeFromBag(Call& call) {
    Bag bag(call);
    json *role = findRole(call, call.num("player_role_id")), *stack = bag.at(call.num("grid_id"));
    const int item = stack ? numOf(*stack, "item_id") : 0;
    if (const Result refusal = mayTake(role, item)) return call.result(refusal);
    bag.take(*stack);
    take(*role, item);
    call.reply({{"changed_grids_list", bag.changedGrids()}});
}

void buy(Call& call) {
    json* role = findRole(call, call.num("player_role_id"));
    const int item = call.num("item_id");
    if (const Result refusal = mayTake(role, item)) return call.result(refusal);
    if (!pay(call, "ingot", ingotsFor(item), tooFewIngots)) return;
    take(*role, item);
    call.result(done);
}

void tellGain(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    call.reply({{"add_value", role ? extraGain(*role, call.num("elixir_item_id")) : 0}});
}

const Answers answers = {
    {"item.get_player_role_elixir_record", list},
    {"item.player_use_grid_elixir", takeFromBag},
    {"item.player_use_ingot_elixir", buy},
    {"item.get_player_role_elixir_data", tellGain},
};
}  // namespace
