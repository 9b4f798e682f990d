// The bout counter over the middle of the battle field.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "battle/strip/ZV_FightStageNotify.h"

namespace Zelvan {

class ZV_UINumber;

class ZV_FightMetaBoutNum : public ZVUIBase, public ZV_FightStageNotify {
public:
    ZV_FightMetaBoutNum();
    static ZV_FightMetaBoutNum* object();
    void config() override;
    ZV_UINumber* getNum() const { return number_; }

    void notify_bout_elapse(int bout) override;

private:
    void followNumber();

    // Children.
    ZV_UINumber* number_;
    ZVUIBase* unit_;
};

}  // namespace Zelvan
