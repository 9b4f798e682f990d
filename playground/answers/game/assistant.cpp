// The daily assistant: it counts the chores done, gives awards for them, and sells back yesterday's.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;

namespace {
constexpr int jadeToken = 14, mostFishTokens = 20, backPrice = 20;

const Daily today[] = {{"chores_done", 0}, {"chores_claimed", json::array()}};
const Remembers missed("chores_missed", json::array(), json::array({3, 4, 6, 7, 9, 10, 11, 12, 13, 14, 15}));

// What is remembered of a chore that has been bought back.
constexpr struct {
    int type;
    const char* name;
    // What the field is set to on buying back. A 1 also tells noteMissed that the field counts
    // what is left; with another value it counts what is used, and the value is the highest that
    // still passes as missed.
    int value;
} boughtBack[] = {{3, "salary_taken", 0},  {4, "soul_rerolls", 2},  {6, "fate_free_hires", 1},
                  {7, "flower_times", 1},  {9, "dice_throws", 1},   {10, "incense_times", 1},
                  {11, "fate_summons", 1}, {12, "peaches_left", 1}, {13, "soul_stones_claimed", 0},
                  {14, "pet_feeds", 1},    {15, "agate_times", 1}};

// Some count what is left, and the others what is used.
void noteMissed(Call& call) {
    // The list starts afresh, so what wasn't bought back by now is gone. With agate_times at 2,
    // type 15 is noted; with soul_rerolls at 3, above its 2, type 4 is not.
    call["chores_missed"] = json::array();
    for (const auto& [type, name, value] : boughtBack)
        if (value == 1 ? call[name] >= 1 : call[name] <= value) call["chores_missed"].push_back(type);
}

void tellAwards(Call& call) {
    json fields = {{"complete_number", call["chores_done"]}, {"festival_times", 1}};
    // A claimed award with id 3 becomes the field assistant_award_id3; unclaimed ones get no
    // field.
    for (const json& id : call["chores_claimed"]) fields["assistant_award_id" + id.dump()] = 1;
    call.reply(fields);
}

void giveAward(Call& call) {
    enum { given, vipTooLow, tooFewChores, bagFull, givenAlready };
    const int id = call.num("id");
    const json award = table("map_assistant").at("玉牌领取").value(std::to_string(id), json());
    // An id that the table doesn't have is answered like one already claimed.
    if (award.is_null() || holds(call["chores_claimed"], id)) return call.result(givenAlready);
    if (call.num("vip_level") < numOf(award, "vip")) return call.result(vipTooLow);
    if (call.num("chores_done") < numOf(award, "次数")) return call.result(tooFewChores);
    // The last of the checks, because it already changes the bag. The claim is noted only behind
    // it, so a full bag leaves the award to be fetched later.
    if (!Bag(call).add(jadeToken, numOf(award, "玉牌"))) return call.result(bagFull);
    call["chores_claimed"].push_back(id);
    call.add("skill", numOf(award, "阅历"));
    // Whatever goes beyond 20 is lost: 18 and 5 more make 20.
    call["fish_tokens"] = std::min(call.num("fish_tokens") + numOf(award, "龙鱼令"), mostFishTokens);
    call.result(given);
}

void sellBack(Call& call) {
    enum { sold = 0, tooFewIngots = 70, notMissed = 71 };
    // A reference to the remembered list, so the erasing below lasts and each missed chore can be
    // bought back once.
    json& missed = call["chores_missed"];
    const auto found = std::find(missed.begin(), missed.end(), call.num("back_times_type"));
    if (found == missed.end()) return call.result(notMissed);
    if (!pay(call, "ingot", backPrice, tooFewIngots)) return;
    for (const auto& chore : boughtBack)
        if (chore.type == *found) call[chore.name] = chore.value;
    // Only after the loop, which still reads the type through this iterator.
    missed.erase(found);
    call.result(sold);
}

// Runs whenever a module raises chore.done, and pushes the new total to the player at once.
void countChore(Call& call) {
    call.add("chores_done", 1);
    call.push("assistant.complete_number", {{"complete_number", call["chores_done"]}});
}

const Answers answers = {
    {"assistant.info", tellAwards}, {"assistant.get_award", giveAward}, {"player.back_times", sellBack}};

const Follows counting("chore.done", countChore);  // raised by the modules that have one
const Follows evening("day.over", noteMissed);

const Amends offers("player.get_game_assistant_info", [](Call& call, json& fields) {
    // Without missed chores the reply gets no back_times_list from here, not even an empty one.
    for (const json& type : call["chores_missed"])
        fields["back_times_list"].push_back({{"back_times_type", type}, {"ingot", backPrice}});
});
}  // namespace
