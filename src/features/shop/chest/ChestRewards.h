// What the daily chest holds, and which chests the next days bring.
#pragma once

#include "core/Names.h"

#include <array>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

enum ChestKind { copperChest = 5, silverChest, goldChest };
std::string chestFrame(int kind, bool isOpen);  // "" for an unknown kind

// Days are the server's "continue_day": 0 on the first of a row.
struct ComingChest {
    ChestKind kind;
    float scale;
};
std::vector<ComingChest> comingChests(int day);
float todaysChestScale(int day);

struct ChestRewards {
    enum Type { coins, fame, skill, power, xianLing, types };

    explicit ChestRewards(Dictionary* reply);  // of its "sign_award_info"

    std::array<long long, types> totals{};
    std::vector<int> flyingIcons;  // their types, in the order in which they leave the chest
};

}  // namespace Zelvan
