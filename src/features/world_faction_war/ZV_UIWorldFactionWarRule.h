// The rules and awards of the tournament.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;

class ZV_UIWorldFactionWarRule : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;

private:
    void build_data();

    ZVScroll* list_ = nullptr;  // child
};

}  // namespace Zelvan
