// Introduces a newly opened function of the game with a large picture. Once the player knows, the function flies into
// the town's menu bar, or the next one introduces itself.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_FunctionTipWnd : public ZVWindows {
public:
    ZV_FunctionTipWnd();
    ~ZV_FunctionTipWnd() override;

    int getTip_menu_type() const { return menuType_; }  // the function's menu item; 0: none
    void setTip_menu_type(int type) { menuType_ = type; }
    void setTipImage(const std::string& name);
    void setWindowClosedHandler(CallAction* closed);  // called once, when the player confirms

    void loadUIFace() override;
    void appearDidFinish() override;
    void onCloseWindows(Object* data) override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void confirm();

    int menuType_ = 0;
    std::string picture_;
    ZVUIBase *frame_ = nullptr, *image_ = nullptr;  // children; the frame says where the picture goes
    Ref<CallAction> closed_;
};

}  // namespace Zelvan
