#include "features/bag/upgrade/UpgradeDetails.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/bag/PieceIcon.h"
#include "game/ItemRules.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/items/ZVGoodsDisplayInfo.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr float lineSize = 19;
constexpr int requirementLines = 2;  // they end the description of a piece

// "普通攻击 +80", …
std::vector<std::string> attributeLines(Dictionary* piece, int level, int job) {
    const Array* lines =
        ZVGoodsConfig::equipDisplayInfo(numOf(piece, "item_id"), level, numOf(piece, "gold_oil_id"), job);
    std::vector<std::string> texts;
    for (int i = 0; i < lines->count() - requirementLines; ++i)
        texts.push_back(static_cast<ZVGoodsDisplayInfo*>(lines->at(i))->getText());
    return texts;
}
}  // namespace

UpgradeDetails::UpgradeDetails() {
    config();
    addEquipmentBox();
    addLines();
    cost_ = placeAt(label("", 21, yellow), bottomLeft, "ui_upgrade_cost", this);
}

void UpgradeDetails::config() {
    setConstants({{"btn_eq_display_x", 696}, {"btn_eq_display_y", 440}, {"ui_eq_lable_offset_y", 20}});
    setConstants({{"label_current_attr_x", 550}, {"label_current_attr_y", 266}});
    setConstants({{"label_upgrade_attr_x", 720}, {"label_upgrade_attr_y", 266}});
    setConstants({{"ui_label_span_y", 24}, {"ui_attr_offset_x", 90}});
    setConstants({{"ui_upgrade_cost_x", 550}, {"ui_upgrade_cost_y", 150}});
}

void UpgradeDetails::addEquipmentBox() {
    ZVUIBase* frame = placeAt(picture("ui_upgradeplane_common", "强化栏底框.png"), center, "btn_eq_display", this);
    const float middle = frame->getWidth() / 2;
    icon_ = place(ZVUIBase::object(), center, middle, frame->getHeight() / 2, frame);
    name_ = place(label(""), center, middle, -getFloatConfig("ui_eq_lable_offset_y"), frame);
    level_ = place(label(""), center, middle, name_->getY() - getFloatConfig("ui_label_span_y"), frame);
}

void UpgradeDetails::addLines() {
    const Point now(getFloatConfig("label_current_attr_x"), getFloatConfig("label_current_attr_y"));
    const Point next(getFloatConfig("label_upgrade_attr_x"), getFloatConfig("label_upgrade_attr_y"));
    place(label("当前属性", 21, yellow), bottomLeft, now.x, now.y, this);
    place(label("升级属性", 21, yellow), bottomLeft, next.x, next.y, this);
    for (int i = 0; i < std::ssize(lines_); ++i) {
        const float below = float(i + 1) * getFloatConfig("ui_label_span_y");
        lines_[i] = {
            place(label("", lineSize), bottomLeft, now.x, now.y - below, this),
            place(label("", lineSize), bottomLeft, next.x, next.y - below, this),
            place(label("", 21, green), bottomLeft, next.x + getFloatConfig("ui_attr_offset_x"), next.y - below, this)};
    }
}

void UpgradeDetails::show(Dictionary* piece, int roleJob) {
    Dictionary* item = itemRow(numOf(piece, "item_id"));
    if (!item) return;
    const int oil = numOf(piece, "gold_oil_id"), level = numOf(piece, "upgrade_level");
    showPieceIcon(icon_, item, oil != 0);
    name_->setString(textOf(item, "name"));
    name_->setColor(pieceColour(item, oil));
    level_->setString(ZVGoodsConfig::levelStringByLevel(level));
    cost_->setString(formatText("升级费用 %d 铜钱", numOf(piece, "price")));

    const int job = shownJobOfItem(item, roleJob);
    const auto now = attributeLines(piece, level, job), next = attributeLines(piece, int(level + 1LL), job);
    for (int i = 0; i < std::ssize(lines_); ++i) {
        const std::vector<std::string> words = splitText(itemAt(next, i), " ");
        lines_[i].now->setString(itemAt(now, i));
        lines_[i].nextName->setString(itemAt(words, 0));
        lines_[i].nextValue->setString(itemAt(words, 1));
    }
}

}  // namespace Zelvan
