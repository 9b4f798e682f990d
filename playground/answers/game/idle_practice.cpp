// Idle practice: experience every few seconds, until the time is up or he gets to his feet.
#include "playground/answers/shared/Battles.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
constexpr char gained[] = "practice.gained";
constexpr int fullSeconds = 8 * 3600, gainSeconds = 10, experiencePerLevel = 2, experienceGained = 66;

const Remembers remembered[] = {{"practice_seconds_left", 0}, {"practice_gained", 0}};

void goOn(Call& call) {
    if (call["practice_seconds_left"] >= gainSeconds) call.raiseLater(gainSeconds, gained);
}

void gain(Call& call) {
    const int experience = call.num("level") * experiencePerLevel;
    call.add("practice_seconds_left", -gainSeconds);
    call.add("experience", experience);
    call.add("practice_gained", experience);
    call.push("player.practice_notify", {{"notify_type", experienceGained}, {"data", experience}});
    goOn(call);
}

void start(Call& call) {
    if (call["practice_seconds_left"] == 0) call["practice_seconds_left"] = fullSeconds;
    call.reply();
    goOn(call);
}

// Who has finished while he was away sits for another second, and then hears of it.
void tell(Call& call) {
    call.reply({{"practice_time", std::max(call.num("practice_seconds_left"), int(call["practice_gained"] != 0))},
                {"practice_experience", call["practice_gained"]},
                {"attack", combatOf(call.player)}});
    goOn(call);
}

void end(Call& call) {
    call.cancel(gained);
    call.player.update({{"practice_seconds_left", 0}, {"practice_gained", 0}});
    call.reply();
}

const Answers answers = {
    {"player.start_practice", start},
    {"player.get_practice_data", tell},
    {"player.sign_finished_practice", end},
    {"player.cancel_practice", end},
};
const Follows gains(gained, gain);
}  // namespace
