// A page of the rob list.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UITakeBible_listcell;

class ZV_UITakeBible_listpage : public ZVContentPlaneBase {
public:
    static constexpr int cells = 5;

    void async_handle_current_page(const std::vector<Dictionary*>& entries);  // from the left

    void config() override;
    void loadUIFace() override;

private:
    std::vector<ZV_UITakeBible_listcell*> cells_;  // children
};

}  // namespace Zelvan
