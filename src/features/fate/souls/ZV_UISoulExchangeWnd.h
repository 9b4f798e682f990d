// The window in which soul stones buy souls.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UISoulExchangeWnd : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;
};

}  // namespace Zelvan
