// A light that runs to and fro on a control, or in the middle of a panel, while it waits for the server. On a quick
// line nobody sees it.
#pragma once

#include "engine/nodes/Node.h"

namespace Zelvan {

class WaitingSign : public engine::Node {
public:
    // Before each drawing of the node; `sign` is where it keeps the sign.
    static void update(engine::Node* node, engine::Node*& sign, bool isWaiting);

    WaitingSign();
    void draw() override;

private:
    const long long since_;  // microseconds
};

}  // namespace Zelvan
