// One of several choices. A tap selects it; its owner switches the others back.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZVOption : public ZVButton {
public:
    static ZVOption* object();

    // Whether it takes touches while it is selected.
    bool getSelCanTouch() const { return canTouchSelected_; }
    void setSelCanTouch(bool can) { canTouchSelected_ = can; }

    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    bool canTouchSelected_ = false;
};

}  // namespace Zelvan
