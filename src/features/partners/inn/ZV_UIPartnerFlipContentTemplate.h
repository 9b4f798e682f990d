// A page of three partners' cards at the inn.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <span>
#include <vector>

namespace Zelvan {

class ZV_UIPartnerPanel;

class ZV_UIPartnerFlipContentTemplate : public ZVContentPlaneBase {
public:
    static constexpr int ParterPerPage() { return 3; }

    // Only the first call counts. Without partners the page says so.
    void updatePartnerList(std::span<const Ref<Object>> partners);

    void loadUIFace() override;

private:
    std::vector<ZV_UIPartnerPanel*> cards_;  // children
    bool filled_ = false;
};

}  // namespace Zelvan
