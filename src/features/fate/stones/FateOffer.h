// What the exchange sells: good stones for fragments, and a few for copper.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace Zelvan {

struct FateOffer {
    static constexpr int lateStone = 44;  // sold from level 110 on

    // The best qualities first.
    static std::vector<FateOffer> catalogue(int playerLevel);

    int requireNumberByQuality() const;  // fragments
    int requireNumberByFateId() const;   // copper; where that is asked, fragments are not
    std::string priceText() const;
    std::string question() const;
    void send() const;

    int kind = 0, quality = 0, count = 1;
};

}  // namespace Zelvan
