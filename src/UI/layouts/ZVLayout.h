// Places widgets in a host node by a rule: the base of rows, columns, grids, runs and frames. Who makes one keeps it,
// fills it and calls update() whenever something in it has changed.
//
//     auto row = make<ZVHBoxLayout>();
//     row->setHostNode(this);
//     row->addWidget(icon);
//     row->addWidget(amount);
//     row->updateByOrigin(20, 10);
#pragma once

#include "UI/layouts/ZVLayoutInfo.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {
class Node;
}

namespace Zelvan {

class ZVLayoutItem;

class ZVLayout : public Object {
public:
    ZVLayout();
    ~ZVLayout() override;

    // The widgets become its children. Not held.
    void setHostNode(Node* host);

    // Adding. Nothing happens at an index outside the list, nor in layouts whose cells are fixed (grid and frame).
    void addWidget(Node* widget);
    void insertWidget(Node* widget, int index);
    void insertWidgetByOrder(Node* widget, int order);  // before the first cell of the same or a higher order
    void insertLayout(ZVLayout* layout, int index);

    // In place of what a cell holds; the old widget leaves the host.
    void setWidgetByIndex(Node* widget, int index);
    void setLayoutByIndex(ZVLayout* layout, int index);

    // Cells. Null or -1 when there is none.
    const std::vector<Ref<ZVLayoutItem>>& getItems() const { return items_; }
    ZVLayoutItem* itemByIndex(int index) const;
    ZVLayoutItem* itemByWidget(const Node* widget) const { return itemByIndex(indexOfWidget(widget)); }
    ZVLayoutItem* itemByLayout(const ZVLayout* layout) const { return itemByIndex(indexOfLayout(layout)); }
    ZVLayoutItem* lastItem() const { return itemByIndex(int(items_.size()) - 1); }
    ZVMargin* marginByIndex(int index) const;
    ZVMargin* marginByWidget(const Node* widget) const { return marginByIndex(indexOfWidget(widget)); }
    int indexOfWidget(const Node* widget) const;
    int indexOfWidgetByTag(int tag) const;
    int indexOfLayout(const ZVLayout* layout) const;

    // Taking out. Fixed cells stay, empty; only removeItemByIndex lets the next ones move up.
    void removeItemByIndex(int index);
    void removeWidgetByWidget(Node* widget) { removeContent(indexOfWidget(widget)); }
    void removeAllWidgets();

    // Placing, by the lower-left corner.
    void update() { updateByOrigin(0, 0); }
    void updateByOrigin(const Point& origin);
    void updateByOrigin(float x, float y) { updateByOrigin({x, y}); }
    void updateByLastOrigin() { updateByOrigin(info_.origin); }

    ZVLayoutInfo& getLayoutInfo() { return info_; }  // as a cell of another layout
    ZVMargin* getMargin() { return &info_.margin; }
    const Point& getOrigin() const { return info_.origin; }
    Size getInnerContentSize() { return arrange({}, false); }  // of the cells together
    Size getFinalSize();                                       // with the layout's own margin

    // Unused.
    Node* getHostNode() const { return host_; }
    // Whether a widget taken out of the layout leaves the host too.
    void setDetach(bool detach) { detach_ = detach; }
    bool getDetach() const { return detach_; }
    void addLayout(ZVLayout* layout);
    void setWidgetByWidget(Node* old, Node* widget);
    void setLayoutByLayout(ZVLayout* old, ZVLayout* layout);
    ZVLayoutItem* firstItem() const { return itemByIndex(0); }
    ZVMargin* marginByLayout(const ZVLayout* layout) const { return marginByIndex(indexOfLayout(layout)); }
    void removeWidgetByTag(int tag) { removeContent(indexOfWidgetByTag(tag)); }
    void removeLayoutByLayout(ZVLayout* layout) { removeContent(indexOfLayout(layout)); }

protected:
    // Puts the cells where they belong, or only measures them. Returns the size that they take together.
    virtual Size arrange(const Point& corner, bool isPlacing) = 0;
    // Layouts with fixed cells make them here.
    virtual void allocCells() {}
    virtual bool hasFixedCells() const { return false; }
    void appendCells(int count);

    static bool isSkipped(const ZVLayoutItem* item);  // a widget that doesn't want to be placed
    // Of so many cells; less the last one's margin at its end, if named.
    float lengthOf(int start, int count, float Size::*side, float ZVMargin::*end = nullptr) const;

private:
    ZVLayoutItem* insertItem(int index, int order = 0);  // null where it can't be
    void attach(Node* widget);
    void fill(ZVLayoutItem* item, Node* widget);
    void fill(ZVLayoutItem* item, ZVLayout* layout);
    void letGo(const ZVLayoutItem* item);
    void removeContent(int index);

    Node* host_ = nullptr;
    std::vector<Ref<ZVLayoutItem>> items_;
    ZVLayoutInfo info_;
    bool detach_ = true;
};

}  // namespace Zelvan
