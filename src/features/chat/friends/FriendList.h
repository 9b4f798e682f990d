// The server's three books of other players, and the one list that is shown of them.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace Zelvan {

// A contact has written to the player without being his friend.
enum class FriendGroup : unsigned char { none = 0, friends = 12, contacts = 13, black = 14 };

struct FriendEntry {
    int id = 0;
    std::string nickname;
    int roleId = 0;
    bool isOnline = false;
    int unread = 0;
    FriendGroup group = FriendGroup::none;
};

class FriendList {
public:
    using Entries = std::vector<FriendEntry>;

    const Entries& shown() const { return shown_; }
    const FriendEntry* find(int id) const;  // among the shown

    void setBook(FriendGroup group, Entries entries);  // who is shown keeps his place, or goes
    // Friends who have written, contacts who have, the other friends, the black list.
    void build_friend_info();

    // From their books into the shown list.
    void placeNewFriends();
    bool placeStranger(int id, const FriendEntry& selected);  // false when he is not in his

    bool remove(int id);  // false: he is in no book
    void setOnline(int id, bool isOnline);
    void markRead(int id);
    bool countUnread(int id);  // one more; false: he is not shown

private:
    void insert_to_friend_info(FriendEntry entry, std::size_t position);
    std::size_t find_new_friend_insert_pos() const;
    std::size_t find_new_contact_insert_pos(const FriendEntry& selected) const;
    void everywhere(int id, const std::function<void(FriendEntry&)>& change);

    std::map<FriendGroup, Entries> books_;
    Entries shown_;
};

}  // namespace Zelvan
