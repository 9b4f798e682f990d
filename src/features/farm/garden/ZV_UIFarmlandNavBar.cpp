#include "features/farm/garden/ZV_UIFarmlandNavBar.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/farm/garden/GardenRules.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Farm.h"

namespace Zelvan {

namespace {
constexpr int dewCell = 0, buyCell = 1, buyTouched = 10;
constexpr int bought = 7;
}  // namespace

void ZV_UIFarmlandNavBar::loadUIFace() {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton(gardenSheet, "导航_药园.png");
    setCloseButton("ui_common", "关闭.png");
}

void ZV_UIFarmlandNavBar::addDewCells() {
    addNavCell(gardenSheet, "导航_仙露水滴.png", "", "", dewCell);
    ZVButton* buy = pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, buyTouched);
    buy->setString("购买仙露", 21);
    addNavCell(buy);
}

void ZV_UIFarmlandNavBar::refreshCoinTreeState() {
    setDescByTag(dewCell, formatText("仙露 x%d", coinTreeCount_));
    refreshNavCell();
}

void ZV_UIFarmlandNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == buyTouched) return event_buy_coin_tree();
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIFarmlandNavBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UIFarmlandNavBar::event_buy_coin_tree() {
    if (purchasesLeft_ < 1) return showHint("今日购买次数已满");
    const auto question = [this] { return formatText("花费%d元宝购买仙露?(剩%d次)", price_, purchasesLeft_); };
    askSpend({this, question}, "buy_field_water", [] { Module_Farm::_instance()->sendBuy_coin_tree_count(); });
}

void ZV_UIFarmlandNavBar::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::farm::buy_coin_tree_count_info: return async_handle_buy_coin_tree_count_info(reply);
        case reply::farm::buy_coin_tree_count: return async_handle_buy_coin_tree_count(reply);
        case reply::farm::coin_tree_count_notify: return async_handle_coin_tree_count_notify(reply);
        case reply::fairy_tree::is_fairy_tree_open: return async_handle_is_fairy_tree_open(reply);
    }
}

void ZV_UIFarmlandNavBar::async_handle_buy_coin_tree_count_info(Dictionary* reply) {
    if (isFairyGarden()) return;  // it has changed meanwhile
    if (isFunctionOpen(function::coinTree) && getCells().empty()) addDewCells();
    coinTreeCount_ = numOf(reply, "coin_tree_count");
    purchasesLeft_ = numOf(reply, "remain_buy_times");
    price_ = numOf(reply, "ingot");
    refreshCoinTreeState();
}

void ZV_UIFarmlandNavBar::async_handle_buy_coin_tree_count(Dictionary* reply) {
    if (showResult(reply, {{bought, "购买成功", successIcon}, {19, "元宝不足"}, {20, "购买次数不足"}}) != bought)
        return;
    Module_Farm::_instance()->sendBuy_coin_tree_count_info();
    async_handle_coin_tree_count_notify(reply);
}

void ZV_UIFarmlandNavBar::async_handle_coin_tree_count_notify(Dictionary* reply) {
    coinTreeCount_ = numOf(reply, "coin_tree_counts");
    refreshCoinTreeState();
}

// A fairy garden has no dew.
void ZV_UIFarmlandNavBar::async_handle_is_fairy_tree_open(Dictionary* reply) {
    if (numOf(reply, "open") != 0) return;
    for (const int cell : {dewCell, buyCell}) showNavCell(cell, false);
}

}  // namespace Zelvan
