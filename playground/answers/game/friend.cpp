// Friends, the black list and private letters. Whoever has a letter in "friend_letters" is a contact; the made-up
// people answer theirs.
#include "playground/server/Answers.h"

using namespace server;

namespace {
// Keeps friends, a black list and letters for each player, and tells friends when he comes or
// goes. A letter is stored twice, once with the sender and once with the receiver, and "other"
// names the partner in both copies. Contacts are not stored but gathered from the letters. Sending
// keeps the sender's copy, answers him, then runs receive on the other's behalf, which keeps the
// second copy and pushes it. Since friends are added by name, a name that leads to somebody else
// is changed at login.
enum { added = 0, noSuchPlayer = 1, himself = 2, friendAlready = 4, tooManyFriends = 5 };
enum { deleted = 7, notDeleted = 8, sent = 9, onBlackList = 10 };
// The first three are the groups that listGroup is asked for, and tellGroup also answers with
// friends or black as its result.
enum { friends = 12, contacts = 13, black = 14, online = 15, offline = 16, came = 17, went = 18, stranger = 19 };
// The 200 letters are shared by all of a player's contacts, not counted for each.
constexpr std::size_t mostFriends = 50, mostLetters = 200;
constexpr double secondsToAnswer = 2;

// A letter has "other", "from_id", "message", "send_time" and "unread".
const Remembers memory[] = {{"friend_ids", json::array(), {501, 502, 504, 506, 508}},
                            {"friend_black_ids", json::array(), json::array({507})},
                            {"friend_letters", json::array()}};

// Removes every entry equal to the id and tells whether there was one; "ids" must already be an
// array, or get_ref throws.
bool drop(json& ids, int id) {
    return std::erase(ids.get_ref<json::array_t&>(), json(id)) > 0;
}

int unreadFrom(Call& call, int id) {
    int count = 0;
    for (const json& letter : call["friend_letters"]) count += letter["other"] == id && letter["unread"] == 1;
    return count;
}

// Contacts come in the order of their oldest kept letter, each once. Any group other than contacts
// and black yields the friends.
json idsOf(Call& call, int group) {
    if (group != contacts) return call[group == black ? "friend_black_ids" : "friend_ids"];
    json ids = json::array();
    for (const json& letter : call["friend_letters"])
        if (!holds(ids, letter["other"])) ids.push_back(letter["other"]);
    return ids;
}

void listGroup(Call& call) {
    json list = json::array();
    for (const int id : idsOf(call, call.num("group"))) {
        json* person = call.person(id);
        // An id that leads to nobody is left out of the list, though it stays in the player's
        // figures.
        if (!person) continue;
        json entry =
            with(only(*person, {"nickname", "role_id"}), {{"friend_id", id}, {"message_count", unreadFrom(call, id)}});
        // The question is put on the other's behalf, for call itself would tell about the asking
        // player. It has to come before push_back, which copies the entry.
        call.as(*person, [&](Call& his) { entry["is_online"] = his.isOnline() ? online : offline; });
        list.push_back(entry);
    }
    call.reply({{"friendinfo_list", list}});
}

void tellGroup(Call& call) {
    const json* person = call.personCalled(call.text("friend_nickname"));
    // Friends are looked through first, so an id in both lists counts as a friend.
    for (const int group : {friends, black})
        if (person && holds(idsOf(call, group), (*person)["id"])) return call.result(group);
    call.result(stranger);
}

void addFriend(Call& call) {
    const json* person = call.personCalled(call.text("friend_nickname"));
    if (!person) return call.result(noSuchPlayer);
    // Compares addresses, not ids: the player is himself only if the lookup returns his own
    // record.
    if (person == &call.player) return call.result(himself);
    const int id = numOf(*person, "id");
    if (holds(call["friend_ids"], id)) return call.result(friendAlready);
    if (call["friend_ids"].size() >= mostFriends) return call.result(tooManyFriends);
    // Nobody may be friend and black at once. This waits until all checks have passed, so a
    // refused request leaves the black list as it was.
    drop(call["friend_black_ids"], id);
    call["friend_ids"].push_back(id);
    call.result(added);
}

// Forgets him altogether: friend list, black list and letters. The letters must go too, or he
// would still turn up among the contacts; they are removed one at a time until none is left.
// Having had only letters from him is enough for "deleted".
void deleteFriend(Call& call) {
    const int id = call.num("friend_id");
    bool wasListed = drop(call["friend_ids"], id);
    // With |= the drop runs even when he was already found among the friends; a short-circuiting
    // || would skip it.
    wasListed |= drop(call["friend_black_ids"], id);
    while (removeFrom(call["friend_letters"], "other", id)) wasListed = true;
    call.result(wasListed ? deleted : notDeleted);
}

// "other" is the partner and "from" the writer. They are equal only in a received letter, which
// therefore starts with unread 1, while one's own starts with 0.
void keepLetter(Call& call, int other, int from, const std::string& message) {
    json& letters = call["friend_letters"];
    letters.push_back({{"other", other},
                       {"from_id", from},
                       {"message", message},
                       {"send_time", call.now()},
                       {"unread", int(from == other)}});
    // New letters go to the end, so the first is the oldest: the 201st pushes it out, whoever it
    // was exchanged with.
    if (letters.size() > mostLetters) letters.erase(0);
}

json unreadList(Call& call) {
    json list = json::array();
    for (const int id : idsOf(call, contacts))
        if (unreadFrom(call, id) > 0) list.push_back({{"friend_id", id}});
    return {{"unreceive_list", list}};
}

// Here call belongs to the receiver. Of the sender only "id" and "nickname" are read, so a
// cut-down record will do.
void receive(Call& call, const json& sender, const std::string& message) {
    keepLetter(call, sender["id"], sender["id"], message);
    call.push("friend.receive_message_from_friend", {{"friend_id", sender["id"]},
                                                     {"nickname", sender["nickname"]},
                                                     {"message", message},
                                                     {"timestamp", call.now()}});
    // Must follow keepLetter, or the list would lack the letter that has just come.
    call.push("friend.get_unreceive_friend_list", unreadList(call));
}

void sendLetter(Call& call) {
    json* person = call.person(call.num("friend_id"));
    if (!person) return call.result(noSuchPlayer);
    // It is the receiver's black list that counts; the sender's own does not keep him from
    // writing.
    if (holds((*person)["friend_black_ids"], call["id"])) return call.result(onBlackList);
    const std::string message = call.text("message");
    keepLetter(call, numOf(*person, "id"), call["id"], message);
    call.reply({{"result", sent}, {"nickname", call["nickname"]}, {"message", message}, {"timestamp", call.now()}});
    call.as(*person, [&](Call& his) { receive(his, call.player, message); });
    // Only residents answer by themselves. The closure takes a copy of id and nickname rather than
    // the pointer, which need not be valid two seconds later.
    if (person->contains("resident"))
        call.later(secondsToAnswer, [sender = only(*person, {"id", "nickname"})](Call& then) {
            receive(then, sender, "收到，回头一起下副本。");
        });
}

// Letters come oldest first and stay unread, as only markRead clears the flag. If the person is
// not found, the letters are still listed, under an empty nickname.
void listLetters(Call& call) {
    const int id = call.num("friend_id");
    const json* person = call.person(id);
    json list = json::array();
    for (const json& letter : call["friend_letters"])
        if (letter["other"] == id) list.push_back(only(letter, {"from_id", "message", "send_time"}));
    call.reply(
        {{"friend_id", id}, {"nickname", person ? textOf(*person, "nickname") : ""}, {"chat_record_list", list}});
}

void markRead(Call& call) {
    for (json& letter : call["friend_letters"])
        if (letter["other"] == call.num("friend_id")) letter["unread"] = 0;
}

// On his way to the realm or back he is still there.
template <int state>
void tellFriends(Call& call) {
    // Residents are never announced. For others the opposite side, realm or not, is asked whether
    // he has a town there; if so he has merely changed sides and nobody is told.
    bool isThere = call.player.contains("resident");
    call.at(!call.inRealm, [&](Call& his) { isThere |= his.town() != 0; });
    if (isThere) return;
    for (json* other : call.players())
        if (holds((*other)["friend_ids"], call["id"]))
            call.as(*other, [&](Call& his) {
                his.push("friend.notify_online_state", {{"player_id", call["id"]}, {"state", state}});
            });
}

// Friends are found by name, and all veterans begin with the same.
void takeOwnName(Call& call) {
    // If the name leads to another record, the id is put behind it: "Li" with id 7 becomes "Li7".
    // An empty name is left alone.
    const std::string name = call.text("nickname");
    if (!name.empty() && call.personCalled(name) != &call.player) call["nickname"] = name + call["id"].dump();
}

const Follows login("player.login", takeOwnName);
const Answers answers = {
    {"friend.get_friend_list", listGroup},
    {"friend.get_group", tellGroup},
    {"friend.add_friend", addFriend},
    {"friend.delete_friend", deleteFriend},
    {"friend.send_message_to_friend", sendLetter},
    {"friend.get_friendinfo_chatrecord_list", listLetters},
    {"friend.check_receive_message", markRead},
    {"friend.get_unreceive_friend_list", [](Call& call) { call.reply(unreadList(call)); }},
};
// Both kinds of town raise their own events, so each needs its pair; tellFriends sorts out moves
// between them.
const Follows presence[] = {{"town.arrived", tellFriends<came>},
                            {"town.left", tellFriends<went>},
                            {"st_town.arrived", tellFriends<came>},
                            {"st_town.left", tellFriends<went>}};
}  // namespace
