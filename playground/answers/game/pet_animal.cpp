// The training of the dragon pet. Each day's first three feeds for ingots are lucky, and every third of either kind.
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Functions.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
// Here luckyFeedsADay holds for ingots only, and petFunction is the function that must be open
// before the pet gets its first level.
constexpr int stages = 10, levels = 10, luckyFactor = 10, luckyFeedsADay = 3, petFunction = 60;

const Daily today[] = {{"pet_feeds", 20}, {"pet_fed_coins", 0}, {"pet_fed_ingots", 0}};
// A pet_level of 0 means that there is no pet yet; the follower named hatching, at the end, raises
// it to 1.
const Remembers remembered[] = {{"pet_level", 0, 1}, {"pet_stage", 1}, {"pet_exp", 0}};

// Levels and stages are counted from 1 and joined into one running number, the key of the cost
// table: level 3, stage 4 gives 2 * 10 + 4 = 24, and level 10, stage 10 gives 100.
int overallStage(Call& call) {
    return (call.num("pet_level") - 1) * stages + call.num("pet_stage");
}

int neededExperience(Call& call) {
    const json& costs = table("map_dragon").at("宠物升级消耗");
    // The table is keyed by text, and a stage without a row is read as an empty object rather than
    // raising an exception.
    return numOf(costs.value(std::to_string(overallStage(call)), json::object()), "需求经验");
}

json petOf(Call& call) {
    return {{"lv", call["pet_level"]},
            {"stage", call["pet_stage"]},
            {"exp", call["pet_exp"]},
            {"feed_number", call["pet_feeds"]}};
}

// A full last stage waits for the game's request to go up a level.
void growStages(Call& call) {
    // One lucky feed can fill several stages, hence the loop. What is left over is carried into
    // the next stage.
    while (call.num("pet_stage") < stages && call.num("pet_exp") >= neededExperience(call)) {
        // The cost must be taken off before the stage rises, since neededExperience reads the
        // current stage and would otherwise charge for the next one.
        call.add("pet_exp", -neededExperience(call));
        call.add("pet_stage", 1);
    }
}

// Once growStages has run, only the tenth stage can still be full, so feed and goUp use this as
// the sign that a level is finished.
bool isFull(Call& call) {
    return call.num("pet_exp") >= neededExperience(call);
}

void feed(Call& call) {
    // The codes go to the game as numbers, and those without a value count on from 1:
    // mustGrowFirst is 2, tooFewIngots 3, tooFewCoins 4. A new name in between would shift them.
    enum { failed = 1, mustGrowFirst, tooFewIngots, tooFewCoins, atTheTop = 7 };
    const bool forIngots = call.num("type") == 1;
    // A full pet takes no food. Below the overall stage 100 the player must ask for the next level
    // first; at 100 there is none.
    if (isFull(call)) return call.result(overallStage(call) < levels * stages ? mustGrowFirst : atTheTop);
    if (call.num("pet_feeds") <= 0) return call.result(failed);
    if (!(forIngots ? pay(call, "ingot", 200, tooFewIngots) : pay(call, "coins", 50000, tooFewCoins))) return;

    const char* fed = forIngots ? "pet_fed_ingots" : "pet_fed_coins";
    call.add(fed, 1);
    // The counter already includes this feed. For ingots the feeds 1, 2, 3, 6 and 9 are lucky, for
    // coins 3, 6 and 9; each kind has its own count. A lucky feed gives 2000 for ingots or 400 for
    // coins, a plain one 200 or 40.
    const bool isLucky = call.num(fed) % 3 == 0 || (forIngots && call.num(fed) <= luckyFeedsADay);
    const int gain = (forIngots ? 200 : 40) * (isLucky ? luckyFactor : 1);
    call.add("pet_exp", gain);
    // Lucky feeds are not taken from the day's 20, so a player can feed more often than that.
    if (!isLucky) call.add("pet_feeds", -1);
    call.raise("chore.done");
    // Growing comes before the reply, so that petOf shows the stage and the experience that remain
    // after it.
    growStages(call);
    call.reply(with(petOf(call), {{"award_exp", gain}, {"is_lucky", int(isLucky)}}));
}

// The level rises only from a full last stage, and experience beyond its cost is dropped. The
// reply is empty whether or not anything changed.
void goUp(Call& call) {
    if (isFull(call) && call.num("pet_level") < levels) {
        call.add("pet_level", 1);
        call["pet_stage"] = 1;
        call["pet_exp"] = 0;
    }
    call.reply();
}

// What the request's players have.
void tellPets(Call& call, json (*petOf)(const json& person)) {
    // The function passed in picks the fields, so two requests share this loop; in here its name
    // hides the petOf above. An id that belongs to nobody is left out of the list.
    json pets = json::array();
    for (const json& id : call.value("player_list"))
        if (const json* person = call.person(id)) pets.push_back(with(petOf(*person), {{"player_id", id}}));
    call.reply({{"pet_info_list", pets}});
}

json dragonOf(const json& person) {
    return {{"pet_lv", person["pet_level"]}, {"pet_stage", person["pet_stage"]}};
}

json followerOf(const json& person) {
    return {{"pet_id", person["pet_item_id"]}};
}

const Answers answers = {
    {"pet_animal.get_players_pet_info", [](Call& call) { tellPets(call, dragonOf); }},
    {"red_envelopes.get_players_pet_info", [](Call& call) { tellPets(call, followerOf); }},
    {"pet_animal.pet_animal_info",
     [](Call& call) {
         call.reply(with(petOf(call), {{"player_id", call.num("player_id")}}));
     }},
    {"pet_animal.feed_pet_animal", feed},
    {"pet_animal.up_pet_animal", goUp},
};
// After the first change pet_level is no longer 0, so later runs leave the pet alone.
const Follows hatching("*", [](Call& call) {
    if (call["pet_level"] == 0 && isOpen(call.player, petFunction)) call["pet_level"] = 1;
});
// This adds a field to the answer that tellChores gives in player.cpp.
const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["pet_animal_times"] = call["pet_feeds"]; });
}  // namespace
