// A widget in the role layer that can be touched. What the touch leads to is the layer's business.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

enum SPRITE_TOUCH_TYPE_ {
    touchNothing = 0,
    touchNpc = 1,
    touchMonster = 2,
    touchPortal = 3,
    touchOtherPlayer = 4,
    touchActivityBoard = 5
};

class ZVSpriteTouch : public ZVUIBase {
public:
    SPRITE_TOUCH_TYPE_ getTouchType() const { return touchType_; }
    void setCanTouch(SPRITE_TOUCH_TYPE_ type);
    void removeTouch() { setEnableTouch(false); }

    virtual Rect getValidRect() const { return boundingBox(); }  // in the parent
    // While the finger is on it.
    virtual void beTouchedIn() {}
    virtual void beTouchedOut() {}

    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

private:
    SPRITE_TOUCH_TYPE_ touchType_ = touchNothing;
    long long lastTouch_ = 0;  // microseconds
};

}  // namespace Zelvan
