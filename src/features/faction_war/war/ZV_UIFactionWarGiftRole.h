// The members who may get a gift pack, listed beside the gift window for one of its slots. It is not modal.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;

class ZV_UIFactionWarGiftRole : public ZVWindows {
public:
    void offer(const std::vector<Object*>& members, int slot);

    void config() override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton* add_role(Object* member);
    void event_cell(int playerId);

    int slot_ = 0;
    ZVScroll* list_ = nullptr;                           // child
    std::vector<std::pair<int, ZVUIBase*>> highlights_;  // of the rows, each with its player's id
};

}  // namespace Zelvan
