// Who keeps track of the awards for the day's chores, also while no panel shows them.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class DailyAwards : public Provided<DailyAwards> {
public:
    // Whether an award waits for that many chores done; the reply, if any, tells which were claimed.
    virtual void check_can_receive_award(int completed, Dictionary* reply) = 0;

protected:
    ~DailyAwards() = default;
};

}  // namespace Zelvan
