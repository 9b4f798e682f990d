#include "features/bag/gilding/ZV_UIOilExchangeCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "features/bag/PieceIcon.h"
#include "game/GoldOil.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"

namespace Zelvan {

namespace {
enum Touched { frameTouched = 10, exchangeTouched };

Dictionary* tipDataOf(Dictionary* kind) {
    const int level = numOf(kind, "oil_lv");
    return record({{"name", box("金油" + textOf(kind, "name"))},
                   {"item_lv", box(numOf(kind, "item_lv"))},
                   {"oil_lv", box(level)},
                   {"equip", box(level == 1 ? "紫色装备" : "金色装备")}});
}
}  // namespace

ZV_UIOilExchangeCell::ZV_UIOilExchangeCell() {
    config();
    initControls();
}

void ZV_UIOilExchangeCell::config() {
    setConstants({{"width", 291}, {"height", 75}, {"oil_bg_x", 37}, {"text_x", 82}, {"icon_sz", 65}});
}

void ZV_UIOilExchangeCell::initControls() {
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    const float y = getHeight() / 2;
    frame_ = place(pictureButton("ui_common2", "制作卷轴_物品框.png", this, frameTouched), center,
                   getFloatConfig("oil_bg_x"), y, this);
    icon_ = place(ZVUIBase::object(), center, frame_->getWidth() / 2, frame_->getHeight() / 2, frame_);
    text_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), y, this);
    ZVButton* exchange =
        pictureButton("ui_fateshop", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", this, exchangeTouched);
    place(exchange, centerRight, getWidth(), y, this)->setString("兑换", 21);
}

void ZV_UIOilExchangeCell::setOilID(int oilId) {
    Dictionary *item = itemRow(oilId), *kind = GoldOil::kindOf(oilId);
    if (!item || !kind) return;
    oilId_ = oilId;
    text_->removeAllText();
    text_->addText(textOf(item, "name") + "\n", yellow);
    text_->addText("境界点" + textOf(kind, "get_state_point"));
    text_->generate();
    fitPieceIcon(icon_, item, false, getFloatConfig("icon_sz"));
}

void ZV_UIOilExchangeCell::ZVOnTouch(Object*, int tag) {
    if (tag == frameTouched) event_bg();
    if (tag == exchangeTouched) event_exchange();
}

void ZV_UIOilExchangeCell::event_bg() {
    Dictionary* kind = GoldOil::kindOf(oilId_);
    if (!kind) return;
    const Point at = toWorld(Point(frame_->getWidth() / 2, getContentSize().height / 2));
    openTip(panel::oilTipWndTemplate, tipDataOf(kind), &at);
}

void ZV_UIOilExchangeCell::event_exchange() {
    Module_Item::_instance()->sendGet_gold_oil(box(oilId_));
}

}  // namespace Zelvan
