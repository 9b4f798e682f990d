// Whether a drag may begin. Lists shut it while they move, the panel controller between two taps; the drag-and-drop
// manager obeys.
#pragma once

namespace Zelvan {

struct DragGate {
    static inline bool isOpen = true;
};

}  // namespace Zelvan
