// A message on its way to the game, for whoever wants to meddle with it.
#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <string>
#include <vector>

namespace server {

struct Outgoing {
    std::string message;
    nlohmann::json fields;  // all of them, also those that the answer left out
    double delay = 0;       // seconds by the server's clock
};

// Tells what goes out in its place: nothing, one or several.
using Meddler = std::function<std::vector<Outgoing>(Outgoing)>;
using Eavesdropper = std::function<void(const std::string& request, const nlohmann::json& fields)>;

}  // namespace server
