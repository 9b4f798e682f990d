#include "features/chat/faction/ZV_UIFactionChatPage.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "features/chat/faction/ZV_UIFactionChatFriend.h"

namespace Zelvan {

void ZV_UIFactionChatPage::config() {
    setConstants({{"width", 226}, {"height", 506}, {"cell_y", 455.4f}, {"cell_y_inc", 101.2f}});
}

void ZV_UIFactionChatPage::loadUIFace() {
    for (std::size_t i = 0; i < cards_.size(); ++i) {
        const float y = getFloatConfig("cell_y") - float(i) * getFloatConfig("cell_y_inc");
        cards_[i] = place(autoreleased(new ZV_UIFactionChatFriend), center, getFloatConfig("width") / 2, y, this);
        cards_[i]->setVisible(false);
    }
}

void ZV_UIFactionChatPage::showMembers(std::span<const Ref<Object>> members) {
    for (std::size_t i = 0; i < cards_.size(); ++i) {
        cards_[i]->setVisible(i < members.size());
        if (i >= members.size()) continue;
        Dictionary* member = dictOf(members[i].get(), "faction_member");
        cards_[i]->setFriendID(numOf(member, "player_id"), textOf(member, "player_name"), numOf(member, "role_Id"),
                               numOf(member, "player_level"));
    }
}

}  // namespace Zelvan
