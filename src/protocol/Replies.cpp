#include "protocol/Replies.h"

#include "engine/Log.h"

namespace Zelvan {

namespace {
PanelRoute panelRoute = nullptr;
}

int forwardReply(Dictionary* reply, std::initializer_list<Target> targets) {
    for (const Target& target : targets)
        if (panelRoute) panelRoute(target, reply);
    return 1;
}

void setPanelRoute(PanelRoute route) {
    panelRoute = route;
}

int noHandlerYet(const char* handler) {
    log("no handler yet: %s", handler);
    return -1;
}

}  // namespace Zelvan
