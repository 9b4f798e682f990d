// What comes out of the festival's two gifts, in words.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Object;
}

namespace Zelvan {

enum class FestivalGift : unsigned char { small = 1, big = 2 };

struct GiftAward {
    std::string name;
    bool isNotable = false;
};
GiftAward giftAward(FestivalGift gift, Object* award);  // of its "type", "count" and "award_id"

}  // namespace Zelvan
