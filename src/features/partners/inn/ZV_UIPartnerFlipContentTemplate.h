// A page of three partners' cards at the inn.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <span>

namespace Zelvan {

class ZV_UIPartnerFlipContentTemplate : public ZVContentPlaneBase {
public:
    static constexpr int ParterPerPage() { return 3; }

    // In place of those it showed. Without partners the page says so.
    void updatePartnerList(std::span<const Ref<Object>> partners);

    void loadUIFace() override;
};

}  // namespace Zelvan
