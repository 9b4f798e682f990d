// A cell of a layout: holds a widget, a layout of its own, or nothing.
#pragma once

#include "UI/layouts/ZVLayoutInfo.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

namespace engine {
class Node;
}

namespace Zelvan {

class ZVLayout;

class ZVLayoutItem : public Object {
public:
    ZVLayoutItem();
    ~ZVLayoutItem() override;

    Node* getWidget() const { return widget_.get(); }
    ZVLayout* getLayout() const { return layout_.get(); }
    bool isEmpty() const { return !widget_ && !layout_; }
    // Each takes the place of what was there before.
    void setWidget(Node* widget);
    void setLayout(ZVLayout* layout);
    void clear();  // forgets size and margins too

    int getOrder() const { return order_; }  // see ZVLayout::insertWidgetByOrder
    void setOrder(int order) { order_ = order; }
    int getAlign() const { return info().align; }
    void setAlign(int align) { info().align = align; }  // of LayoutAlign
    ZVMargin* getMargin() { return &info().margin; }

    Size getCellSize() const;
    void setCellSize(const Size& size);  // fixed from now on
    bool getAutoCellSize() const { return info().autoCellSize; }
    void setAutoCellSize(bool isAutomatic) { info().autoCellSize = isAutomatic; }
    Size getFinalSize() const;  // with the margins; an empty cell takes none

    void placeAt(const Point& corner);  // the lower-left one of the cell, margins included
    const Point& getOrigin() const { return info().origin; }

private:
    // A nested layout brings its own.
    ZVLayoutInfo& info();
    const ZVLayoutInfo& info() const { return const_cast<ZVLayoutItem*>(this)->info(); }
    void hold(Node* widget, ZVLayout* layout);

    Ref<Node> widget_;
    Ref<ZVLayout> layout_;
    ZVLayoutInfo info_;
    int order_ = 0;
};

}  // namespace Zelvan
