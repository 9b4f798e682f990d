#include "features/farm/garden/FairyStore.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/farm/garden/GardenRules.h"

#include <algorithm>

namespace Zelvan {

FairyStore::FairyStore(Kind kind, ZVTouchSelector* target, int tag) {
    setFrame(gardenSheet, formatText("药园_仙苑按钮%d_nor.png", kind + 1),
             formatText("药园_仙苑按钮%d_sel.png", kind + 1));
    bindOnTouchWithTarget(target, box<int>(kind), tag);
    const Size size = getContentSize();
    fullMark_ = place(picture(gardenSheet, "药园_满.png"), center, size.width / 2, size.height, this, 1);
    fullMark_->setVisible(false);
    countText_ = place(ZV_UITextSprite::object(), centerLeft, size.width, size.height / 2, this);
}

bool FairyStore::isFull() const {
    return count_ >= storeCapacity;
}

void FairyStore::showStock(int count) {
    count = std::max(count, 0);
    show(count, formatText("x%d/%d", count, storeCapacity));
}

void FairyStore::showRest(int count) {
    count = std::max(count, 0);
    show(count, formatText("x%d%s", count, count == storeCapacity ? "(满)" : ""));
}

void FairyStore::show(int count, const std::string& text) {
    count_ = count;
    fullMark_->setVisible(isFull());
    countText_->showRichText(text);
}

}  // namespace Zelvan
