// The account service: the servers that it offers, all of them this one, and whose the characters on them are.
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { good = 0, unknownUser = 10002, boundToAnother = 10012, boundToNobody = 10013 };
constexpr int newServer = 2, month = 30 * 24 * 3600;

struct GameServer {
    std::string id, name;
    int flag;
};
const GameServer servers[] = {{"s1", "一区", 0}, {"s2", "二区", 0},         {"s3", "三区", 0},
                              {"s4", "四区", 0}, {"s5", "五区", newServer}, {"s6", "六区", newServer}};

// The account's user, "" for a guest's character, and what the game has told of it last.
const Remembers remembered[] = {{"own_server", ""},
                                {"last_play_time", 0},
                                {"account_user", ""},
                                {"account_phone", ""},
                                {"account_shown", json::object()}};

// logOn fills in own_server, so an empty one means that the character has never logged on.
bool hasPlayed(const json* player) {
    return (*player)["own_server"] != "";
}

// The owner is the name of the field to compare, account_user or account_phone. An empty name must
// match nobody: guests have an empty user, and all of them would otherwise pass for one account's
// characters.
std::vector<json*> charactersOf(Call& call, const char* owner, const std::string& name) {
    std::vector<json*> characters = call.players();
    std::erase_if(characters, [&](const json* one) { return name.empty() || (*one)[owner] != name; });
    return characters;
}

// One server's entry, with the user's characters that play there and aren't hidden. The server has
// to be an element of the array itself, not a copy, as its age comes from its place there: s6, the
// last, opened one month ago and s1 six.
json serverInfo(Call& call, const GameServer& server) {
    json characters = json::array();
    int lastPlayed = 0;
    for (const json* one : charactersOf(call, "account_user", textOf(call.request, "user_id"))) {
        const json& he = *one;
        if (he["own_server"] != server.id || he["is_hidden"] != 0) continue;
        lastPlayed = std::max(lastPlayed, numOf(he, "last_play_time"));
        characters.push_back(with(he["account_shown"], {{"uuid", he["uuid"]}}));
    }
    return {{"server_id", server.id},       {"server_name", server.name},
            {"server_flag", server.flag},   {"server_open_time", call.now() - month * (std::end(servers) - &server)},
            {"last_play_time", lastPlayed}, {"uuids", characters}};
}

void listServers(Call& call) {
    json list = json::array();
    for (const GameServer& server : servers) list.push_back(serverInfo(call, server));
    // Asks for characters on whichever server, hidden ones included. An unknown user still gets
    // the whole list, only with the error beside it.
    const bool isKnown = !charactersOf(call, "account_user", textOf(call.request, "user_id")).empty();
    call.reply({{"error", isKnown ? good : unknownUser}, {"server_id", servers[0].id}, {"servers", list}});
}

// Binding to the same user again succeeds and changes nothing. A character that has a user is
// never moved to another one, nor back to a guest by an empty user_id.
void bindRole(Call& call) {
    json& user = call["account_user"];
    const std::string wanted = textOf(call.request, "user_id");
    if (user != "" && user != wanted) return call.reply({{"error", boundToAnother}});
    user = wanted;
    call.reply({{"error", good}});
}

void tellOwner(Call& call) {
    const json& user = call["account_user"];
    call.reply({{"error", user == "" ? boundToNobody : good}, {"user_id", user}});
}

// Keeps what serverInfo later shows of this character in the list of servers.
void noteCharacter(Call& call) {
    call["account_shown"] = with(only(call.request, {"character_name", "encoded_character_name", "character_level"}),
                                 {{"character_face_id", call.num("character_face_id")}});
    call.reply({{"error", good}});
}

// A phone's further characters begin with nothing.
const GameServer& serverOf(Call& call) {
    // The user is copied out before the character begins anew, and put back afterwards so that the
    // binding outlasts it.
    const std::string phone = textOf(call.request, "device_uuid"), user = call["account_user"];
    // A character that has never played begins anew if another one on the same phone has. An empty
    // device_uuid matches nobody and so changes nothing.
    if (!hasPlayed(&call.player) && std::ranges::any_of(charactersOf(call, "account_phone", phone), hasPlayed)) {
        call.beginAsNewcomer();
        call["account_user"] = user;
    }
    call["account_phone"] = phone;
    // The character's own server goes before the one asked for. Whoever first logs on to s5 and
    // later asks for s2 gets s5 again; an id that isn't in the list leads to the first server.
    std::string wanted = call["own_server"];
    if (wanted.empty()) wanted = textOf(call.request, "server_id");
    const auto* found = std::ranges::find(servers, wanted, &GameServer::id);
    return found == std::end(servers) ? servers[0] : *found;
}

void logOn(Call& call) {
    const GameServer& server = serverOf(call);
    // Only after serverOf, which tells a new character by its still empty own_server.
    call.player.update({{"own_server", server.id}, {"last_play_time", call.now()}});
    call.reply({{"error", 0},
                {"time", call.now()},
                {"server", server.id + ".playground"},
                {"server_name", server.name},
                {"player_id", call["login"]},
                {"town_key", call["town_key"]},
                {"game_server_host", "127.0.0.1"},
                {"game_server_port", 8001},
                {"game_server_hash", "playground"},
                {"vip_system", true},
                {"recharge_enable", true},
                {"letter_enable", true},
                {"show_update_notice", call["show_update_notice"] != 0},
                {"world_boss_robot_enable", true},
                {"world_faction_war_enable", call["world_faction_war_enable"] != 0},
                {"wei_xin_app_ext_enable", false},
                {"max_sale_items", 10},
                {"max_sale_ingots", 5500},
                {"max_chat_length", 60}});
}

const Remembers switches[] = {{"show_update_notice", 0}, {"world_faction_war_enable", 0}};  // for plays to set
const Answers answers = {{"/get_servers_and_roles", listServers},
                         {"/bind_role", bindRole},
                         {"/get_user_for_uuid", tellOwner},
                         {"/update_gameinfo_to_uuid", noteCharacter},
                         {"/logon_by_uuid", logOn}};
}  // namespace
