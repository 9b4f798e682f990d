#include "features/farm/garden/ZV_UIFarmlandPlantPage.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/farm/garden/GardenRules.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "game/RolePictures.h"

namespace Zelvan {

namespace {
enum Run { nameRun, stateRun, levelRun, strengthRun = 4, agileRun = 6, intellectRun = 8 };
constexpr int fightingState = 4, benchState = 5;

const char* stateLine(int state) {
    switch (state) {
        case fightingState: return "(出战)\n";
        case benchState: return "\n";
        case ZV_UIFarmlandPlantPage::innState: return "(客栈)\n";
        default: return "";
    }
}
}  // namespace

void ZV_UIFarmlandPlantPage::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 371}, {"height", 130}, {"icon_sz", 90}, {"bg_text_s", 10}});
}

void ZV_UIFarmlandPlantPage::loadUIFace() {
    const Size card = getContentSize();
    const float gap = getFloatConfig("bg_text_s");
    frame_ = picture(gardenSheet, "药园_人物选择_人物框.png");
    place(frame_, centerLeft, (card.width - gap) / 2 - frame_->getWidth(), card.height / 2, this);
    text_ = place(ZV_UITextSprite::object(), centerLeft, (card.width + gap) / 2, card.height / 2, this);
    for (const Color3& color : {white, red, white}) text_->addText("", color);
    if (isFairyGarden()) return;
    for (const char* attribute : {"武力", "绝技", "法术"}) {
        text_->addText(attribute, white);
        text_->addText("", green);
    }
}

void ZV_UIFarmlandPlantPage::asyncProcessData(Dictionary* partner, AsyncDataTag_ tag) {
    if (tag == partnerGiven) async_handle_get_player_roleinfo_list(partner);
}

void ZV_UIFarmlandPlantPage::async_handle_get_player_roleinfo_list(Dictionary* partner) {
    const int id = numOf(partner, "player_role_id"), state = numOf(partner, "state");
    const int level = numOf(partner, "player_role_level");
    if (shownRole_ == id && shownLevel_ == level) return;  // drawing the text is dear
    shownRole_ = id;
    showPortrait(textOf(partner, "player_role_sign"));
    text_->setText(textOf(partner, "player_role_name"), nameRun);
    text_->setText(stateLine(state), stateRun);
    text_->setFontColor(state == fightingState ? red : white, stateRun);
    if (text_->count() > intellectRun) {
        text_->setText(formatText("%d ", numOf(partner, "strength")), strengthRun);
        text_->setText(formatText("%d ", numOf(partner, "agile")), agileRun);
        text_->setText(formatText("%d", numOf(partner, "intellect")), intellectRun);
    }
    showLevel(level);

    const float gap = getFloatConfig("bg_text_s");
    fitColumn(text_, getContentSize().width - frame_->getWidth() - gap);
    rowOf({frame_, text_}, (getContentSize().width - frame_->getWidth() - gap - text_->getWidth()) / 2, gap);
}

void ZV_UIFarmlandPlantPage::showPortrait(const std::string& sign) {
    if (portrait_) portrait_->removeFromParent();
    portrait_ = place(roleHeadBySign(sign, getFloatConfig("icon_sz")), center, frame_->getWidth() / 2,
                      frame_->getHeight() / 2, frame_);
}

void ZV_UIFarmlandPlantPage::showLevel(int level) {
    shownLevel_ = level;
    text_->setText(formatText("等级 %d级\n", level), levelRun);
    text_->generate();
}

}  // namespace Zelvan
