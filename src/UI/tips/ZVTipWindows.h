// Frames a tip: its open info names the template to show, and its data say where ("x", "y"); without a place it stands
// in the middle of the screen.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVTipWindows : public ZVContentPlaneBase, public AsksServer {
public:
    int getContentType() const { return contentType_; }  // of the template

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    void appearDidFinish() override;
    void askServer() override;  // most tips show only what they were given

    void renderTiles();                      // lays the frame around the content
    void fixedPosition(const Point& point);  // the upper left corner, moved as far as the screen needs it

private:
    int contentType_ = 0;
    Ref<ZVContentPlaneBase> template_;  // until it is shown
    ZVContentPlaneBase* shown_ = nullptr;
    std::vector<ZVUIBase*> tiles_;  // children
};

}  // namespace Zelvan
