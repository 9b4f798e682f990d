// A value from 0 to 1, set by dragging the thumb.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace engine {
class BarTimer;
}

namespace Zelvan {

class ZVSlider : public ZVContentPlaneBase {
public:
    ZVSlider();
    ~ZVSlider() override;
    static ZVSlider* object();

    float getPercentage() const;  // 0 to 1, as it is set
    void setPercentage(float value);
    // Called at every move of the finger. An owner binds weakCallObject(this, &Owner::member).
    void bindSliderAction(CallAction* action);
    void removeBlock();

    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

private:
    BarTimer* fill_;
    ZVContentPlaneBase* thumb_;
    Ref<CallAction> action_;
    bool dragging_ = false;
};

}  // namespace Zelvan
