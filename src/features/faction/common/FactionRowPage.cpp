#include "features/faction/common/FactionRowPage.h"

#include "UI/Build.h"

namespace Zelvan {

void FactionRowPage::addRows(int count, Rule rule, const std::function<FactionRow*()>& makeRow) {
    const float middle = getContentSize().width / 2;
    const bool isLong = rule == longRule;
    for (int i = 0; i < count; ++i) {
        place(picture("ui_faction", isLong ? "帮派_分割线.png" : "帮派_小分割线.png"),
              isLong ? topCenter : bottomCenter, middle,
              getFloatConfig("sep_y") - float(i) * getFloatConfig("sep_y_off"), this);
        const float y = getFloatConfig("cell_y") - float(i) * getFloatConfig("cell_y_off");
        rows_.push_back(place(makeRow(), topCenter, middle, y, this));
        rows_.back()->setVisible(false);
    }
}

void FactionRowPage::show(std::span<const Ref<Dictionary>> entries) {
    for (std::size_t i = 0; i < rows_.size(); ++i) rows_[i]->show(i < entries.size() ? entries[i].get() : nullptr);
}

}  // namespace Zelvan
