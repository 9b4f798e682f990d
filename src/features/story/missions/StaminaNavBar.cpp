#include "features/story/missions/StaminaNavBar.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/story/missions/Provisions.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
constexpr int closeAnimation = 1;
}

void StaminaNavBar::addStaminaCells(int buyTag) {
    setCloseButton("ui_common", "关闭.png");
    addFigureCell("ui_main_interface", "top_icon_power.png", "当前体力", key::player_power);
    if (!isFunctionOpen(function::buyPower)) return;
    ZVButton* buy = pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, buyTag);
    buy->setString("购买体力", 21);
    addNavCell(buy);
}

void StaminaNavBar::onTouchClose(void*) {
    if (ZVUIController* controller = openController()) controller->close(true, closeAnimation);
}

bool StaminaNavBar::takes(AsyncDataTag_ tag) {
    return tag == reply::player::buy_power_mission || tag == reply::player::get_buy_power_data_mission;
}

void StaminaNavBar::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::player::buy_power_mission) async_handle_buy_power(reply);
    if (tag == reply::player::get_buy_power_data_mission) async_handle_get_buy_power_data(reply);
}

void StaminaNavBar::async_handle_get_buy_power_data(Dictionary* reply) {
    offer_ = {numOf(reply, "left_buy_times"), numOf(reply, "next_buy_ingot"), numOf(reply, "recovery_power")};
}

void StaminaNavBar::async_handle_buy_power(Dictionary* reply) {
    showResult(reply, {{51, "元宝不足"}, {52, "当天购买次数已满"}});
    if (tellsOffer(reply)) async_handle_get_buy_power_data(reply);
}

}  // namespace Zelvan
