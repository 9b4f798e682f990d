// One of the fairy garden's two stores: a button with how much it holds, and a mark when it is full.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UITextSprite;

class FairyStore : public ZVButton {
public:
    enum Kind { copperBags, pills };

    FairyStore(Kind kind, ZVTouchSelector* target, int tag);

    int count() const { return count_; }
    bool isFull() const;
    void showStock(int count);  // "x3/24"
    void showRest(int count);   // "x3", after some were used

private:
    void show(int count, const std::string& text);

    ZVUIBase* fullMark_;  // children
    ZV_UITextSprite* countText_;
    int count_ = 0;
};

}  // namespace Zelvan
