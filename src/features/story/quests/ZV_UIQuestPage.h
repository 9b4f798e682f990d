// A page of the quest log.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <span>

namespace Zelvan {

class ZV_UIQuestCell;

class ZV_UIQuestPage : public ZVContentPlaneBase {
public:
    static constexpr int cellCount = 3;

    void async_handle_custom_quest_list(std::span<const Ref<Dictionary>> entries);

    void config() override;
    void loadUIFace() override;

private:
    std::vector<ZV_UIQuestCell*> cells_;  // children
};

}  // namespace Zelvan
