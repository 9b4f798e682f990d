// A page of the contribution log.
#pragma once

#include "features/faction/common/FactionRowPage.h"

namespace Zelvan {

class ZV_UIFactionLogListPage : public FactionRowPage {
public:
    static constexpr int rows = 8;

    void config() override;
    void loadUIFace() override;
};

}  // namespace Zelvan
