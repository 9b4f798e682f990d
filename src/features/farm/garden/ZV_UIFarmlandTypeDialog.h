// Asks which tree is to be planted: one for experience, or one for copper.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIFarmlandTypeDialog : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onCloseWindows(Object* data) override;

private:
    void event_select(int treeType);
};

}  // namespace Zelvan
