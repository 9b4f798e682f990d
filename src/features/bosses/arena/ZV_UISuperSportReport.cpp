#include "features/bosses/arena/ZV_UISuperSportReport.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_supersport";
constexpr float border = 6;
}  // namespace

ZV_UISuperSportReport::ZV_UISuperSportReport() {
    config();
    initControls();
}

ZV_UISuperSportReport* ZV_UISuperSportReport::object() {
    return autoreleased(new ZV_UISuperSportReport);
}

void ZV_UISuperSportReport::config() {
    ZVButton::config();
    setConstants({{"icon_x", 14}, {"desc_x", 60}, {"desc_w", 1600}});
}

// The indents are those on the screen.
void ZV_UISuperSportReport::initControls() {
    setFrame(sheet, "竞技场_战报_正常.png", "竞技场_战报_高亮.png");
    const float middle = getHeight() / 2;
    place(picture(sheet, "report_sword.png"), centerLeft, getFloatConfig("icon_x") / uiScale(), middle, this);
    text_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("desc_x") / uiScale(), middle, this);
    text_->setLayoutWidth(getFloatConfig("desc_w"));
}

void ZV_UISuperSportReport::setReport(Dictionary* report) {
    set(box(numOf(report, "war_report_id")), "war_report_id");
    const bool hasAttacked = numOf(report, "attack_player_id") == worldNum(key::main_player_id);
    const int ownSide = numOf(report, hasAttacked ? "attack_player_id" : "defense_player_id");
    const bool hasWon = numOf(report, "win_player_id") == ownSide;
    const std::string attacker = formatText("[%s]", textOf(report, "attack_player_nick_name").c_str());

    text_->addText(boolOf(report, "is_read") ? "" : "新战报：", green);
    text_->addText(hasAttacked ? "你" : attacker, hasAttacked ? white : orange);
    text_->addText("对");
    text_->addText(hasAttacked ? textOf(report, "defense_player_nick_name") : "你", hasAttacked ? orange : white);
    text_->addText("发起挑战，");
    text_->addText(hasWon ? "你获胜了 ！" : "你战败了！", hasWon ? red : green);
    text_->addText("[查看]", yellow);
    text_->generate();
    fitColumn(text_, getContentSize().width - border - text_->getX());
}

}  // namespace Zelvan
