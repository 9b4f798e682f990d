#include "features/chat/friends/ZV_UIChatPage.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "features/chat/friends/ZV_UIChatFriend.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int cellTouched = 10;
}

void ZV_UIChatPage::config() {
    setConstants({{"width", 226}, {"height", 403}, {"cell_y", 352.4f}, {"cell_y_inc", 101.2f}});
}

void ZV_UIChatPage::loadUIFace() {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        const float y = getFloatConfig("cell_y") - float(i) * getFloatConfig("cell_y_inc");
        cells_[i] = place(autoreleased(new ZV_UIChatFriend), center, getFloatConfig("width") / 2, y, this);
        cells_[i]->setVisible(false);
        cells_[i]->bindOnTouchWithTarget(this, box(int(i)), cellTouched);
    }
}

void ZV_UIChatPage::showFriends(std::span<const FriendEntry> entries, Selected selected) {
    selected_ = std::move(selected);
    clear_halo();
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(i < entries.size());
        if (i >= entries.size()) continue;
        cells_[i]->setFriendID(entries[i]);
        cells_[i]->showBubble(entries[i].unread != 0);
    }
}

void ZV_UIChatPage::selectOne() {
    if (!cells_.front()->isVisible()) return;
    const auto remembered = std::ranges::find_if(
        cells_, [this](const ZV_UIChatFriend* cell) { return cell->isVisible() && cell->playerId() == currentId_; });
    change_current_cell(remembered == cells_.end() ? cells_.front() : *remembered);
}

void ZV_UIChatPage::ZVOnTouch(Object* data, int tag) {
    if (tag == cellTouched) change_current_cell(itemAt(cells_, numOf(data)));
}

void ZV_UIChatPage::clear_halo() {
    for (ZV_UIChatFriend* cell : cells_) cell->showHalo(false);
}

void ZV_UIChatPage::change_current_cell(ZV_UIChatFriend* cell) {
    clear_halo();
    cell->showHalo(true);
    cell->showBubble(false);
    currentId_ = cell->playerId();
    selected_(cell->entry());
}

}  // namespace Zelvan
