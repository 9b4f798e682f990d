// A longer text with an OK button, on top of the current panel: showNotice (UI/Hints.h). Its data hold the "message".
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVConfirmTipTemplate : public ZVContentPlaneBase {
public:
    ZVConfirmTipTemplate();

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    void ZVOnTouch(Object* data, int tag) override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    bool isBeside(const Touch* touch);
    void close();
    void showConfirmTxt(const std::string& markup);

    bool beganBeside_ = false;
};

}  // namespace Zelvan
