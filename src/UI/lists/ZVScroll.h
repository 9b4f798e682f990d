// A page larger than its view, dragged freely. With several pages the one in view is the current one.
#pragma once

#include "UI/lists/ZVFlipPlane.h"

namespace Zelvan {

class ZVScroll : public ZVFlipPlane {
public:
    static ZVScroll* object();

    void setScrollV(bool vertical) { setFlipV(vertical); }
    void setTouchEnable(bool enabled) { canDrag_ = enabled; }
    // Something that stands fixed in the middle of the view.
    void setArea(ZVUIBase* area);
    virtual ZVUIBase* getArea() const { return area_; }

    void gotoVTop(float seconds);
    void gotoVBottom();
    // For what was added to the page: its new size, and the view stays within it.
    void refreshCurrentContentTemplateSize(const Size& size);
    // For rows that came at its bottom, and have lifted the others: who reads further up keeps his place.
    void keepPlace(float addedBelow);

    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

private:
    int passedPage() const;
    void settle();

    ZVUIBase* area_ = nullptr;
    bool canDrag_ = true;
};

}  // namespace Zelvan
