// One dragonball, large. Any touch closes it; a ball just won grows first, and then flies into its cell at the altar.
//
// Open data: "info" (the ball), "posX" and "posY" (in units of the design), "appear_ani", "disappear_ani", and
// "dis_posX" and "dis_posY" (on the screen).
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIDragonball_card : public ZVContentPlaneBase {
public:
    ZV_UIDragonball_card();

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    bool touchBegan(Touch* touch) override;
    void onExit() override;

private:
    void addPictures(Object* ball);
    void addTexts(Object* ball);
    void fixedPosition(const Point& wanted);
    void setAnimating(bool animating);
    void show_appear_ani();
    void show_disappear_ani();
    void dismiss();
    void close();

    Ref<Object> data_;
    bool animating_ = false, closed_ = false;
};

}  // namespace Zelvan
