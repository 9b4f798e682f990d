#include "UI/Build.h"
#include "UI/Lists.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZVScroll.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr int turned = 1;
constexpr int heads = 20, perPage = 6, columns = 3;
constexpr float cell = 78;

class ListSection : public Section {
public:
    ListSection() : Section("列表") {}

    void loadUIFace() override {
        auto* pages = ZVFlipPlane::object();
        pages->setContentSize({columns * cell, 2 * cell});
        auto* dots = ZV_UIIndicator::object();
        list_ = make<PagedList>(pages, dots, panel::plain, perPage, showHeads);
        list_->setCount(heads);
        addRow({arrow(picture("ui_upgradeplane_common", "左边箭头.png"), -1), pages,
                arrow(picture("ui_upgradeplane_common", "右边箭头.png"), 1)},
               3);
        addRow({dots});
        dots->setAnchorPoint(center);
        dots->setX(sectionWidth / 2);

        auto* scroll = ZVScroll::object();
        scroll->setScrollV(true);
        scroll->setContentSize({sectionWidth - 28, 230});
        RowList rows(scroll);
        for (int i = 1; i <= 12; ++i) rows.add(row(i), 6);
        rows.done();
        addRow({scroll});
    }

    void ZVOnTouch(Object* data, int) override { list_->turn(numOf(data)); }

private:
    static void showHeads(ZVContentPlaneBase* page, int first, int count) {
        page->removeAllChildren();
        for (int i = 0; i < count; ++i) {
            const std::string head = formatText("head_%d", (first + i) % 8 + 1);
            const Point at = gridPlace(i, columns, {cell / 2, 1.5f * cell}, {cell, -cell});
            ZVUIBase* face = place(picture(head, onlyFrameOf(head)), center, at.x, at.y, page);
            fitNode(face, cell - 8, cell - 8);
            place(label(std::to_string(first + i + 1), 18), bottomRight, at.x + cell / 2 - 4, at.y - cell / 2, page);
        }
    }
    ZVButton* arrow(ZVUIBase* picture, int pages) {
        auto* arrow = ZVButton::object();
        arrow->setContentSize({20, 2 * cell});
        arrow->bindOnTouchWithTarget(this, box(pages), turned);
        fitNode(place(picture, center, 10, cell, arrow), 18, 30);
        return arrow;
    }
    static Node* row(int rank) {
        auto* row = ZVUIBase::object();
        row->setContentSize({sectionWidth - 28, 34});
        row->setBackgroundColor({255, 255, 255, (unsigned char)(rank % 2 ? 24 : 12)});
        place(label(formatText("第%d名", rank), 18, rank <= 3 ? orange : white), centerLeft, 10, 17, row);
        place(label(formatText("战力%d", 98000 - rank * 3100), 18), centerRight, sectionWidth - 40, 17, row);
        return row;
    }

    Ref<PagedList> list_;
};
}  // namespace

ZVContentPlaneBase* listSection() {
    return autoreleased(new ListSection);
}

}  // namespace Zelvan
