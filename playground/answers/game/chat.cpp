// What is said to the world and to the faction. `set chat_muted 1` silences the player.
#include "playground/answers/shared/Factions.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum { worldChannel = 1, factionChannel = 2 };
enum { said = 0, tooSoon = 4, muted = 5 };
constexpr int secondsBetweenLines = 3, hour = 3600;
constexpr std::size_t longestRecord = 50;

const Remembers memory[] = {{"chat_muted", 0}, {"chat_said_at", 0}};

json entryOf(const json& speaker, const std::string& message, int time) {
    return {{"player_id", speaker["id"]}, {"nickname", speaker["nickname"]}, {"message", message}, {"send_time", time}};
}

// It begins with a greeting by one of the others.
json& factionRecord(Call& call) {
    // Kept in the world rather than with a player, so all members of a faction share one record.
    // The first access creates a null entry, which is filled below.
    json& record = call.world()["chat_records"][std::to_string(call.num("faction_id"))];
    if (!record.is_null()) return record;
    record = json::array();
    // Once the greeting is in, the record is no longer empty and the other residents add nothing.
    // It is dated an hour back, so that it stands before what is said now.
    for (const json* member : membersOf(call, call.num("faction_id")))
        if (member->contains("resident") && record.empty())
            record.push_back(entryOf(*member, "今晚帮派活动，大家记得来。", call.now() - hour));
    return record;
}

void say(Call& call) {
    if (call.num("chat_muted") != 0) return call.result(muted);
    // A line said at 1000 bars another until 1003. The absolute value matters when the clock has
    // been set back: a last line far in the future does not silence the player.
    if (std::abs(call.now() - call.num("chat_said_at")) < secondsBetweenLines) return call.result(tooSoon);
    call["chat_said_at"] = call.now();
    // The speaker has his answer before the line itself is sent round.
    call.result(said);

    const json& town = tableRow("map_城镇", call["town_id"]);  // where he is or, in the realm, was before
    const json line = {{"message_type", call.num("message_type")},
                       {"message", call.text("message")},
                       {"from_player_id", call["id"]},
                       {"from_player_nickname", call["nickname"]},
                       {"role_id", call["role_id"]},
                       {"town_key", numOf(town, "town_key")}};
    const json push = {{"message_list", json::array({line})}};
    // Any type other than the faction's goes to everyone and is not recorded.
    if (call.num("message_type") != factionChannel) return call.tellAll("chat.bro_to_players", push);

    json& record = factionRecord(call);
    record.push_back(entryOf(call.player, call.text("message"), call.now()));
    // The oldest line goes, which keeps the record at 50.
    if (record.size() > longestRecord) record.erase(0);
    // Each member gets the line through a call made in his own name.
    for (json* member : membersOf(call, call.num("faction_id")))
        call.as(*member, [&](Call& his) { his.push("chat.bro_to_players", push); });
}

const Answers answers = {
    {"chat.chat_with_players", say},
    {"chat.get_faction_chat_record",
     [](Call& call) {
         call.reply({{"chat_record_list", factionRecord(call)}});
     }},
};
}  // namespace
