// Whether a drag may begin. Lists shut it while they move, the panel controller between two taps; the drag-and-drop
// manager obeys.
#pragma once

namespace Zelvan {

struct DragGate {
    static inline bool isOpen = true;
    // The panels' touch level changed: the manager's own priority hangs on it.
    static inline void (*levelChanged)() = [] {};
};

}  // namespace Zelvan
