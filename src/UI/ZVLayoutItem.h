// A cell of a layout: holds a widget, a layout of its own, or nothing.
#pragma once

#include "UI/ZVLayoutInfo.h"
#include "engine/Node.h"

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
    void setAutoCellSize(bool automatic) { info().autoCellSize = automatic; }
    Size getFinalSize() const;  // with the margins; an empty cell takes none

    void setPosition(const Point& corner);  // of the cell, margins included

private:
    // A nested layout brings its own.
    const ZVLayoutInfo& info() const;
    ZVLayoutInfo& info() { return const_cast<ZVLayoutInfo&>(std::as_const(*this).info()); }
    void hold(Node* widget, ZVLayout* layout);

    Ref<Node> widget_;
    Ref<ZVLayout> layout_;
    ZVLayoutInfo info_;
    int order_ = 0;
};

}  // namespace Zelvan
