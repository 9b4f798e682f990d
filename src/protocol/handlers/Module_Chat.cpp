#include "protocol/Module_Chat.h"

#include "UI/ContentTypes.h"
#include "core/Clock.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Dictionary.h"
#include "game/chat/ChatCache.h"
#include "game/chat/ChatShield.h"
#include "protocol/Replies.h"

using namespace Zelvan;

namespace {
bool isShielded(Object* line) {
    constexpr int world = 1;
    if (numOf(line, "message_type") != world) return false;
    const std::string entry = shieldEntry(numOf(line, "from_player_id"));
    const int since = UserDefaults::getInt(entry);
    if (since == 0) return false;
    if (serverNow() - since <= shieldSeconds) return true;
    UserDefaults::setInt(entry, 0);
    UserDefaults::flush();
    return false;
}
}  // namespace

int Module_Chat::procBro_to_players(Dictionary* push) {
    if (!isFunctionOpen(function::chat)) return -1;
    Dictionary* lines = Dictionary::create();
    for (const Entry& line : entriesOf(dictOf(push, "message_list")))
        if (!isShielded(line.value)) lines->set(line.value, lines->count());

    Dictionary* heard = record({{"message_list", lines}});
    if (auto* cache = ChatCache::_instance()) cache->async_handle_bro_to_players(heard);
    return forwardReply(
        heard, {{panel::chat, reply::chat::bro_to_players_world}, {panel::chat, reply::chat::bro_to_players_faction}});
}
