#include "features/shop/vip/ZV_UIRechargeIngotPanel.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/platform/Log.h"

namespace Zelvan {

namespace {
enum { buyTouched = 10, minusTouched, plusTouched };
constexpr char sheet[] = "ui_recharge_common";
constexpr float nameSize = 27.3f, buySize = 31.5f, countSize = 35.7f;
}  // namespace

ZV_UIRechargeIngotPanel::ZV_UIRechargeIngotPanel(const IngotPack& pack) : packIngots_(pack.ingots) {
    ZV_UIRechargeIngotPanel::config();
    setContentSize({getFloatConfig("recharge_ingot_w"), getFloatConfig("recharge_ingot_h")});
    addDescription(pack);
    addButtons();
    setCount(1);
}

void ZV_UIRechargeIngotPanel::config() {
    setConstants({{"recharge_ingot_w", 880}, {"recharge_ingot_h", 154}, {"ingot_icon_offset_x", 114}});
    setConstants({{"ingot_label_name_offset_x", 300}, {"ingot_label_name_y", 95}, {"ingot_label_capacity_y", 50}});
    setConstants({{"ingot_minus_button_x", 444}, {"ingot_count_button_x", 550}, {"ingot_plus_button_x", 650}});
    setConstants({{"ingot_buy_button_x", 770}});
}

void ZV_UIRechargeIngotPanel::addDescription(const IngotPack& pack) {
    const float x = getFloatConfig("ingot_label_name_offset_x");
    place(picture(sheet, pack.icon), center, getFloatConfig("ingot_icon_offset_x"), getHeight() / 2, this);
    place(label(pack.name, nameSize), center, x, getFloatConfig("ingot_label_name_y"), this);
    place(label(formatText("%d个元宝", pack.ingots), nameSize), center, x, getFloatConfig("ingot_label_capacity_y"),
          this);
}

void ZV_UIRechargeIngotPanel::addButtons() {
    const auto add = [this](const char* frame, const char* pressedFrame, int tag, const char* x) {
        return place(pictureButton(sheet, frame, pressedFrame, this, tag), center, getFloatConfig(x), getHeight() / 2,
                     this);
    };
    add("减号按钮.png", "减号按钮按下.png", minusTouched, "ingot_minus_button_x");
    countBox_ = add("数量框.png", "", 0, "ingot_count_button_x");
    countBox_->setEnableTouch(false);
    add("加号按钮.png", "加号按钮按下.png", plusTouched, "ingot_plus_button_x");
    add("招财神符购买.png", "招财神符购买按下发光.png", buyTouched, "ingot_buy_button_x")->setString("购买", buySize);
}

void ZV_UIRechargeIngotPanel::ZVOnTouch(Object*, int tag) {
    if (tag == minusTouched) onTouchMinus();
    if (tag == plusTouched) onTouchPlus();
    if (tag == buyTouched) onBuy();
}

void ZV_UIRechargeIngotPanel::onTouchMinus() {
    if (count_ > 1) setCount(count_ - 1);
}

// The last pack may pass the limit of ingots.
void ZV_UIRechargeIngotPanel::onTouchPlus() {
    if (count_ >= worldNum(key::max_sale_items) || packIngots_ * count_ > worldNum(key::max_sale_ingots))
        return showHint("已到达App Store规定的单次购买限额");
    setCount(count_ + 1);
}

void ZV_UIRechargeIngotPanel::onBuy() {
    engine::log("No store is attached to sell ingot_%04d", count_);
}

void ZV_UIRechargeIngotPanel::setCount(int count) {
    count_ = count;
    countBox_->setString(std::to_string(count), countSize);
}

}  // namespace Zelvan
