// The way from a decoded reply to its handler, and what the message files say of requests.
#pragma once

#include "protocol/Replies.h"

#include <span>
#include <string>

namespace Zelvan {

// Main thread. A pair of ids without a handler does nothing.
void dispatchReply(unsigned module, unsigned action, Dictionary* reply);

// A request that has a reply of its name, which has the same ids.
struct Exchange {
    const char* request;  // "agate.agate_use"
    unsigned module, action;
    // Several deeds may be under way when they are about different things, but one that stands alone. No control rests
    // for a move.
    enum { question, move, deed, alone } kind;
    bool isRealm;                    // carried by the realm's connection
    std::span<const Target> takers;  // the panels that may get the reply
    // What the player is told who has left them before this result, or any when it is -1, and hears nothing from them.
    int doneResult;
    const char* done;

    bool isDeed() const { return kind == deed || kind == alone; }
};
extern const std::span<const Exchange> allExchanges;
const Exchange* exchangeOf(const std::string& request);  // null when nothing comes back

// dispatchReply ends here.
void handleReply(unsigned module, unsigned action, Dictionary* reply);

}  // namespace Zelvan
