// The dragon-fish game. The colours come in turn; a fish bursts when it is goaded at the stage "fish_bursts_at".
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
// Runs one fish per player through three figures: "fish_colour", "fish_stage" and "fish_worth".
// Painting pays a token and sets stage and worth to 1, goading pays ingots to raise both or to
// burst the fish, and picking up pays the award out and sets both back to 0. While the worth is
// not 0 no new fish can be painted, so every round ends with a pick-up. The exchange of fame
// stands apart and touches none of these figures.
enum { done, noTokens = 2, hasFish, tooFewIngots, burst, noFish, tooLittleFame };
constexpr int failed = 5, colours = 4, lastStage = 5, fullFame = 1200000, famePerToken = 200;

// "fish_worth" is what the award is multiplied by; it outlasts a burst.
const Remembers remembered[] = {
    {"fish_tokens", 3, 12}, {"fish_colour", 0}, {"fish_stage", 0}, {"fish_worth", 0}, {"fish_bursts_at", 3}};

// The keys are names of the player's own figures, since pickUp adds each amount under its key.
// Worth 16 at colour 3 gives 800 fame, 3200 skill, 16 xiu_wei and no state_point.
json awardOf(Call& call) {
    const int worth = call.num("fish_worth"), colour = call.num("fish_colour");
    return {{"fame", 50 * worth},
            {"skill", colour >= 2 ? 200 * worth : 0},
            {"xiu_wei", colour >= 3 ? worth : 0},
            {"state_point", colour >= 4 ? 2 * worth : 0}};
}

json fishOf(Call& call, const char* awardName = "return_award") {
    return {{"image_id", call["fish_colour"]}, {"find_immortal_stage", call["fish_stage"]}, {awardName, awardOf(call)}};
}

void tellFish(Call& call) {
    call.reply(
        with(fishOf(call, "last_award"), {{"can_buy_number", call["fish_tokens"]}, {"xiu_wei", call["xiu_wei"]}}));
}

void paint(Call& call) {
    if (call.num("fish_worth") != 0) return call.result(hasFish);
    if (!pay(call, "fish_tokens", 1, noTokens)) return;
    // Colours run from 1 to 4: 0 becomes 1, and 4 becomes 1 again.
    call["fish_colour"] = call.num("fish_colour") % colours + 1;
    call["fish_stage"] = call["fish_worth"] = 1;
    call.reply(with(fishOf(call), {{"remain_number", call["fish_tokens"]}}));
}

void goad(Call& call) {
    const int stage = call.num("fish_stage");
    if (stage == 0 || stage >= lastStage) return call.result(noFish);
    // Stages 1 and 2 cost 50 ingots, 3 costs 100 and 4 costs 200; std::max keeps the shift from
    // going negative at stage 1.
    if (!pay(call, "ingot", 50 << std::max(stage - 2, 0), tooFewIngots)) return;
    // The stage before this goad is what counts. With "fish_bursts_at" at 3, two goads take the
    // worth from 1 to 4 to 16 and the third bursts the fish.
    const bool bursts = stage == call.num("fish_bursts_at");
    call["fish_stage"] = bursts ? 0 : stage + 1;
    call["fish_worth"] = bursts ? 1 : 4 * call.num("fish_worth");
    call.reply(with(fishOf(call), {{"result", bursts ? burst : done}}));
}

void pickUp(Call& call) {
    if (call.num("fish_worth") == 0) return call.result(failed);
    const json award = awardOf(call);
    for (const auto& [figure, amount] : award.items()) call.add(figure, amount);
    // The colour stays, as the next painting goes on from it.
    call["fish_stage"] = call["fish_worth"] = 0;
    call.reply({{"return_award", award}, {"xiu_wei", call["xiu_wei"]}});
}

void exchangeFame(Call& call) {
    // Being long long, it keeps the product with famePerToken from overflowing an int.
    const long long count = call.num("count");
    if (count < 1) return call.result(failed);
    // What is left must still reach fullFame: from 1200400 fame a count of 2 passes and 3 does
    // not.
    if (call.num("fame") - count * famePerToken < fullFame) return call.result(tooLittleFame);
    call.add("fame", -count * famePerToken);
    call.add("xiu_wei", count);
    call.result(done);
}

const Answers answers = {{"find_immortal.open_find_immortal", tellFish},
                         {"find_immortal.start_find_immortal", paint},
                         {"find_immortal.goad", goad},
                         {"find_immortal.pickup_award", pickUp},
                         {"find_immortal.exchange_xian_ling", exchangeFame}};
}  // namespace
