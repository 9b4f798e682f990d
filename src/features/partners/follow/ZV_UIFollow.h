// Chooses the partner who walks behind the player in town. It stands on the role list, and shows its partners.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZVFlipPlane;

class ZV_UIFollow : public ZVWindows {
public:
    ZV_UIFollow();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    Object* candidate(int page) const;  // null outside
    void fillPage(int page);
    void event_flip();
    void event_previousAndNext(int step);
    void event_confirm();
    void event_cancel();
    void async_handle_set_follow_role(Dictionary* reply);

    std::vector<Ref<Object>> candidates_;
    ZVFlipPlane* pages_ = nullptr;  // children
    ZVButton *confirm_ = nullptr, *cancel_ = nullptr;
};

}  // namespace Zelvan
