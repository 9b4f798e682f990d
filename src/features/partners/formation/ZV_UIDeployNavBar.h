// The formation's top bar: its level, which can be raised here, and the first-strike value. It knows the way back.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIDeployNavBar : public ZV_UITopNavBarEx {
public:
    // The type of the panel that the formation has replaced; 0: none.
    void setClassToOpenWhenClosed(int type) { returnsTo_ = type; }

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void onTouchUpgrade();

    int returnsTo_ = 0, researchId_ = 0;
    ZVButton* upgrade_ = nullptr;  // child
};

}  // namespace Zelvan
