// The base of the small tips that float beside a node and go with the next touch beside them.
//
//     auto* tip = pushPanel<ZV_UITipServerWar>(panel::tipServerWar);
//     tip->addHint(TipDir_Right);
//     …  // what it tells
//     tip->show(name);
#pragma once

#include "UI/panels/ZVWindows.h"
#include "UI/tips/TextTip.h"

#include <vector>

namespace Zelvan {

class ZV_UIStyleBox;

class ZV_UITip : public ZVWindows {
public:
    ZV_UITip();

    void addHint(TipDir sides);  // several in one hint are tried left, right, above, below
    virtual void show(Node* anchor);
    // At the first side that has room. False, and it stays where it is, when none has.
    virtual bool setPosForSelf(Node* anchor);
    // The upper left corner at this point of the screen, or as much higher as it takes to be seen whole.
    void hangFrom(const Point& corner);

    void setContentSize(const Size& size) override;
    bool touchBegan(Touch* touch) override;

private:
    bool placeBeside(const Rect& anchor, TipDir side);
    bool putAt(const Point& anchorPoint, const Point& position);

    ZV_UIStyleBox* const styleBox_;  // child
    std::vector<TipDir> hints_;
};

}  // namespace Zelvan
