// The servers that the account service offers, all of them this one, and the characters on each.
#include "playground/server/Answers.h"

#include <openssl/evp.h>

using namespace server;

namespace {
constexpr int unknownUser = 10002, newServer = 2, month = 30 * 24 * 3600;

struct GameServer {
    std::string id, name;
    int flag;
};
const GameServer servers[] = {{"s1", "一区", 0}, {"s2", "二区", 0},         {"s3", "三区", 0},
                              {"s4", "四区", 0}, {"s5", "五区", newServer}, {"s6", "六区", newServer}};

const Remembers remembered[] = {{"own_server", ""}, {"last_play_time", 0}};

std::string base64(const std::string& text) {
    std::vector<unsigned char> coded(4 * (text.size() / 3 + 2));
    const int length = EVP_EncodeBlock(coded.data(), reinterpret_cast<const unsigned char*>(text.data()),
                                       static_cast<int>(text.size()));
    return {coded.begin(), coded.begin() + length};
}

bool hasPlayed(const json* player) {
    return (*player)["own_server"] != "";
}

json serverInfo(Call& call, const GameServer& server) {
    json characters = json::array();
    int lastPlayed = 0;
    for (json* player : call.players()) {
        const json& he = *player;
        if (he["own_server"] != server.id || he["nickname"] == "" || he["is_hidden"] != 0) continue;
        lastPlayed = std::max(lastPlayed, numOf(he, "last_play_time"));
        characters.push_back({{"uuid", he["uuid"]},
                              {"character_name", he["nickname"]},
                              {"encoded_character_name", base64(he["nickname"])},
                              {"character_level", he["level"]},
                              {"character_face_id", he["role_id"]}});
    }
    return {{"server_id", server.id},       {"server_name", server.name},
            {"server_flag", server.flag},   {"server_open_time", call.now() - month * (std::end(servers) - &server)},
            {"last_play_time", lastPlayed}, {"uuids", characters}};
}

void listServers(Call& call) {
    json list = json::array();
    for (const GameServer& server : servers) list.push_back(serverInfo(call, server));
    const bool isKnown = std::ranges::any_of(call.players(), hasPlayed);
    call.reply({{"error", isKnown ? 0 : unknownUser}, {"server_id", servers[0].id}, {"servers", list}});
}

// A further character, made for a server of the player's choice, begins with nothing.
const GameServer& serverOf(Call& call) {
    const std::string wanted = textOf(call.request, "server_id");
    if (!hasPlayed(&call.player) && !wanted.empty() && std::ranges::any_of(call.players(), hasPlayed))
        call.beginAsNewcomer();
    const auto* found =
        std::ranges::find(servers, hasPlayed(&call.player) ? call.text("own_server") : wanted, &GameServer::id);
    return found == std::end(servers) ? servers[0] : *found;
}

void logOn(Call& call) {
    const GameServer& server = serverOf(call);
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
const Answers answers = {{"/get_servers_and_roles", listServers}, {"/logon_by_uuid", logOn}};
}  // namespace
