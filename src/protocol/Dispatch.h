// The way from a decoded reply to its handler, and what the message files say of requests.
#pragma once

#include "protocol/Replies.h"

#include <string>
#include <vector>

namespace Zelvan {

// Main thread. A pair of ids without a handler does nothing.
void dispatchReply(unsigned module, unsigned action, Dictionary* reply);

// A request that has a reply of its name, which has the same ids.
struct Exchange {
    unsigned module, action;
    enum { question, deed, deeds } kind;  // of deeds several may be under way, when they are about different things
    bool isRealm;                         // carried by the realm's connection
    std::vector<Target> takers;           // the panels that may get the reply
};
const Exchange* exchangeOf(const std::string& module, const std::string& action);  // null when nothing comes back

// dispatchReply ends here.
void handleReply(unsigned module, unsigned action, Dictionary* reply);

}  // namespace Zelvan
