// The base of questions in the tip window: every touch on the screen that no button of it takes ends here.
#pragma once

#include "game/tips/TipTemplate.h"

namespace Zelvan {

class ZV_TplTouchMask : public TipTemplate {
public:
    ZV_TplTouchMask();

    void setScale(float scale) override;
    void setContentSize(const Size& size) override;

private:
    void update_toucharea();
};

}  // namespace Zelvan
