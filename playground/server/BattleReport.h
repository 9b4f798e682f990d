// A battle from two teams and a seed: plain blows, stunts, misses, blocks with counters, critical hits and deaths, and
// whatever the teams bring along in powers, add-ons, pearls and substitutes.
#pragma once

#include <nlohmann/json.hpp>

#include <string>
#include <vector>

namespace server {

inline constexpr int lastStunt = 228, lastPower = 73, firstAddon = 4, lastAddon = 20, lastPearl = 22;

struct Fighter {
    int id = 0;  // each its own, over both teams
    std::string sign = "", name = "";
    int job = 1, level = 1;
    int place = 5;  // 1 to 3 in front, 7 to 9 behind, each from the top
    int health = 100, attack = 30;
    int stunt = 0;  // used when his momentum is full
    int momentum = 50;
    int power = 0;              // supernatural
    std::vector<int> addons{};  // the types of the events that come with his stunt
    bool isSubstitute = false;  // he waits for his place to fall free
};

struct Team {
    int id = 0;  // the player's; of monsters minus the number of their team
    std::string name = "";
    std::vector<Fighter> fighters{};  // the first leads
    nlohmann::json more{};            // further fields of the record "battle_side"
    std::vector<int> pearls{};        // kinds; one opens each bout, until all have acted
    // As the monsters' file monster_group_<number> tells the game:
    int buff = 0;          // "team_buff_type", every third bout
    int revivesEvery = 0;  // so many bouts the leader raises the fallen
};

// Written with the names above: a team's id, name, more, pearls and fighters, and their numbers.
Team teamFrom(const nlohmann::json& written);

// The record "battle" of the messages. It ends when one team has fallen; the left one strikes first.
nlohmann::json battleReport(const Team& left, const Team& right, unsigned seed);

}  // namespace server
