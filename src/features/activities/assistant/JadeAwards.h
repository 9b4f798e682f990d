// The day's awards of jade tokens. They are claimed in turn; each takes more chores done than the one before.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <optional>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct JadeAward {
    int chores, skill, jades, fishTokens;
};
// None when the table lacks it, or it is for higher VIP levels than the player's.
std::optional<JadeAward> jadeAward(int id);

void rememberClaimedAwards(Dictionary* info);
int nextJadeAward();  // the first that isn't claimed; 0 when the player can't have that one

struct JadeQuality {
    std::string name;
    Color3 colour;
};
JadeQuality jadeQualityAt(int playerLevel);

}  // namespace Zelvan
