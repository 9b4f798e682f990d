// The daily assistant, as far as replies ask it.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class ZV_UIAssistant : public Provided<ZV_UIAssistant> {
public:
    // Whether an award waits for that many chores done; the reply, if any, tells which were claimed.
    virtual void check_can_receive_award(int completeNumber, Dictionary* reply) {}
};

}  // namespace Zelvan
