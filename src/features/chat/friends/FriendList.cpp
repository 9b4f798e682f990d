#include "features/chat/friends/FriendList.h"

#include <algorithm>
#include <climits>

namespace Zelvan {

namespace {
using Entries = FriendList::Entries;

const FriendEntry* entryIn(const Entries& entries, int id) {
    const auto found = std::ranges::find(entries, id, &FriendEntry::id);
    return found == entries.end() ? nullptr : &*found;
}

bool dropFrom(Entries& entries, int id) {
    return std::erase_if(entries, [id](const FriendEntry& entry) { return entry.id == id; }) > 0;
}

Entries mostUnreadFirst(Entries entries) {
    std::ranges::stable_sort(entries, std::greater(), &FriendEntry::unread);
    return entries;
}
}  // namespace

const FriendEntry* FriendList::find(int id) const {
    return entryIn(shown_, id);
}

void FriendList::setBook(FriendGroup group, Entries entries) {
    Entries& book = books_[group];
    book.clear();
    for (FriendEntry& entry : entries) {
        entry.group = group;
        if (!entryIn(book, entry.id)) book.push_back(std::move(entry));
    }
    for (FriendEntry& shown : shown_)
        if (const FriendEntry* known = shown.group == group ? entryIn(book, shown.id) : nullptr) shown = *known;
    std::erase_if(shown_, [&](const FriendEntry& one) { return one.group == group && !entryIn(book, one.id); });
}

void FriendList::build_friend_info() {
    for (const FriendEntry& entry : mostUnreadFirst(books_[FriendGroup::friends]))
        insert_to_friend_info(entry, shown_.size());
    for (const FriendEntry& entry : books_[FriendGroup::contacts])
        if (entry.unread != 0 && !find(entry.id)) insert_to_friend_info(entry, find_new_contact_insert_pos({}));
    for (const FriendEntry& entry : mostUnreadFirst(books_[FriendGroup::black]))
        insert_to_friend_info(entry, shown_.size());
}

void FriendList::placeNewFriends() {
    for (const FriendEntry& entry : books_[FriendGroup::friends]) {
        const FriendEntry* known = find(entry.id);
        if (known && known->group == FriendGroup::friends) continue;
        dropFrom(shown_, entry.id);
        insert_to_friend_info(entry, find_new_friend_insert_pos());
    }
}

bool FriendList::placeStranger(int id, const FriendEntry& selected) {
    const FriendEntry* entry = entryIn(books_[FriendGroup::contacts], id);
    if (entry && !find(id)) insert_to_friend_info(*entry, find_new_contact_insert_pos(selected));
    return entry;
}

void FriendList::insert_to_friend_info(FriendEntry entry, std::size_t position) {
    if (entry.group == FriendGroup::friends) dropFrom(books_[FriendGroup::black], entry.id);
    shown_.insert(shown_.begin() + std::ptrdiff_t(position), std::move(entry));
}

// Just above the black list; at the end when there is nothing else.
std::size_t FriendList::find_new_friend_insert_pos() const {
    for (std::size_t position = shown_.size(); position > 0; --position)
        if (shown_[position - 1].group != FriendGroup::black) return position;
    return shown_.size();
}

// Below all who have the player's attention.
std::size_t FriendList::find_new_contact_insert_pos(const FriendEntry& selected) const {
    for (std::size_t position = shown_.size(); position > 0; --position) {
        const FriendEntry& above = shown_[position - 1];
        if (above.group == FriendGroup::black) continue;
        if (above.id == selected.id || above.unread != 0 || selected.group == FriendGroup::black) return position;
    }
    return 0;
}

bool FriendList::remove(int id) {
    bool wasListed = false;
    for (auto& [group, book] : books_) wasListed |= dropFrom(book, id);
    if (wasListed) dropFrom(shown_, id);
    return wasListed;
}

void FriendList::everywhere(int id, const std::function<void(FriendEntry&)>& change) {
    const auto changeIn = [&](Entries& entries) {
        for (FriendEntry& entry : entries)
            if (entry.id == id) change(entry);
    };
    changeIn(shown_);
    for (auto& [group, book] : books_) changeIn(book);
}

void FriendList::setOnline(int id, bool isOnline) {
    everywhere(id, [isOnline](FriendEntry& entry) { entry.isOnline = isOnline; });
}

void FriendList::markRead(int id) {
    everywhere(id, [](FriendEntry& entry) { entry.unread = 0; });
}

bool FriendList::countUnread(int id) {
    const auto found = std::ranges::find(shown_, id, &FriendEntry::id);
    if (found == shown_.end()) return false;
    if (found->unread < INT_MAX) ++found->unread;
    return true;
}

}  // namespace Zelvan
