/*
 * Plays a whole battle from two teams and a seed and writes it down blow by blow. `battleReport`
 * asks for bouts until a side has nobody standing; a bout opens with pearls and revivals, then the
 * actors take their turns through `takeTurn`, `strike` and `defend`. Health and momentum change on
 * the shared `Field` while the report is being written, so the order of the calls decides both the
 * outcome and the numbers shown. Chance comes only from the field's dice: the same teams and seed
 * give the same battle.
 */
#include "playground/server/BattleReport.h"

#include "playground/server/BattleEffects.h"

#include <algorithm>
#include <utility>

namespace server {

using namespace battle;

namespace {
enum Blow { plain = 0, counter = 1, stuntBlow = 3 };  // as "attack_type"
constexpr int momentumOfHit = 25, fullMomentum = 100;
constexpr int missChance = 10, blockChance = 15, criticalChance = 15, seriesChance = 25;  // per cent
// So that every battle ends: after the calm bouts each blow takes a growing share of health, at last of all foes.
constexpr int calmBouts = 5, aimedBouts = 20;
constexpr int buffPeriod = 3;
constexpr int recklessStunt = 26, drainingStunt = 45, healingStunt = 195;

bool isOnHimself(int stunt) {
    return stunt == 42 || stunt == 43 || stunt == 44 || stunt == 140 || stunt == 183 || stunt == healingStunt;
}

json sideOf(const Team& team) {
    // An empty team is described by a default fighter, so that the fields of a leader can still be
    // written.
    const Fighter leader = team.fighters.empty() ? Fighter{} : team.fighters.front();
    json side = {{"player_id", team.id},
                 {"player_nick_name", team.name},
                 {"main_player_role_id", team.id < 0 ? 0 : leader.id},
                 {"player_level", leader.level},
                 {"role_list", json::array()}};
    for (const Fighter& one : team.fighters) {
        // The healths are those before the battle, whenever this is called: `Field` fights with
        // copies of the fighters.
        const json role = {{"role_id", one.id},          {"role_sign", one.sign},     {"role_name", one.name},
                           {"role_job_id", one.job},     {"role_health", one.health}, {"role_max_health", one.health},
                           {"role_level", one.level},    {"stunt", one.stunt},        {"momentum", one.momentum},
                           {"role_position", one.place}, {"super_natural", one.power}};
        // The list of substitutes comes into being with its first entry, so a team without any
        // lacks that field.
        side[one.isSubstitute ? "tibu_role_list" : "role_list"].push_back({{"mission.class_role_info", role}});
    }
    // Comes last, so the team's further fields replace those above that have the same name.
    if (team.more.is_object()) side.update(team.more);
    return side;
}

// Side 0 is the left team and side 1 the right. The teams are held by pointer and must outlive the
// battle.
class Battle {
public:
    Battle(const Team& left, const Team& right, unsigned seed) : teams_{&left, &right}, field_(left, right, seed) {}

    bool stands(int side) { return !field_.standing(side).empty(); }
    bool isOver() { return !stands(0) || !stands(1); }

    json playBout() {
        json pearls = json::array();
        // `bout_` still counts the finished bouts here, so the first bout uses pearl 0. The left
        // pearl may end the battle, and then the right one no longer acts.
        for (const int side : {0, 1})
            if (bout_ < std::ssize(teams_[side]->pearls) && !isOver())
                pearls.push_back(pearlOf(field_, side, teams_[side]->pearls[bout_]));
        if (!isOver()) revive();
        ++bout_;
        // Counted after the step above, so the buff is due in bouts 3, 6 and so on.
        buffIsDue_ = teams_[1]->buff != 0 && bout_ % buffPeriod == 0;

        fights_ = json::array();
        // Goes by index because a fallen fighter's soul may be added during the loop, which would
        // invalidate iterators. The loop reaches new souls too, but `takeTurn` leaves them at
        // once.
        for (std::size_t i = 0; i < field_.actors.size() && !isOver(); ++i) takeTurn(field_.actors[i]);
        return {{"fight_list", fights_}, {"pearl_list", pearls}};
    }

private:
    void revive() {
        const Team& team = *teams_[1];
        // Runs before the bout is counted: with `revivesEvery` at 2, the fallen rise as bouts 3
        // and 5 open.
        if (team.revivesEvery == 0 || bout_ == 0 || bout_ % team.revivesEvery != 0) return;
        // The leader is found for certain: `playBout` comes here only while both sides stand, and
        // actors are never removed.
        if (!std::ranges::find(field_.actors, team.fighters.front().id, &Actor::id)->stands()) return;
        // Those off the field are passed over: a soul or a substitute has taken their place.
        for (Actor& one : field_.actors)
            if (one.side == 1 && one.isOnField && one.left == 0 && !one.isSubstitute && !one.isSoul)
                field_.setHealth(one, one.health);
    }

    // The foremost of the nearest lane. By its number a stunt hits him alone, his lane or his line.
    std::vector<Actor*> targetsOf(const Actor& attacker, Blow blow) {
        std::vector<Actor*> foes = field_.standing(1 - attacker.side);
        // Stands before the question of stunts on himself, so that these too strike foes in the
        // end and the battle cannot go on for ever.
        if (bout_ > aimedBouts) return foes;
        if (blow == stuntBlow && isOnHimself(attacker.stunt)) return {};
        // An attacker at place 2 is in lane 1. Of foes at 1, 5 and 8, the one at 5 comes first: he
        // and 8 share the lane, and he stands further in front.
        std::ranges::stable_sort(foes, {}, [&](const Actor* foe) {
            return std::tuple(std::abs(foe->lane() - attacker.lane()), foe->line());
        });
        const Actor* first = foes.front();
        // 1 reaches the lane, 2 the line and 0 the first foe alone: stunt 100 leaves 1, stunt 101
        // leaves 2. The first stays at the front of the list, and `takeTurn` relies on that.
        const int reach = blow == stuntBlow ? attacker.stunt % 3 : 0;
        std::erase_if(foes, [&](const Actor* foe) {
            return foe != first && !(reach == 1 && foe->lane() == first->lane()) &&
                   !(reach == 2 && foe->line() == first->line());
        });
        return foes;
    }

    void takeTurn(Actor& attacker) {
        // Whoever left a soul returns on his next turn with the health that it has left: a soul
        // hurt from 51 to 20 gives him 20. If it has fallen, he stays away.
        if (attacker.soul && attacker.soul->stands()) {
            std::swap(attacker.isOnField, attacker.soul->isOnField);
            field_.setHealth(attacker, attacker.soul->left);
        }
        if (!attacker.stands() || attacker.isSoul) return;

        const Blow blow = attacker.stunt != 0 && attacker.momentum >= fullMomentum ? stuntBlow : plain;
        const std::vector<Actor*> targets = targetsOf(attacker, blow);
        strike(attacker, targets, blow);
        // The kind of blow has to be asked first, since a stunt may have no targets at all. The
        // attacker himself may have fallen to a defender's power.
        if (blow != plain || !attacker.stands() || !targets.front()->stands()) return;
        // A counter is never blocked and leads to no further blow, so this goes no deeper.
        if (fights_.back()["be_fight_list"][0]["is_block"] == 1) return strike(*targets.front(), {&attacker}, counter);
        if (attacker.power == 0 || !field_.happens(seriesChance)) return;
        strike(attacker, {targets.front()}, plain);
        // The entry at the back is now the second blow, which `strike` has just added.
        fights_.back()["series_attack"] = 1;
    }

    void strike(Actor& attacker, const std::vector<Actor*>& targets, Blow blow) {
        json fight = {{"attack_role_id", attacker.id}, {"attack_type", blow}, {"be_fight_list", json::array()}};
        // The exchange lowers the flag, so only the first blow from the left side in that bout
        // carries the buff. The side is asked first, so that a blow from the right leaves the flag
        // up.
        if (attacker.side == 0 && std::exchange(buffIsDue_, false))
            fight["team_buff"] = teamBuffOf(field_, attacker, teams_[1]->buff);
        // Must come before the health is written, as a stunt may hurt or heal its user.
        if (blow == stuntBlow) beginStunt(attacker, fight);
        fight["left_health"] = attacker.left;

        for (Actor* target : targets) fight["be_fight_list"].push_back(defend(*target, attacker, blow));
        if (blow == stuntBlow && attacker.left > 0)
            for (const int type : attacker.addons) addAddon(field_, attacker, type, fight);
        if (blow != counter) addAttackPower(field_, attacker, fight);
        // A plain blow has a target, so the first entry exists; the list of a stunt may be empty.
        if (blow == plain && fight["be_fight_list"][0]["is_hit"] == 1) gainMomentum(attacker);

        fight["attack_momentum"] = attacker.momentum;
        // Settled after all effects, so that their healths belong to this fight and substitutes
        // enter before the next.
        fight["roles_left_health"] = field_.settle();
        fights_.push_back(fight);
    }

    void beginStunt(Actor& attacker, json& fight) {
        fight["stunt"] = attacker.stunt;
        attacker.momentum = 0;
        // Half is rounded down, so he cannot fall by it: 25 costs 12, and 1 costs nothing.
        if (attacker.stunt == recklessStunt) fight["self_hurt"] = field_.hurt(attacker, attacker.left / 2);
        if (attacker.stunt == drainingStunt) field_.heal(attacker, attacker.attack);
        if (attacker.stunt == healingStunt && attacker.addons.empty())
            for (Actor* ally : field_.standing(attacker.side)) field_.heal(*ally, ally->health / 10);
    }

    json defend(Actor& target, const Actor& attacker, Blow blow) {
        // The dice are rolled only as far as needed: a miss asks for neither block nor critical
        // hit, and a block cannot be critical. Changing this order changes the battle that a seed
        // gives.
        const bool isHit = !field_.happens(missChance);
        const bool isBlock = isHit && blow == plain && field_.happens(blockChance);
        const bool isCritical = isHit && !isBlock && field_.happens(criticalChance);
        // With an attack of 30, a critical plain blow and a roll of 10 give 30 * 1.5 = 45; a stunt
        // with a roll of 0 gives 30 * 2 * 0.9 = 54.
        const double strength = (blow == stuntBlow ? 2 : 1) * (isBlock || blow == counter ? 0.5 : 1) *
                                (isCritical ? 1.5 : 1) * (90 + field_.roll(21)) / 100;
        // In bout 8 each hit takes three tenths of full health on top, and from bout 15 on all of
        // it.
        const double fury = target.health / 10.0 * std::max(bout_ - calmBouts, 0);
        // The bounds need a target with at least 1 health left, which holds because only standing
        // ones are aimed at.
        const double meant = std::clamp<double>(attacker.attack * strength + fury, 1, target.left);
        const int hurt = field_.hurt(target, isHit ? static_cast<int>(meant) : 0);
        if (isHit && blow == plain) gainMomentum(target);

        json defence = {{"role_id", target.id},          {"hurt", hurt},
                        {"left_health", target.left},    {"role_momentum", target.momentum},
                        {"is_hit", int(isHit)},          {"is_block", int(isBlock)},
                        {"is_critical", int(isCritical)}};
        if (isHit && blow == stuntBlow) defence["be_stunt"].push_back({{"be_stunt", attacker.stunt}});
        // A miss wakes no powers.
        if (isHit) addDefencePowers(field_, attacker, target, defence);
        return defence;
    }

    static void gainMomentum(Actor& actor) {
        // Without a stunt there is nothing to save up for, so momentum stays as it is.
        if (actor.stunt != 0) actor.momentum += momentumOfHit;
    }

    const Team* teams_[2];
    Field field_;
    json fights_;
    // The bouts begun so far; pearls and revivals still see the number of the last one.
    int bout_ = 0;
    bool buffIsDue_ = false;
};
}  // namespace

// If a team has nobody from the start, there are no bouts. Should both sides have fallen, the
// right one counts as the winner.
json battleReport(const Team& left, const Team& right, unsigned seed) {
    Battle battle(left, right, seed);
    json bouts = json::array();
    while (!battle.isOver()) bouts.push_back(battle.playBout());
    return {{"player_data", json::array({sideOf(left), sideOf(right)})},
            {"bout_list", bouts},
            {"winner_player_id", battle.stands(0) ? left.id : right.id}};
}

// A missing id, name or list of fighters throws, as does a fighter without id, sign or name.
Team teamFrom(const json& written) {
    Team team{.id = written.at("id"), .name = written.at("name"), .more = written.value("more", json())};
    team.pearls = written.value("pearls", team.pearls);
    for (const json& one : written.at("fighters")) {
        Fighter fighter{.id = one.at("id"), .sign = one.at("sign"), .name = one.at("name")};
        const std::pair<const char*, int*> numbers[] = {{"job", &fighter.job},       {"level", &fighter.level},
                                                        {"place", &fighter.place},   {"health", &fighter.health},
                                                        {"attack", &fighter.attack}, {"stunt", &fighter.stunt},
                                                        {"power", &fighter.power},   {"momentum", &fighter.momentum}};
        // A number that is left out keeps the default of `Fighter`, such as 30 for the attack. The
        // pointers lead into `fighter`, so it is added to the team only after this loop.
        for (const auto& [name, number] : numbers) *number = one.value(name, *number);
        team.fighters.push_back(fighter);
    }
    return team;
}

}  // namespace server
