// Donations of copper or ingots that make the fighters against the realm's boss stronger.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZV_UIFairyLandBoss_Contribute : public ZVWindows {
public:
    ZV_UIFairyLandBoss_Contribute();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addChoice(int type, const char* text, float y);
    void event_choose(int type);
    void event_confirm();
    void async_handle_contribute(Dictionary* reply);

    int choice_;
    std::vector<ZVButton*> choices_;  // children
};

}  // namespace Zelvan
