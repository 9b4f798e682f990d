// A decoded reply on its way to its handler.
#pragma once

#include "core/Values.h"
#include "core/threads/ZVHandlerObject.h"
#include "protocol/Dispatch.h"

namespace Zelvan {

class ZVGameProtocolHandler : public ZVHandlerObject {
public:
    ZVGameProtocolHandler(int module, int action, Dictionary* reply) : module_(module), action_(action) {
        setUserData(reply);
    }
    void DoHandler() override {
        dispatchReply(module_, action_, dictOf(getUserData()));
        if (listener) listener(module_, action_, dictOf(getUserData()));
    }

    // Gets every reply after its handler, also one that is ignored. The game itself sets none.
    static inline void (*listener)(int module, int action, Dictionary* reply) = nullptr;

private:
    const int module_, action_;
};

}  // namespace Zelvan
