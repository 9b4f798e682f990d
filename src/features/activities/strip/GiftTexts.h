// What is said about the gift packs that the server keeps for the player.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

enum GiftType { factionWarGift = 6, contestGift = 12, returnGift = 13 };

// With markup. A contest's prize comes as numbers, and is put into words.
std::string giftMessage(Dictionary* gift);
// All that a pack held; "" when it was empty.
std::string rewardText(Dictionary* reward);

}  // namespace Zelvan
