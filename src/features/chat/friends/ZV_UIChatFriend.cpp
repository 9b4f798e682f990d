#include "features/chat/friends/ZV_UIChatFriend.h"

#include "features/chat/window/ChatText.h"

namespace Zelvan {

namespace {
constexpr float textY = 8;
constexpr Point bubbleAnchor(0.5f, 0.6f);
constexpr int aboveHead = 1;
}  // namespace

ZV_UIChatFriend::ZV_UIChatFriend() : PlayerCard(textY) {
    const Size cell = getContentSize(), plate = background_->getContentSize();
    bubble_ =
        place(picture("ui_chat", "聊天_气泡.png"), bubbleAnchor, plate.width, plate.height, background_, aboveHead);
    forbidden_ =
        place(picture("ui_chat", "聊天_屏蔽.png"), center, plate.width / 2, plate.height / 2, background_, aboveHead);
    halo_ = place(picture("ui_chat", "聊天_好友高亮框.png"), center, cell.width / 2, cell.height / 2, this);
    for (ZVUIBase* sign : {bubble_, forbidden_, halo_}) sign->setVisible(false);
}

void ZV_UIChatFriend::setFriendID(const FriendEntry& entry) {
    entry_ = entry;
    const bool isBlack = entry.group == FriendGroup::black;
    setPlayer(entry.id, entry.nickname);
    real_build_icon(entry.roleId, isBlack);
    showForbid(isBlack);
    setLines(cardInk, entry.isOnline ? "在线" : "离线", entry.isOnline ? white : quietInk);
}

}  // namespace Zelvan
