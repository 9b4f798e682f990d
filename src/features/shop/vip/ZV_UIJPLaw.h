// What Japanese law makes a seller of digital goods say. Only its button closes it.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIJPLaw : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addNotice();
};

}  // namespace Zelvan
