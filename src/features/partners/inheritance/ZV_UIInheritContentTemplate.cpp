#include "features/partners/inheritance/ZV_UIInheritContentTemplate.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/RolePictures.h"
#include "game/items/ZVGoodsConfig.h"

#include <algorithm>
#include <numeric>

namespace Zelvan {

namespace {
enum Run { nameRun, levelRun, upgradeRun, jobRun, runs };
constexpr float infoWidth = 200, headY = 302, headSize = 103, valueSize = 16.8f;

// The middles of the table's cells.
constexpr float rowHeadingX = 44, columnHeadingY = 161, totalX = 354;
constexpr float columnX[] = {115, 191, 267}, rowY[] = {119, 75, 31};
constexpr const char* columnHeadings[] = {"基础", "培养", "丹药"};
constexpr const char* rowHeadings[] = {"武力", "绝技", "法术"};

ZV_UITextSprite* valueText(long long now, const long long* after) {
    auto* text = ZV_UITextSprite::object();
    text->setFontSize(valueSize);
    text->addText(std::to_string(now));
    if (after) text->addText(formatText("+%lld", std::max(*after - now, 0LL)), green);
    text->generate();
    return text;
}
}  // namespace

ZV_UIInheritContentTemplate::ZV_UIInheritContentTemplate(const std::string& caption) {
    ZV_UIInheritContentTemplate::config();
    setBackground("ui_inherit_bg", "传承显示框框.png");
    const float middle = getContentSize().width / 2;
    place(label(caption, 21, captionColour), center, middle, getFloatConfig("desc_y"), this);

    info_ = place(ZV_UITextSprite::object(), center, middle, getFloatConfig("info_y"), this);
    info_->setFixedWidth(infoWidth);
    info_->setAlignment(ZV_UITextSprite::centre);
    for (int run = 0; run < runs; ++run) info_->addText("", run == upgradeRun ? green : white);
    addHeadings();
    table_ = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
}

void ZV_UIInheritContentTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"desc_y", 374}, {"info_y", 226}});
}

void ZV_UIInheritContentTemplate::addHeadings() {
    for (std::size_t i = 0; i < std::size(rowHeadings); ++i) {
        place(label(rowHeadings[i], 21, headingColour), center, rowHeadingX, rowY[i], this);
        place(label(columnHeadings[i], 21, headingColour), center, columnX[i], columnHeadingY, this);
    }
    place(label("总值", 21, headingColour), center, totalX, columnHeadingY, this);
}

void ZV_UIInheritContentTemplate::clear() {
    if (head_) std::exchange(head_, nullptr)->removeFromParent();
    table_->removeAllChildren();
    info_->clearAllText();
    info_->generate();
}

void ZV_UIInheritContentTemplate::set_info(Object* role) {
    info_->setText(textOf(role, "role_name") + "\n", nameRun);
    info_->setText(formatText("%d级", numOf(role, "level")), levelRun);
    info_->setText(ZVGoodsConfig::jobNameById(numOf(role, "role_job_id")), jobRun);
    info_->generate();
    if (head_) head_->removeFromParent();
    head_ = place(roleHead(numOf(role, "role_id"), headSize), center, getContentSize().width / 2, headY, this);
}

void ZV_UIInheritContentTemplate::set_upgrade(int level) {
    info_->setText(formatText("(%d级)  ", level), upgradeRun);
    info_->generate();
}

void ZV_UIInheritContentTemplate::showAttributes(const AttributeTable& now, bool withTotals) {
    now_ = now;
    showTable(nullptr, withTotals ? &now : nullptr);
}

void ZV_UIInheritContentTemplate::showGains(const AttributeTable& after) {
    showTable(&after, &after);
}

void ZV_UIInheritContentTemplate::showTable(const AttributeTable* after, const AttributeTable* totals) {
    table_->removeAllChildren();
    for (std::size_t row = 0; row < now_.size(); ++row) {
        for (std::size_t column = 0; column < now_[row].size(); ++column)
            place(valueText(now_[row][column], after ? &(*after)[row][column] : nullptr), center, columnX[column],
                  rowY[row], table_);
        if (!totals) continue;
        const long long total = std::reduce((*totals)[row].begin(), (*totals)[row].end());
        place(label(std::to_string(total), 21, yellow), center, totalX, rowY[row], table_);
    }
}

}  // namespace Zelvan
