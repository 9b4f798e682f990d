#include "protocol/Replies.h"

#include "UI/Panels.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
PanelRoute panelRoute = nullptr;
}

int forwardReply(Dictionary* reply, std::initializer_list<Target> targets) {
    for (const Target& target : targets)
        if (panelRoute) panelRoute(target, reply);
    return 1;
}

int forwardToOpen(Dictionary* reply, const Target& first, const Target& second) {
    return forwardReply(reply, {findPanel(first.type) ? first : second});
}

Dictionary* listOf(Dictionary* reply, const char* field) {
    Dictionary* list = dictOf(reply, field);
    return list ? list : record({});
}

void setPanelRoute(PanelRoute route) {
    panelRoute = route;
}

}  // namespace Zelvan
