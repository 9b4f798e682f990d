// The players of the server contest by their worth: the copper that was bet on them.
#pragma once

#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UIServerWarRank : public ContestWindow {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_get_bet_coin_rank(Dictionary* reply);
    ZVUIBase* rowOf(Object* player, int rank) const;

    ZVScroll* list_ = nullptr;  // child
};

}  // namespace Zelvan
