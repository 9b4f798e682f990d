// The server's answer to a wish for friendship, wherever it was made.
#pragma once

#include "UI/Hints.h"

namespace Zelvan {

// Tells the player. True: he has a new friend.
inline bool showAddFriendResult(Dictionary* reply) {
    return showResult(reply, {{0, "添加成功", successIcon},
                              {1, "不存在该玩家"},
                              {2, "不能添加自己为好友"},
                              {3, "对方好友功能未开启"},
                              {4, "已在自己的好友列表中"},
                              {5, "超过好友上限"}}) == 0;
}

}  // namespace Zelvan
