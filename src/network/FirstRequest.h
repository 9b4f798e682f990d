// The request without which a view stays empty or stale, sent when the panel is open already.
#pragma once

#include "core/Callbacks.h"

namespace Zelvan {

// The gateway holds it back when the same was asked a moment ago; then it goes once that time is over.
inline void sendFirstRequest(Node* panel, const std::function<bool()>& send) {
    constexpr float heldSeconds = 3;
    if (!send()) after(panel, heldSeconds, send);
}

}  // namespace Zelvan
