#include "UI/tabs/ZV_UITopNavBar.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"

namespace Zelvan {

ZV_UITopNavBar::ZV_UITopNavBar()
    : left_(ZVButton::object()), close_(ZVButton::object()), leftIcon_(ZVUIBase::object()) {
    addChild(left_);
    addChild(close_);
    left_->addChild(leftIcon_);
    left_->bindOnTouchWithTarget(this, nullptr, leftTouched);
    close_->bindOnTouchWithTarget(this, nullptr, closeTouched);
    for (ZVButton* wayOut : {left_, close_}) wayOut->setCloses();
    ZV_UITopNavBar::config();
    setContentSize({getVirtualContentSize().width, getFloatConfig("height")});
    ZV_UITopNavBar::loadUIFace();
}

void ZV_UITopNavBar::config() {
    setConstants({{"height", 74}, {"img_left_bg_x", -32}, {"img_left_icon_x", 48}, {"img_close_x", -32}});
    setConstants({{"nav_x", 220}, {"nav_s", 8}});
}

void ZV_UITopNavBar::loadUIFace() {
    const float middle = getContentSize().height / 2;
    left_->setFrame("z21_ui_role", "导航_左上角背景.png");
    left_->setAnchorPoint(centerLeft);
    left_->setPosition(getFloatConfig("img_left_bg_x"), middle);
    leftIcon_->setAnchorPoint(centerRight);
    leftIcon_->setPosition(left_->getWidth() - getFloatConfig("img_left_icon_x"), left_->getHeight() / 2);
    close_->setAnchorPoint(centerRight);
    close_->setPosition(getContentSize().width - getFloatConfig("img_close_x"), middle);

    setAnchorPoint(topLeft);
    setPosition(0, getVirtualContentSize().height);
}

void ZV_UITopNavBar::ZVOnTouch(Object*, int tag) {
    if (tag == leftTouched) onTouchLeft(nullptr);
    if (tag == closeTouched) onTouchClose(nullptr);
}

void ZV_UITopNavBar::setLeftButton(const std::string& sheet, const std::string& frame) {
    leftIcon_->set_frame(sheet, frame);
}

void ZV_UITopNavBar::setCloseButton(const std::string& sheet, const std::string& frame) {
    close_->setFrame(sheet, frame);
    growTouchArea(close_);
}

void ZV_UITopNavBar::addNavCell(ZVUIBase* cell) {
    if (!cell) return;
    cell->setSwallowsTouches(true);  // the last one may lie within the reach of the close button
    addChild(cell);
    cells_.push_back(cell);
    refreshNavCell();
}

ZVButton* ZV_UITopNavBar::addTab(const std::string& caption, int tag, Object* data) {
    ZVButton* tab = pictureButton("ui_common", "切换.png", "切换按下.png", this, tag, data);
    tab->setString(caption, 21);
    addNavCell(tab);
    return tab;
}

void ZV_UITopNavBar::showNavCell(int index, bool isVisible) {
    if (index < 0 || index >= int(cells_.size())) return;
    cells_[std::size_t(index)]->setVisible(isVisible);
    refreshNavCell();
}

void ZV_UITopNavBar::refreshNavCell() {
    std::vector<Node*> row;
    for (const auto& cell : cells_) {
        cell->setAnchorPoint(centerLeft);
        cell->setY(getContentSize().height / 2);
        cell->setScale(1);
        row.push_back(cell.get());
    }
    const float start = getFloatConfig("nav_x"), gap = getFloatConfig("nav_s");
    const float length = rowOf(row, start, gap) - start, room = close_->getX() - close_->getWidth() - start;
    if (length <= room || room <= 0) return;

    // On a narrow screen the cells would cover the way out.
    for (Node* cell : row) cell->setScale(room / length);
    rowOf(row, start, gap * room / length);
}

}  // namespace Zelvan
