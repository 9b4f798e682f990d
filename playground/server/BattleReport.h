// A battle from two teams and a seed: plain blows, stunts, misses, blocks with counters, critical hits and deaths.
#pragma once

#include <nlohmann/json.hpp>

#include <string>
#include <vector>

namespace server {

struct Fighter {
    int id = 0;  // each its own, over both teams
    std::string sign = "", name = "";
    int job = 1, level = 1;
    int place = 5;  // 1 to 3 in front, 7 to 9 behind, each from the top
    int health = 100, attack = 30;
    int stunt = 0;  // used when his momentum is full
};

struct Team {
    int id = 0;  // the player's; of monsters minus the number of their team
    std::string name = "";
    std::vector<Fighter> fighters{};  // the first leads
    nlohmann::json more{};            // further fields of the record "battle_side"
};

// The record "battle" of the messages. It ends when one team has fallen; the left one strikes first.
nlohmann::json battleReport(const Team& left, const Team& right, unsigned seed);

}  // namespace server
