// The dragonballs. A ball's "position" is its grid in the bag, or 0 while it lies at the altar.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>
#include <utility>

using namespace server;

namespace {
enum { done = 0, bagFull = 1, altarFull = 6, tooFewCoins = 7, tooFewIngots = 8, noOfferingsLeft = 9, failed = 21 };
enum { locked = 14, gridTaken = 17, wrongBall = 18, notWearable = 20 };
// Positions below 10 other than the altar's 0 are where balls are worn; 10 to 25 are the sixteen
// grids of the store.
constexpr int altar = 0, altarCells = 6, firstStore = 10, lastStore = 25, atEaten = 11;
constexpr int highOffering = 5, offeringCoins = 1000000, buffSeconds = 300;
constexpr int foodKind = 23, scrapKind = 27, firstLockedLevel = 6, highestLevel = 10, expPerQuality = 40;
constexpr const char* colours[] = {"green", "blue", "purple", "gold"};  // qualities 2 to 5

json ballOf(int id, int kind, int position, int level = 1, int exp = 0) {
    return {
        {"player_dragonball_id", id}, {"dragonball_id", kind}, {"position", position}, {"level", level}, {"exp", exp}};
}

const Remembers balls("dragonballs", json::array(),
                      json::array({ballOf(1, 3, 1, 4, 600), ballOf(2, 8, 10, 6, 1500), ballOf(3, 7, 11),
                                   ballOf(4, 8, 12), ballOf(5, 13, 13, 2, 70), ballOf(6, foodKind, 14),
                                   ballOf(7, 15, 15), ballOf(8, scrapKind, altar, 0)}));
// The last id given out. The balls above use 1 to 8, and sacrifice counts up before it uses the
// number, so the next ball gets 9.
const Remembers lastId("dragonball_last_id", 0, 8);
const Daily normalLeft("dragonball_normal_left", 10, 10);
const Daily highLeft("dragonball_high_left", 20, 30);
const Remembers buff("dragonball_buff", 0, 0);  // 1 to 3: so many more balls next time
const Remembers buffEnd("dragonball_buff_end", 0, 0);

// The row of the table for this ball. A kind that is not in the table throws.
const json& kindOf(const json& ball) {
    for (const json& kind : table("map_dragonball"))
        if (numOf(kind, "id") == numOf(ball, "dragonball_id")) return kind;
    throw std::runtime_error("no such kind of dragonball");
}

// Takes a copy, so dropping the position does not touch the stored ball.
json told(json ball) {
    ball.erase("position");
    return ball;
}

// The pointer leads into the stored array; adding or removing balls can make it stale.
json* findBall(Call& call, const json& id) {
    return findIn(call["dragonballs"], "player_dragonball_id", id);
}

json atAltar(Call& call) {
    json list = json::array();
    for (const json& ball : call["dragonballs"])
        if (ball["position"] == altar) list.push_back(told(ball));
    return list;
}

// The list may hold whole balls or bare ids; both are accepted.
std::vector<int> idsAsked(Call& call) {
    std::vector<int> ids;
    for (const json& id : call.value("dragonball_list"))
        ids.push_back(id.is_object() ? numOf(id, "player_dragonball_id") : id.get<int>());
    return ids;
}

void startBuff(Call& call) {
    call["dragonball_buff_end"] = call.now() + buffSeconds;
}

// A buff that has run out is gone.
int buffSecondsLeft(Call& call) {
    // An end of 0 means that no time was set yet, so the 300 seconds begin at the first look.
    if (call.num("dragonball_buff_end") == 0) startBuff(call);
    const int seconds = std::max(0, call.num("dragonball_buff_end") - call.now());
    if (seconds == 0) call["dragonball_buff"] = 0;
    return seconds;
}

void tellAltar(Call& call) {
    const int seconds = buffSecondsLeft(call);
    call.reply({{"buff_id", call["dragonball_buff"]},
                {"buff_time", seconds},
                {"remain_normal_count", call["dragonball_normal_left"]},
                {"remain_high_level_count", call["dragonball_high_left"]},
                {"tmp_grid_dragon_ball_list", atAltar(call)}});
}

// As the game names it before.
int highOfferingIngots(Call& call) {
    const int vipLevel = call.num("vip_level"), left = call.num("dragonball_high_left");
    // The price depends on the VIP level and the offerings left. Above level 5 it rises in steps
    // of ten: 50 left cost 100 - 10 * (49 / 10) = 60 ingots, 30 left cost 80, the last ten cost
    // 100 each.
    if (vipLevel <= 2) return 50;
    if (vipLevel <= 5) return left > 15 ? 50 : 60;
    if (left > 50) return left > 55 ? 50 : 60;
    return 100 - 10 * ((left - 1) / 10);
}

void sacrifice(Call& call) {
    const bool isHigh = call.num("type") == highOffering;
    const char* left = isHigh ? "dragonball_high_left" : "dragonball_normal_left";
    // A buff of 2 means three balls from this offering.
    const int count = 1 + call.num("dragonball_buff");
    if (call.num(left) <= 0) return call.result(noOfferingsLeft);
    // All balls of the offering must fit: with 4 at the altar, 3 more would make 7 and are
    // refused.
    if (int(atAltar(call).size()) + count > altarCells) return call.result(altarFull);
    // The coins are checked before the ingots are paid and taken only afterwards, so a refusal for
    // either costs nothing.
    if (call["coins"] < offeringCoins) return call.result(tooFewCoins);
    if (isHigh && !pay(call, "ingot", highOfferingIngots(call), tooFewIngots)) return;
    call.add("coins", -offeringCoins);
    call.add(left, -1);
    json won = json::array();
    for (int i = 0; i < count; ++i) {
        call.add("dragonball_last_id", 1);
        // Only normal offerings yield scrap, about one ball in four. Scrap has level 0, the others
        // start at 1.
        const bool isScrap = !isHigh && call.random(1, 4) == 1;
        const int kind = isScrap ? scrapKind : call.random(7, foodKind);
        call["dragonballs"].push_back(ballOf(call.num("dragonball_last_id"), kind, altar, isScrap ? 0 : 1));
        won.push_back(told(call["dragonballs"].back()));
    }
    // Set after the balls are made, as it counts for the next offering: a high one leaves one or
    // two extra balls, a normal one leaves none.
    call["dragonball_buff"] = isHigh ? call.random(1, 2) : 0;
    startBuff(call);
    call.reply({{"dragon_ball_list", won}});
}

void collect(Call& call) {
    json collected = json::array();
    int grid = firstStore;
    // Each ball goes to the first free grid from 10 on. A grid just filled is found taken in the
    // next round, so the search moves on by itself. Past 25 it stops, and the remaining balls stay
    // at the altar.
    for (const int id : idsAsked(call)) {
        while (findIn(call["dragonballs"], "position", grid)) ++grid;
        json* ball = findBall(call, id);
        if (!ball || grid > lastStore) break;
        (*ball)["position"] = grid;
        collected.push_back(told(*ball));
    }
    // A ball that lands in grid 25 still counts as done; full is told only when the search had to
    // go beyond it.
    call.reply({{"result", grid > lastStore ? bagFull : done}, {"dragon_ball_list", collected}});
}

void sell(Call& call) {
    for (const int id : idsAsked(call)) {
        // The price is read before the ball is removed, since the pointer is of no use afterwards.
        if (const json* ball = findBall(call, id)) call.add("coins", numOf(kindOf(*ball), "price"));
        removeFrom(call["dragonballs"], "player_dragonball_id", id);
    }
    call.result(done);
}

void tellBag(Call& call) {
    json list = json::array();
    for (const json& ball : call["dragonballs"])
        if (ball["position"] != altar)
            list.push_back({{"position", ball["position"]}, {"player_dragonball", told(ball)}});
    call.reply({{"dragonball_list", list}});
}

void moveBall(Call& call) {
    json* ball = findBall(call, call.num("player_dragonball_id"));
    const int grid = call.num("to_grid_id");
    if (!ball) return call.result(wrongBall);
    // The ball's own grid counts as taken too, so a move onto the spot is refused.
    if (findIn(call["dragonballs"], "position", grid)) return call.result(gridTaken);
    // Food can only lie in the store, not be worn.
    if (grid < firstStore && (*ball)["dragonball_id"] == foodKind) return call.result(notWearable);
    (*ball)["position"] = grid;
    call.result(done);
}

// From level 6 on a ball is locked until it has eaten as many balls of each colour as its kind
// asks for. Below that level a shortage does not matter.
bool isLocked(const json& ball) {
    for (const std::string colour : colours)
        if (numOf(ball, "merge_" + colour + "_count") < numOf(kindOf(ball), colour + "_count"))
            return numOf(ball, "level") >= firstLockedLevel;
    return false;
}

// Gives the result back instead of answering, so that mergeAll can call it many times for one
// request. Nothing is changed before the last refusal has been passed.
int eat(Call& call, int eaterId, int eatenId, bool takesItsGrid) {
    json *eater = findBall(call, eaterId), *eaten = findBall(call, eatenId);
    if (!eater || !eaten || eater == eaten) return failed;
    const json &kind = kindOf(*eater), &food = kindOf(*eaten);
    const int quality = numOf(food, "quality_id"), cost = numOf(food, "1_costs");
    if (call["coins"] < cost) return tooFewCoins;
    if (isLocked(*eater)) {
        // A locked ball takes only food of its own effect, and each such meal counts towards the
        // colour of the food's quality: quality 4 is index 2, purple.
        if (food["effect_id"] != kind["effect_id"]) return locked;
        const std::string count = std::string("merge_") + colours[(quality - 2) % 4] + "_count";
        (*eater)[count] = numOf(*eater, count) + 1;
    }
    call.add("coins", -cost);
    // An eater with 600 that eats a ball of quality 3 with 70 gets 600 + 70 + 3 * 40 = 790. The
    // level then climbs as many steps as this allows, up to 10.
    const int exp = numOf(*eater, "exp") + numOf(*eaten, "exp") + quality * expPerQuality;
    int level = numOf(*eater, "level");
    while (level < highestLevel && exp >= numOf(kind, std::to_string(level + 1) + "_exp")) ++level;
    eater->update({{"exp", exp}, {"level", level}});
    if (takesItsGrid) (*eater)["position"] = (*eaten)["position"];
    // Comes last, because both pointers lead into the array that is changed here.
    removeFrom(call["dragonballs"], "player_dragonball_id", eatenId);
    return done;
}

// The ball that is moved is the eater, the one it is dropped on is eaten. With target 11 the eater
// also takes over the grid of its meal.
void merge(Call& call) {
    call.result(eat(call, call.num("from_player_dragonball_id"), call.num("to_player_dragonball_id"),
                    call.num("target_grid_idx") == atEaten));
}

// The best ball in store eats the others there.
void mergeAll(Call& call) {
    // The ids are gathered first, as each meal removes a ball from the array.
    std::vector<int> ids;
    for (int grid = firstStore; grid <= lastStore; ++grid)
        if (const json* ball = findIn(call["dragonballs"], "position", grid))
            ids.push_back(numOf(*ball, "player_dragonball_id"));
    if (ids.empty()) return call.result(failed);
    // Quality decides, then level, and among equals the lowest grid. Food counts as quality 0, so
    // it eats the others only when the store holds nothing better.
    const int best = std::ranges::max(ids, {}, [&](int id) {
        const json& ball = *findBall(call, id);
        const int quality = ball["dragonball_id"] == foodKind ? 0 : numOf(kindOf(ball), "quality_id");
        return std::pair(quality, numOf(ball, "level"));
    });
    bool hasEaten = false;
    // The best ball is in the list itself, but eat refuses a ball that would eat itself. One
    // refusal does not stop the rest, and a single meal makes the whole a success.
    for (const int id : ids) hasEaten |= eat(call, best, id, false) == done;
    call.result(hasEaten ? done : failed);
}

const Answers answers = {{"dragonball.get_tmp_dragonball_basic_info", tellAltar},
                         {"dragonball.sacrifice", sacrifice},
                         {"dragonball.collect_dragonball", collect},
                         {"dragonball.sell_dragonball", sell},
                         {"dragonball.get_dragonball_list", tellBag},
                         {"dragonball.move", moveBall},
                         {"dragonball.merge", merge},
                         {"dragonball.one_key_merge", mergeAll}};
}  // namespace
