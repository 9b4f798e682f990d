#include "features/bag/reforge/ZVUIListBase.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "core/Values.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int rowTouched = 10;
constexpr float titleHeight = 70, rowHeight = 52, firstColumnX = 30;
constexpr int colouredColumns = 2;
}  // namespace

void ZVUIListBase::loadUIFace() {
    scroll_ = place(ZVScroll::object(), bottomLeft, 0, 0, this);
    scroll_->setFlipV(true);
    scroll_->setContentSize({getContentSize().width, getContentSize().height - titleHeight});
}

void ZVUIListBase::updateListItems(const std::vector<Column>& columns, const std::vector<Row>& rows, Chosen chosen) {
    const bool isFirst = !std::exchange(chosen_, std::move(chosen));
    std::vector<float> starts;
    float x = firstColumnX;
    for (const Column& column : columns) {
        if (isFirst)
            place(label(column.title, 21, titleColour), centerLeft, x, getContentSize().height - titleHeight / 2, this);
        starts.push_back(x);
        x += 2 * column.halfWidth;
    }

    RowList list(scroll_);
    for (const Row& row : rows) list.add(rowButton(row, starts));
    list.done(RowList::LastOnTop);
}

ZVButton* ZVUIListBase::rowButton(const Row& row, const std::vector<float>& columnStarts) {
    const float width = getContentSize().width;
    ZVButton* button = blankButton({width, rowHeight}, this, rowTouched, row.weapon.get());
    const int columns = int(columnStarts.size());
    for (int i = 0; i < columns; ++i) {
        const Color3 color = i >= columns - colouredColumns ? getItemColor(row.weapon->getItemQuality()) : white;
        const float end = i + 1 < columns ? columnStarts[i + 1] : width;
        fitColumn(place(label(itemAt(row.texts, i), 21, color), centerLeft, columnStarts[i], rowHeight / 2, button),
                  end - columnStarts[i]);
    }
    place(picture("ui_changeattackitem_common", "弹出框线.png"), bottomCenter, width / 2, 0, button);
    return button;
}

void ZVUIListBase::ZVOnTouch(Object* data, int tag) {
    if (tag == rowTouched) chosen_(static_cast<AttackItemInfo*>(data));
}

}  // namespace Zelvan
