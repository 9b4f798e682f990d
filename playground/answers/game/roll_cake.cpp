// The dice festival. A shake waits until its award is taken; a reroll keeps the fours and the first throw's bonus.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>
#include <array>
#include <utility>

using namespace server;

namespace {
enum { done = 0, failed = 1, tooFewIngots = 2, noShake = 4, shakeWaits = 5 };
constexpr int dice = 6, lucky = 4, rerollPrice = 10, expPerPoint = 10;

// A first throw may show a combination. Each realm level knows one more.
constexpr int bonuses[] = {0, 50000, 60000, 70000, 80000, 100000, 200000, 300000, 400000};
// The index is the face that shows four times, giving the level of the combination: four threes
// are level 1, four sixes 2, four ones 3. The entries for 0 and for the lucky four are not used.
constexpr int levelsOfFourAlike[] = {0, 3, 5, 1, 0, 4, 2}, levelOfAllDifferent = 6, levelOfFiveAlike = 7;

const Daily throws("dice_throws", 10, 10);
const Daily freeChanges("dice_free_changes", 2, 2);
const Remembers totalPoints("dice_total_points", 0, 1300);
// An empty object means that no shake is waiting. The requests below rely on this, so takeAward
// must empty it again.
const Remembers shake("dice_shake", json::object(), json::object());
const Remembers bonus("dice_bonus", 0);

int realmLevel(Call& call) {
    const json& levels = table("map_roll_cake").at("升级");
    const int exp = call.num("dice_total_points") * expPerPoint;
    // The level climbs while the experience exceeds what the present level needs; having exactly
    // that much is not enough. It stops at the last level of the table, and points count tenfold,
    // so 1300 points are 13000.
    int level = 1;
    while (level < std::ssize(levels) && numOf(levels.at(std::to_string(level)), "需求经验") < exp) ++level;
    return level;
}

int bonusOf(Call& call) {
    // Faces run from 1 to 6 and serve as the index, so place 0 stays empty.
    std::array<int, dice + 1> counts{};  // by face
    for (int die = 1; die <= dice; ++die) ++counts[numOf(call["dice_shake"], "number_" + std::to_string(die))];
    // The fours are taken out of the count, because they make no combination of their own and must
    // not win the search for the most frequent face.
    const int fours = std::exchange(counts[lucky], 0);
    const auto most = std::ranges::max_element(counts);
    // Five alike give level 7 and six alike 8. All different needs exactly one four besides five
    // single faces: with two fours the others could still be single, yet two dice would match.
    const int level = *most >= 5                 ? levelOfFiveAlike + *most - 5
                      : *most == 4               ? levelsOfFourAlike[most - counts.begin()]
                      : *most == 1 && fours == 1 ? levelOfAllDifferent
                                                 : 0;
    // A combination above the realm level brings nothing: four sixes are level 2 and pay 60000,
    // but 0 at realm level 1.
    return level <= realmLevel(call) ? bonuses[level] : 0;
}

// The same code serves both throws. On an empty shake no die is a four yet, so all six are thrown;
// on a reroll the fours stay and only the rest change.
void throwDice(Call& call) {
    json& faces = call["dice_shake"];
    int fours = 0;
    for (int die = 1; die <= dice; ++die) {
        const std::string key = "number_" + std::to_string(die);
        if (numOf(faces, key) != lucky) faces[key] = call.random(1, 6);
        fours += numOf(faces, key) == lucky;
    }
    // The type is the number of fours plus one, from 1 to 7, and is the key by which takeAward
    // finds the award.
    faces.update({{"type", fours + 1}, {"reroll_ingot", rerollPrice}});
}

void roll(Call& call) {
    // A waiting shake blocks the next throw, so an award that has not been taken cannot be
    // overwritten.
    if (call.num("dice_throws") <= 0 || !call["dice_shake"].empty()) return call.result(failed);
    call.add("dice_throws", -1);
    call.raise("chore.done");
    throwDice(call);
    // The bonus is set here only. A reroll changes the faces but neither loses the bonus nor wins
    // a new one.
    call["dice_bonus"] = bonusOf(call);
    call.reply(call["dice_shake"]);
}

// Free changes are used up before ingots are asked for. A reroll does not count as one of the
// day's throws, and it may be repeated as long as the player can pay.
void reroll(Call& call) {
    if (call["dice_shake"].empty()) return call.result(noShake);
    if (call.num("dice_free_changes") > 0)
        call.add("dice_free_changes", -1);
    else if (!pay(call, "ingot", rerollPrice, tooFewIngots))
        return;
    throwDice(call);
    call.reply(with(call["dice_shake"], {{"can_free", call["dice_free_changes"]}}));
}

void takeAward(Call& call) {
    if (call["dice_shake"].empty()) return call.result(noShake);
    const json& award = table("map_roll_cake").at("奖励").at(std::to_string(numOf(call["dice_shake"], "type")));
    call.add("skill", numOf(award, "skill"));
    call.add("coins", numOf(award, "coin") + call.num("dice_bonus"));
    // The award's points go to two places: state_point and the total from which realmLevel is
    // worked out. Taking an award can therefore open a new combination for the next throw.
    for (const char* points : {"state_point", "dice_total_points"}) call.add(points, numOf(award, "state_point"));
    // The shake is cleared last, since its type was needed to find the award. The old bonus may
    // stay, because the next roll replaces it.
    call["dice_shake"] = json::object();
    call.result(done);
}

void tellState(Call& call) {
    const json& faces = call["dice_shake"];
    // Without a shake the reply has just the result and the festival's field; with one, the faces
    // come along, so the game can show them again.
    call.reply(with(faces, {{"result", faces.empty() ? noShake : shakeWaits}, {"festival_times", 1}}));
}

void tellCount(Call& call) {
    call.reply({{"count", call["dice_throws"]}, {"free_chang_luck_times", call["dice_free_changes"]}});
}

void tellPoints(Call& call) {
    call.reply({{"total_state_point", call["dice_total_points"]}});
}

const Answers answers = {{"roll_cake.roll", roll},           {"roll_cake.reroll", reroll},
                         {"roll_cake.get_award", takeAward}, {"roll_cake.get_state", tellState},
                         {"roll_cake.get_count", tellCount}, {"roll_cake.get_total_state_point", tellPoints}};

const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["roll_cake_count"] = call["dice_throws"]; });
}  // namespace
