// The way from a decoded reply to its handler.
#pragma once

namespace engine {
class Dictionary;
}

namespace Zelvan {

// Main thread. A pair of ids without a handler does nothing.
void dispatchReply(unsigned module, unsigned action, engine::Dictionary* reply);

}  // namespace Zelvan
