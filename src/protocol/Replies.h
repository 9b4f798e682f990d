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

// Hands the reply to each panel in turn, those that are not open excepted. Always 1: handled.
int forwardReply(Dictionary* reply, std::initializer_list<Target> targets);

int noHandlerYet(const char* handler);

}  // namespace Zelvan
