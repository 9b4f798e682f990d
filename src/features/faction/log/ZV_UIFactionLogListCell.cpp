#include "features/faction/log/ZV_UIFactionLogListCell.h"

#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"

namespace Zelvan {

namespace {
constexpr float eventWidth = 400;
}  // namespace

ZV_UIFactionLogListCell::ZV_UIFactionLogListCell() {
    config();
    takeConfiguredSize();
    initControls();
}

void ZV_UIFactionLogListCell::config() {
    setConstants({{"width", 543}, {"height", 47}, {"desc_x", 16}, {"login_time_x", 478}});
}

void ZV_UIFactionLogListCell::initControls() {
    event_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("desc_x"), getContentSize().height / 2, this);
    age_ = addColumn("login_time_x");
}

void ZV_UIFactionLogListCell::fill(Dictionary* entry) {
    const int value = numOf(entry, "value");
    event_->removeAllText();
    event_->addText(textOf(entry, "nickname"), yellow);
    event_->addText(" 获得");
    event_->addText(formatText("%d声望", value), green);
    event_->addText("，贡献了");
    event_->addText(formatText("%d经验", value), green);
    event_->generate();
    fitColumn(event_, eventWidth);  // a second line would lie over the rules
    age_->setString(ageText(numOf(entry, "time")));
}

}  // namespace Zelvan
