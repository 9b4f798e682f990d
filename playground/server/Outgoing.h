// What passes between the game and the servers, for whoever wants to meddle with it.
#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <string>
#include <vector>

namespace server {

class Call;

struct Outgoing {
    std::string message;
    nlohmann::json fields;  // all of them, also those that the answer left out
    double delay = 0;       // seconds by the server's clock
};

// Tells what goes out in its place: nothing, one or several.
using Meddler = std::function<std::vector<Outgoing>(Outgoing)>;
// Hears every request. What it gives is replied in the servers' place; null leaves the answer to them.
using Doorkeeper = std::function<nlohmann::json(const std::string& request, const nlohmann::json& fields)>;
// Sees what each request, and whatever else the servers do for a player, has made of him.
using Witness = std::function<void(const Call& done)>;

}  // namespace server
