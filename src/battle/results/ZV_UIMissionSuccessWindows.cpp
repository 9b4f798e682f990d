#include "battle/results/ZV_UIMissionSuccessWindows.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/results/AwardTexts.h"
#include "core/Text.h"
#include "engine/text/Label.h"
#include "game/items/ZVGoodsConfig.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_mission_success";
constexpr float rightMargin = 20;
}  // namespace

void ZV_UIMissionSuccessWindows::config() {
    ZVWindows::config();
    setConstants({{"close_w", 0},
                  {"close_h", 0},
                  {"title_y", 428},
                  {"booty_x", 72},
                  {"booty_y", 152},
                  {"ok_y", 60},
                  {"playback_x", 400},
                  {"playback_y", 60},
                  {"role_x", 50},
                  {"role_y", 366},
                  {"role_y_inc", 33},
                  {"role_sz", 60},
                  {"goods_x", 107},
                  {"goods_y", 156},
                  {"goods_x_inc", 81},
                  {"copies_x", 4},
                  {"copies_y", 4},
                  {"placeholder_x", 126},
                  {"placeholder_y", 156}});
}

void ZV_UIMissionSuccessWindows::loadUIFace() {
    setBackground(sheet, "副本_成功_背景.png");
    place(picture(sheet, "战场_胜利.png"), center, getContentSize().width / 2, getFloatConfig("title_y"), this);
    placeAt(picture(sheet, "战场_战利品.png"), center, "booty", this);
    goodsRow_ = placeAt(ZVUIBase::object(), bottomLeft, "goods", this);
    placeholder_ = placeAt(label("空"), centerLeft, "placeholder", this);
    placeholder_->setVisible(false);
    addButtons(getFloatConfig("ok_y"), getFloatConfig("playback_y"));
    scalePanel(this);
}

void ZV_UIMissionSuccessWindows::addRoleCell(const std::string& name, int exp, int skill) {
    const float y = getFloatConfig("role_y") - float(roles_++) * getFloatConfig("role_y_inc");
    place(roleGainText(formatText("%s：", name.c_str()), exp, skill, 0.8f * getContentSize().width), centerLeft,
          getFloatConfig("role_x"), y, this);
}

void ZV_UIMissionSuccessWindows::addGoodsCell(int itemId, int copies) {
    const ZVGoodsInfo* item = itemId != 0 ? ZVGoodsConfig::getInfoByItemId(itemId) : nullptr;
    if (!item) return;
    const float step = getFloatConfig("goods_x_inc");
    auto* cell = place(picture("ui_common", "副本_战利品框.png"), centerLeft, float(goods_++) * step, 0, goodsRow_);
    const float room = getContentSize().width - getFloatConfig("goods_x") - rightMargin;
    goodsRow_->setScale(std::min(1.0f, room / (float(goods_) * step)));
    const Size size = cell->getContentSize();

    auto* icon = placeInMiddle(picture(item->getPlistPath(), item->getIconName()), cell);
    fitNode(icon, getFloatConfig("role_sz"), getFloatConfig("role_sz"));
    place(label(std::to_string(copies)), bottomRight, size.width - getFloatConfig("copies_x"),
          getFloatConfig("copies_y"), cell);
}

void ZV_UIMissionSuccessWindows::showPlaceholder() {
    placeholder_->setVisible(true);
}

}  // namespace Zelvan
