#include "features/faction/common/FactionRow.h"

#include "UI/Build.h"

namespace Zelvan {

void FactionRow::show(Dictionary* entry) {
    setVisible(entry != nullptr);
    if (!entry || entry == entry_.get()) return;
    entry_ = entry;
    fill(entry);
}

void FactionRow::takeConfiguredSize() {
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

Label* FactionRow::addColumn(const char* x) {
    return place(label(""), center, getFloatConfig(x), getContentSize().height / 2, this);
}

}  // namespace Zelvan
