// Pages side by side or one under the other, of which one is on show. Each is a panel made from its content type. A
// swipe over a third of a page turns it; a finger that rests first may drag a cell instead.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "core/ZVTimeCounter.h"

#include <functional>

namespace Zelvan {

class ZVFlipPlane : public ZVContentPlaneBase {
public:
    static constexpr int mostPages = 500;

    ZVFlipPlane();
    ~ZVFlipPlane() override;
    static ZVFlipPlane* object();

    void setFlipV(bool vertical);
    void setFlipMargin(float margin);                // the space after every page
    void setContentSize(const Size& size) override;  // of the view, which clips the pages
    void setClippingRect(const Rect& rect);

    // New pages come last. One without a size of its own fills the view. Null when nobody registered the type.
    ZVContentPlaneBase* addContentTemplate(int type);
    void setContentTemplate(int type, int count);  // adds as many
    void removeContentTemplate(int index);
    void removeAllContentTemplate();
    ZVContentPlaneBase* getTemplateByFlipNumber(int index) const;

    virtual ZVContentPlaneBase* getCurContent() const { return current_; }  // null without pages
    virtual int getTotalFlipNum() const { return total_; }
    virtual int getCurFlipNum() const { return number_; }
    void playFlip(int index);  // to the nearest page that exists

    // Called when another page has come on show. An owner binds weakCall(this, &Owner::member), so that its own pages
    // don't keep it alive.
    void bindFlipEvent(CallAction* event);
    void removeFlipEvent();
    void flipNotify(CallAction* event = nullptr);  // calls it now; a new one takes its place first
    // Called when the finger pulls a neighbour of the current page into view, with its number.
    void bindPeekEvent(std::function<void(int page)> event) { peekEvent_ = std::move(event); }

    void config() override;
    // Any reply goes to the page on show.
    void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) override;
    void onExit() override;
    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

protected:
    // Lengths and places along the direction of the pages.
    float along(const Point& point) const { return vertical_ ? point.y : point.x; }
    float along(const Size& size) const { return vertical_ ? size.height : size.width; }
    Point moved(const Point& from, float by) const { return from + (vertical_ ? Point(0, by) : Point(by, 0)); }
    void setStripLength(float length);

    void turnTo(int index);   // makes the page current and tells the owner
    void slideTo(int index);  // only shows it
    float stripPlace(int index) const;
    void endTouch();

    ZVUIBase *view_, *strip_;  // the strip carries the pages and moves within the view
    float margin_;
    float pulled_ = 0;  // how far the finger has moved the strip
    bool vertical_ = false, dragging_ = false;

private:
    void stretchStrip();
    ZVContentPlaneBase* buildPage(int type) const;
    int neighbour(float way) const;
    int swipedPage() const;

    ZVContentPlaneBase* current_ = nullptr;
    int total_ = 0, number_ = 0;
    ZVTimeCounter restTimer_;
    Ref<CallAction> event_;
    std::function<void(int)> peekEvent_;
    int peeked_ = -1;  // during this touch
    bool touched_ = false;
};

}  // namespace Zelvan
