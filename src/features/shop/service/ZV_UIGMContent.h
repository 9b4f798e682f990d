// The form for a report to customer service, beside the list of the player's earlier ones.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/text/ZVKeyBoardSelector.h"

#include <vector>

namespace Zelvan {

class ZVButton;
class ZVScroll;
class ZVTextField;

class ZV_UIGMContent : public ZVContentPlaneBase, public ZVKeyBoardSelector {
public:
    ZV_UIGMContent();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addOptions();
    void addInput();
    void sendGetBugList();
    void event_option(int kind);
    void event_confirm();

    std::vector<ZVButton*> options_;  // these are children
    ZVScroll* reports_ = nullptr;
    ZVTextField* input_ = nullptr;
    int kind_ = 0;
};

}  // namespace Zelvan
