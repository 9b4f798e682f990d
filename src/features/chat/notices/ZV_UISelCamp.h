// The choice between the two camps. It has no way out: the server's answer closes it.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UISelCamp : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_click(int camp);
};

}  // namespace Zelvan
