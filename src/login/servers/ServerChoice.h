// The account service's servers in the three groups in which they are offered.
#pragma once

#include "core/Names.h"
#include "engine/objects/Array.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace Zelvan {

// Each has "server_id", "server_name", "server_flag", "last_play_time", "server_open_time" and its roles, "uuids".
using Servers = std::vector<Ref<Object>>;

Servers serversOf(const Array* list);
Servers sort_server_by_server_open_time(Servers servers);  // the newest first
int roleCount(Object* server);
std::string serverCaption(Object* server);  // 一区(2)-new

class ServerChoice {
public:
    ServerChoice() = default;
    explicit ServerChoice(Servers servers);

    const Servers& recent() const { return recent_; }  // the first is the selected one
    const Servers& newest() const { return newest_; }  // the first is recommended
    Servers others() const;                            // all but the recent ones

    // On a new server where the player has nobody there is nothing to choose: he makes a role at once.
    bool leadsToCreation(const std::string& serverId) const;
    void select(const std::string& serverId);

private:
    Servers all_, recent_, newest_;
};

}  // namespace Zelvan
