#include "playground/play/Servers.h"

#include "playground/play/Script.h"
#include "playground/server/StandIn.h"

namespace play {

namespace {
Zelvan::Settings onFreePorts() {
    Zelvan::Settings settings;
    settings.gatewayPort = settings.reportPort = 0;
    return settings;
}
}  // namespace

Servers::Servers(const std::string& folder, Findings& findings)
    : findings_(findings),
      standIn_(new StandIn({"playground/answers", "src/protocol/messages", folder + "downloads", folder + "server"},
                           onFreePorts())) {}

Servers::~Servers() = default;

void Servers::start() {
    Zelvan::changeSettings(standIn_->settings());
}

void Servers::frame() {}

void Servers::makeNewPlayer() {
    isForNewPlayer_ = true;
}

void Servers::set(const std::string&, const std::string&) {
    throw Failure("the servers can't do that");
}

void Servers::push(const std::string&, const std::string&) {
    throw Failure("the servers can't do that");
}

void Servers::cut() {
    throw Failure("the servers can't do that");
}

}  // namespace play
