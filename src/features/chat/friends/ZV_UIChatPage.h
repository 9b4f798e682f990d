// Four of the friend list. A page on show has one selected: the one it remembers, else the first.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/chat/friends/FriendList.h"

#include <array>
#include <span>

namespace Zelvan {

class ZV_UIChatFriend;

class ZV_UIChatPage : public ZVContentPlaneBase {
public:
    static constexpr int cellCount = 4;
    using Selected = std::function<void(const FriendEntry&)>;

    void showFriends(std::span<const FriendEntry> entries, Selected selected);  // the first four
    void selectOne();
    void remember(int id) { currentId_ = id; }
    void clear_halo();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void change_current_cell(ZV_UIChatFriend* cell);

    std::array<ZV_UIChatFriend*, cellCount> cells_{};  // children
    Selected selected_;
    int currentId_ = 0;
};

}  // namespace Zelvan
