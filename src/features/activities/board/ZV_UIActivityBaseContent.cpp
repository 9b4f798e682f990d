#include "features/activities/board/ZV_UIActivityBaseContent.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "core/Values.h"
#include "features/activities/board/ZV_UIActivityBaseCell.h"

namespace Zelvan {

ZV_UIActivityBaseContent::ZV_UIActivityBaseContent() {
    ZV_UIActivityBaseContent::config();
}

void ZV_UIActivityBaseContent::config() {
    setConstants({{"scroll_w", 881}, {"scroll_h", 506}});
}

void ZV_UIActivityBaseContent::loadUIFace() {
    setBackground("ui_activity_bg2", "活动面板_新底图.png");
    const Size face = getContentSize(), view{getFloatConfig("scroll_w"), getFloatConfig("scroll_h")};
    list_.emplace(place(rowScroll(view), center, face.width / 2, face.height / 2, this));
}

void ZV_UIActivityBaseContent::add_cell(const std::string& title, const std::string& text, const std::string& icon,
                                        int tag, ZVTouchSelector* target) {
    ZV_UIActivityBaseCell* cell = ZV_UIActivityBaseCell::object();
    cell->setTag(tag);
    cell->set_cell(title, text, icon, target, box(tag));
    cells_.push_back(cell);
    list_->add(cell);
    list_->done();
}

ZV_UIActivityBaseCell* ZV_UIActivityBaseContent::cell_by_tag(int tag) const {
    for (ZV_UIActivityBaseCell* cell : cells_)
        if (cell->getTag() == tag) return cell;
    return nullptr;
}

void ZV_UIActivityBaseContent::set_cell_description(int tag, const std::string& text) {
    if (auto* cell = cell_by_tag(tag)) cell->setDescription(text);
}

void ZV_UIActivityBaseContent::set_cell_btn_text(int tag, const std::string& text) {
    if (auto* cell = cell_by_tag(tag)) cell->getButton()->setString(text, 21);
}

void ZV_UIActivityBaseContent::set_cell_btn_visible(int tag, bool visible) {
    if (auto* cell = cell_by_tag(tag)) cell->getButton()->setVisible(visible);
}

void ZV_UIActivityBaseContent::set_cell_btn_particle(int tag, bool on) {
    if (auto* cell = cell_by_tag(tag)) cell->set_button_particle(on);
}

void ZV_UIActivityBaseContent::set_cell_btn_disable(int tag) {
    if (auto* cell = cell_by_tag(tag)) cell->getButton()->setFrame("ui_common", "灰色按钮_148_53.png");
}

}  // namespace Zelvan
