// Five members of the faction, one under the other.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <array>
#include <span>

namespace Zelvan {

class ZV_UIFactionChatFriend;

class ZV_UIFactionChatPage : public ZVContentPlaneBase {
public:
    static constexpr int cardCount = 5;

    void showMembers(std::span<const Ref<Object>> members);  // the first five

    void config() override;
    void loadUIFace() override;

private:
    std::array<ZV_UIFactionChatFriend*, cardCount> cards_{};  // children
};

}  // namespace Zelvan
