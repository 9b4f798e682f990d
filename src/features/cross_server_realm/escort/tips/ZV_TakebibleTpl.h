// The tip of another player's escort: what robbing it would bring, and the button for that.
#pragma once

#include "features/cross_server_realm/escort/tips/EscortTip.h"

namespace Zelvan {

class ZV_TakebibleTpl : public EscortTip {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    bool isOpenToRobbers() const;
    bool isRobbedBare() const;
    bool offersRob() const;
    ZV_UITextSprite* describeEscort() const;
};

}  // namespace Zelvan
