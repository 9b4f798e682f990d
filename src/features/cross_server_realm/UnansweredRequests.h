// Requests of the realm that must not go twice: a second tap before the reply would pay, or vote, once more.
#pragma once

#include "network/PendingQueue.h"

#include <functional>

namespace Zelvan {

class UnansweredRequests {
public:
    // Nothing is sent while an earlier request with the same reply tag waits.
    void ask(int replyTag, const std::function<bool()>& send) {
        if (!waiting_.busy() || !waiting_.has(replyTag)) waiting_.addRepeatable(send(), replyTag);
    }
    // Meanwhile the player is not asked about another purchase: the answer may change its price.
    bool busy() { return waiting_.busy(); }
    void answered(int replyTag) { waiting_.take(replyTag); }

private:
    PendingQueue<int> waiting_{PendingQueue<int>::realm};
};

}  // namespace Zelvan
