#include "UI/tabs/ZV_UITopNavCellEx.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float backgroundStretch = 1.2f;
constexpr char prestige[] = "声望";
constexpr long long prestigeLimit = 1200000;
}  // namespace

ZV_UITopNavCellEx::ZV_UITopNavCellEx() {
    config();
    ZVUIBase* background = picture("z21_ui_role", "导航_人物单元格_背景.png");
    background->setScaleX(backgroundStretch);
    setContentSize(background->getSize());
    const float middle = getContentSize().height / 2;
    place(background, center, getContentSize().width / 2, middle, this, layer::background);
    icon_ = place(ZVUIBase::object(), centerLeft, 0, middle, this);
    description_ = place(label(""), centerLeft, 0, middle, this);
    value_ = place(label(""), centerLeft, 0, middle, this);
    arrange();
}

ZV_UITopNavCellEx* ZV_UITopNavCellEx::object() {
    return autoreleased(new ZV_UITopNavCellEx);
}

void ZV_UITopNavCellEx::config() {
    ZVUIBase::config();
    setConstants({{"item_s", 10}});
}

void ZV_UITopNavCellEx::arrange() {
    icon_->setVisible(icon_->getWidth() > 0);
    rowOf({icon_, description_, value_}, getFloatConfig("item_s"), getFloatConfig("item_s"));
}

void ZV_UITopNavCellEx::setIcon(const std::string& sheet, const std::string& frame) {
    icon_->set_frame(sheet, frame);
    arrange();
}

void ZV_UITopNavCellEx::setDesc(const std::string& text) {
    description_->setString(text);
    arrange();
}

void ZV_UITopNavCellEx::setValue(const std::string& text, bool isShort) {
    const bool isPrestige = description_->getString() == prestige;
    const long long number = numOf<long long>(box(text));
    const long long shown = isPrestige ? std::min(number, prestigeLimit) : number;
    std::string value = isShort ? shortNumber(shown) : shown == number ? text : formatText("%lld", shown);
    if (isPrestige && isShort && shown == prestigeLimit) value += "(满)";
    value_->setString(value);
}

}  // namespace Zelvan
