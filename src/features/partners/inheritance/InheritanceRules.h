// The numbers of an inheritance, and the question that names its price.
#pragma once

#include "core/Names.h"

#include <array>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// For 武力, 绝技 and 法术: what comes from the level, from training and from elixirs.
using AttributeRow = std::array<long long, 3>;
using AttributeTable = std::array<AttributeRow, 3>;
AttributeTable attributeTableOf(Dictionary* reply);

struct InheritancePrices {
    int ingots = 0, coins = 0;
    int skillWithIngots = 0, skillWithCoins = 0;

    static InheritancePrices of(Dictionary* reply);
    // "" where that way would change nothing.
    std::string coinQuestion() const;
    std::string ingotQuestion() const;
};

}  // namespace Zelvan
