#include "playground/server/BattleReport.h"

#include <algorithm>
#include <random>

namespace server {

namespace {
using json = nlohmann::json;

enum Blow { plain = 0, counter = 1, stuntBlow = 3 };  // as "attack_type"
constexpr int firstMomentum = 50, momentumOfHit = 25, fullMomentum = 100;
constexpr int missChance = 10, blockChance = 15, criticalChance = 15;  // per cent
constexpr int calmBouts = 5;  // after them each blow takes a growing share of health, so that every battle ends

struct Actor : Fighter {
    int side = 0;
    int left = health, momentum = firstMomentum;

    int line() const { return (place - 1) / 3; }
    int lane() const { return (place - 1) % 3; }
};

json sideOf(const Team& team) {
    const Fighter leader = team.fighters.empty() ? Fighter{} : team.fighters.front();
    json side = {{"player_id", team.id},
                 {"player_nick_name", team.name},
                 {"main_player_role_id", team.id < 0 ? 0 : leader.id},
                 {"player_level", leader.level},
                 {"role_list", json::array()}};
    for (const Fighter& one : team.fighters) {
        const json role = {{"role_id", one.id},         {"role_sign", one.sign},     {"role_name", one.name},
                           {"role_job_id", one.job},    {"role_health", one.health}, {"role_max_health", one.health},
                           {"role_level", one.level},   {"stunt", one.stunt},        {"momentum", firstMomentum},
                           {"role_position", one.place}};
        side["role_list"].push_back({{"mission.class_role_info", role}});
    }
    if (team.more.is_object()) side.update(team.more);
    return side;
}

class Battle {
public:
    Battle(const Team& left, const Team& right, unsigned seed) : dice_(seed) {
        for (const Fighter& one : left.fighters) actors_.push_back({one, 0});
        for (const Fighter& one : right.fighters) actors_.push_back({one, 1});
        std::ranges::stable_sort(actors_, {}, &Actor::place);
        // Whoever leads the left team in place opens the battle.
        const auto opener = std::ranges::find(actors_, 0, &Actor::side);
        if (opener != actors_.end()) std::rotate(actors_.begin(), opener, actors_.end());
    }

    bool stands(int side) const {
        return std::ranges::any_of(actors_, [&](const Actor& one) { return one.side == side && one.left > 0; });
    }
    bool isOver() const { return !stands(0) || !stands(1); }

    json playBout() {
        ++bout_;
        fights_ = json::array();
        for (Actor& actor : actors_)
            if (actor.left > 0 && !isOver()) takeTurn(actor);
        return {{"fight_list", fights_}, {"pearl_list", json::array()}};
    }

private:
    bool happens(int chance) { return static_cast<int>(dice_() % 100) < chance; }

    // The foremost of the nearest lane. By its number a stunt hits him alone, his lane or his line.
    std::vector<Actor*> targetsOf(const Actor& attacker, Blow blow) {
        std::vector<Actor*> foes;
        for (Actor& one : actors_)
            if (one.side != attacker.side && one.left > 0) foes.push_back(&one);
        std::ranges::stable_sort(foes, {}, [&](const Actor* foe) {
            return std::tuple(std::abs(foe->lane() - attacker.lane()), foe->line());
        });
        const Actor* first = foes.front();
        const int reach = blow == stuntBlow ? attacker.stunt % 3 : 0;
        std::erase_if(foes, [&](const Actor* foe) {
            return foe != first && !(reach == 1 && foe->lane() == first->lane()) &&
                   !(reach == 2 && foe->line() == first->line());
        });
        return foes;
    }

    void takeTurn(Actor& attacker) {
        const Blow blow = attacker.stunt != 0 && attacker.momentum >= fullMomentum ? stuntBlow : plain;
        const std::vector<Actor*> targets = targetsOf(attacker, blow);
        strike(attacker, targets, blow);
        const bool isBlocked = fights_.back()["be_fight_list"][0]["is_block"] == 1;
        if (isBlocked && targets.front()->left > 0) strike(*targets.front(), {&attacker}, counter);
    }

    void strike(Actor& attacker, const std::vector<Actor*>& targets, Blow blow) {
        json defences = json::array(), healths = json::array();
        for (Actor* target : targets) {
            defences.push_back(defend(*target, attacker, blow));
            healths.push_back({{"role_id", target->id}, {"left_health", target->left}});
        }
        if (blow == stuntBlow) attacker.momentum = 0;
        if (blow == plain && defences[0]["is_hit"] == 1) gainMomentum(attacker);
        fights_.push_back({{"attack_role_id", attacker.id},
                           {"attack_type", blow},
                           {"stunt", blow == stuntBlow ? attacker.stunt : 0},
                           {"attack_momentum", attacker.momentum},
                           {"left_health", attacker.left},
                           {"be_fight_list", defences},
                           {"roles_left_health", healths}});
    }

    json defend(Actor& target, const Actor& attacker, Blow blow) {
        const bool isHit = !happens(missChance);
        const bool isBlock = isHit && blow == plain && happens(blockChance);
        const bool isCritical = isHit && !isBlock && happens(criticalChance);
        const double strength = (blow == stuntBlow ? 2 : 1) * (isBlock || blow == counter ? 0.5 : 1) *
                                (isCritical ? 1.5 : 1) * (90 + static_cast<int>(dice_() % 21)) / 100;
        const double fury = target.health / 10.0 * std::max(bout_ - calmBouts, 0);
        const double meant = std::clamp<double>(attacker.attack * strength + fury, 1, target.left);
        const int hurt = isHit ? static_cast<int>(meant) : 0;
        target.left -= hurt;
        if (isHit && blow == plain) gainMomentum(target);
        return {{"role_id", target.id},          {"hurt", hurt},
                {"left_health", target.left},    {"role_momentum", target.momentum},
                {"is_hit", int(isHit)},          {"is_block", int(isBlock)},
                {"is_critical", int(isCritical)}};
    }

    static void gainMomentum(Actor& actor) {
        if (actor.stunt != 0) actor.momentum += momentumOfHit;
    }

    std::mt19937 dice_;
    std::vector<Actor> actors_;
    json fights_;
    int bout_ = 0;
};
}  // namespace

json battleReport(const Team& left, const Team& right, unsigned seed) {
    Battle battle(left, right, seed);
    json bouts = json::array();
    while (!battle.isOver()) bouts.push_back(battle.playBout());
    return {{"player_data", json::array({sideOf(left), sideOf(right)})},
            {"bout_list", bouts},
            {"winner_player_id", battle.stands(0) ? left.id : right.id}};
}

}  // namespace server
