// A page of requests to join.
#pragma once

#include "features/faction/common/FactionRowPage.h"

namespace Zelvan {

class ZV_UIFactionVerifyPage : public FactionRowPage {
public:
    static constexpr int rows = 5;

    void config() override;
    void loadUIFace() override;
};

}  // namespace Zelvan
