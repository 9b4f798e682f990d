// The wide window in which notices stand: a headline over a sunk area.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class NoticeWindow : public ZVWindows {
public:
    void config() override;

protected:
    void addFrame(const char* titleSheet, const char* titleFrame, const std::string& headline = "");
};

}  // namespace Zelvan
