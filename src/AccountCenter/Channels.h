// The platforms through which the publisher itself hands out the game. All others are partners with accounts of their
// own.
#pragma once

#include <string_view>

namespace Zelvan {

// Where players pay: on the account web, or through the channel's own shop.
enum class Payment { page, shop, shopWithToken };

struct Channel {
    std::string_view name;
    Payment payment;
};

inline constexpr Channel ownChannels[] = {
    {"qnta", Payment::page},
    {"qnta_web", Payment::page},
    {"qnta_forum", Payment::page},
    {"qnta_event", Payment::page},
    {"qnta_test", Payment::page},
    {"qnta_shop", Payment::shop},
    {"qnta_mall1", Payment::shopWithToken},
    {"qnta_mall2", Payment::shopWithToken},
    {"qnta_mall3", Payment::shopWithToken},
    {"qnta_mall4", Payment::shopWithToken},
    {"qnta_mall5", Payment::shopWithToken},
};

// Null for a partner's.
inline const Channel* ownChannel(std::string_view platform) {
    for (const Channel& channel : ownChannels)
        if (channel.name == platform) return &channel;
    return nullptr;
}

}  // namespace Zelvan
