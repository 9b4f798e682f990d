#include "login/servers/ServerChoice.h"

#include "core/Text.h"
#include "core/Values.h"

#include <algorithm>
#include <functional>

namespace Zelvan {

namespace {
constexpr std::size_t recent_server_count = 3, new_server_count = 2;
constexpr int isNewFlag = 2;

Servers latestFirst(Servers servers, const char* time) {
    std::ranges::stable_sort(servers, std::greater(),
                             [time](const auto& server) { return numOf<long long>(server.get(), time); });
    return servers;
}

Servers firstOf(Servers servers, std::size_t count) {
    servers.resize(std::min(count, servers.size()));
    return servers;
}

auto findServer(auto& servers, const std::string& id) {
    return std::ranges::find(servers, id, [](const auto& server) { return textOf(server.get(), "server_id"); });
}
}  // namespace

Servers serversOf(const Array* list) {
    Servers servers;
    if (!list) return servers;
    for (Object* server : *list)
        if (dictOf(server)) servers.emplace_back(server);
    return servers;
}

Servers sort_server_by_server_open_time(Servers servers) {
    return latestFirst(std::move(servers), "server_open_time");
}

int roleCount(Object* server) {
    const Array* roles = arrayOf(server, "uuids");
    return roles ? int(roles->count()) : 0;
}

std::string serverCaption(Object* server) {
    std::string caption = textOf(server, "server_name");
    if (const int roles = roleCount(server)) caption += formatText("(%d)", roles);
    if (numOf(server, "server_flag") & isNewFlag) caption += "-new";
    return caption;
}

ServerChoice::ServerChoice(Servers servers)
    : all_(std::move(servers)),
      recent_(firstOf(latestFirst(all_, "last_play_time"), recent_server_count)),
      newest_(firstOf(sort_server_by_server_open_time(all_), new_server_count)) {}

Servers ServerChoice::others() const {
    Servers others = all_;
    for (const auto& server : recent_) std::erase(others, server);
    return others;
}

bool ServerChoice::leadsToCreation(const std::string& serverId) const {
    const auto server = findServer(newest_, serverId);
    return server != newest_.end() && roleCount(server->get()) == 0;
}

void ServerChoice::select(const std::string& serverId) {
    if (const auto known = findServer(recent_, serverId); known != recent_.end())
        return std::iter_swap(known, recent_.begin());
    const auto server = findServer(all_, serverId);
    if (server == all_.end()) return;
    recent_.pop_back();
    recent_.insert(recent_.begin(), *server);
}

}  // namespace Zelvan
