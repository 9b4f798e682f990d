// The rules and awards of both kinds of server contest.
#pragma once

#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UIServerWarRule : public ContestWindow {
public:
    void config() override;
    void loadUIFace() override;
    void build_data();

private:
    ZVScroll* list_ = nullptr;  // child
};

}  // namespace Zelvan
