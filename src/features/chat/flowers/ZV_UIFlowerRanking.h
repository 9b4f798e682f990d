// Who has had the most flowers.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;

class ZV_UIFlowerRanking : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_send_flower_ranking(Dictionary* reply);
    ZVUIBase* rowFor(int rank, Object* player) const;

    ZVScroll* list_ = nullptr;  // child
};

}  // namespace Zelvan
