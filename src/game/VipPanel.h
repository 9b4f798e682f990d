// The overview of the VIP levels, as those see it who open it.
#pragma once

#include "core/Names.h"

namespace engine {
class CallAction;
}

namespace Zelvan {

struct VipPanel {
    virtual void setBlock(CallAction* back) = 0;  // held; the left end of its bar runs it

protected:
    ~VipPanel() = default;
};

}  // namespace Zelvan
