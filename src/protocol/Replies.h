// What most handlers of replies do.
#pragma once

#include "core/Names.h"

#include <initializer_list>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// A panel by its content type, the tag under which it knows the reply, and the sub-panel that gets it, if any.
struct Target {
    int type;
    int tag;
    int sub = -1;
};

// Hands the reply to each panel in turn; those that are not open miss it. Always 1: handled.
int forwardReply(Dictionary* reply, std::initializer_list<Target> targets);
// To the first panel when it is open, else to the second.
int forwardToOpen(Dictionary* reply, const Target& first, const Target& second);
// For those who get only a part of the reply: an empty list when it is missing.
Dictionary* listOf(Dictionary* reply, const char* field);

// The panel controller takes the replies by this; before it does, they are dropped.
using PanelRoute = void (*)(const Target& target, Dictionary* reply);
void setPanelRoute(PanelRoute route);

}  // namespace Zelvan
