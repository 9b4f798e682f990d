#include "battle/results/ZV_UIPKResultWindow.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/GoldOil.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr Color3 damageColour(235, 97, 0);
}

ZV_UIPKResultWindow::ZV_UIPKResultWindow(const char* titleFrame) : titleFrame_(titleFrame) {}

void ZV_UIPKResultWindow::config() {
    ZVWindows::config();
    setConstants({{"playback_x", 460}, {"button_y", 52}, {"title_y", 166}});
}

void ZV_UIPKResultWindow::loadUIFace() {
    setBackground("ui_pk_result", "pk结果对话框_背景.png");
    const Size face = getContentSize();
    if (titleFrame_)
        place(picture("ui_pk_result", titleFrame_), center, face.width / 2, getFloatConfig("title_y"), this);

    text_ = placeInMiddle(ZV_UITextSprite::object(), this);
    text_->setFixedWidth(0.9f * face.width);
    text_->setAlignment(ZV_UITextSprite::centre);
    addButtons(getFloatConfig("button_y"), getFloatConfig("button_y"));
    scalePanel(this);
}

void ZV_UIPKResultWindow::setHurt(int hurt, int exp, int fame, int coin, int itemId) {
    const struct {
        const char* caption;
        int amount;
        Color3 colour;
    } gains[] = {{"伤害", hurt, damageColour}, {"经验", exp, green}, {"声望", fame, green}, {"铜钱", coin, green}};
    for (const auto& gain : gains) {
        if (gain.amount == 0) continue;
        text_->addText(gain.caption);
        text_->addText(formatText("%d ", gain.amount), gain.colour);
    }
    if (itemId != 0 && itemRow(itemId)) {
        text_->addText("物品");
        text_->addText(formatText("%s ", itemName(itemId).c_str()), green);
    }
    text_->generate();
}

void ZV_UIPKResultWindow::setName(const std::string& name, int health, const std::string& state, const Color3& colour) {
    text_->addText(formatText("%s：生命值 ", name.c_str()));
    text_->addText(formatText("+%d", health), green);
    text_->addText(" 境界升级至 ");
    text_->addText(state, colour);
    text_->generate();
}

void ZV_UIPKResultWindow::setZodiac(int goldOilId) {
    Dictionary* oil = GoldOil::kindOf(goldOilId);
    if (!oil) return;
    text_->addText("获得 ");
    text_->addText(formatText("金油%s", textOf(oil, "name").c_str()), yellow);
    text_->generate();
}

}  // namespace Zelvan
