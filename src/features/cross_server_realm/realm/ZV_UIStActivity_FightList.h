// When the realm's boss is fought, and which servers compete at it.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;

class ZV_UIStActivity_FightList : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addColumnHeads(ZVUIBase* board) const;

    void async_handle_allocate_list(Dictionary* reply);
    void showBouts(Dictionary* bouts);
    void showPairings(Dictionary* pairings);

    // Children.
    ZVUIBase* bouts_ = nullptr;
    ZVScroll* pairings_ = nullptr;
};

}  // namespace Zelvan
