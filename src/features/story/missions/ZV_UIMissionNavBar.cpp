#include "features/story/missions/ZV_UIMissionNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/story/missions/Provisions.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/missions/ZV_UIMissionContent.h"
#include "features/story/sweeps/SweepOpeners.h"
#include "game/Stamina.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
enum { buyTouched = 10, sweepTouched = 11, refreshTouched = 12 };

ZV_UIMission* missionPanel() {
    return openPanel<ZV_UIMission>(panel::mission);
}
}  // namespace

ZV_UIMissionNavBar* ZV_UIMissionNavBar::object() {
    return autoreleased(new ZV_UIMissionNavBar);
}

void ZV_UIMissionNavBar::loadUIFace() {
    addStaminaCells(buyTouched);
}

void ZV_UIMissionNavBar::async_handle_custom_mission_type(bool hero) {
    setLeftButton("ui_mission_select", hero ? "导航_精英副本选择.png" : "导航_副本选择.png");
    if (missionPanel()) missionPanel()->set_label_info_visible(!hero);
    if (!hero || hasHeroButtons_ || !isFunctionOpen(function::heroSweep)) return;
    hasHeroButtons_ = true;
    addHeroButton("扫荡", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", sweepTouched);
    addHeroButton("刷新", "小消费按钮104_47.png", "小消费按钮发光104_47.png", refreshTouched);
}

void ZV_UIMissionNavBar::addHeroButton(const char* caption, const char* frame, const char* pressedFrame, int tag) {
    ZVButton* button = pictureButton("ui_fateshop", frame, pressedFrame, this, tag);
    button->setString(caption, 21);
    // On a narrow screen it lies within the reach of the close button.
    button->changeTouchPriority(touchBase::button - 1);
    button->setSwallowsTouches(true);
    addNavCell(button);
}

void ZV_UIMissionNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == buyTouched) return event_buy_power();
    if (tag == sweepTouched) return event_practice();
    if (tag == refreshTouched) return event_refresh();
    StaminaNavBar::ZVOnTouch(data, tag);
}

void ZV_UIMissionNavBar::event_buy_power() {
    if (refuseFullStamina()) return;
    if (awaits(this, reply::player::get_buy_power_data_mission)) return;
    const bool hasBuysLeft = offer().left_buy_times != 0;  // -1: without limit
    offerStamina(hasBuysLeft, offer().next_buy_ingot, offer().recovery_power, block_event_buy_power);
}

void ZV_UIMissionNavBar::block_event_buy_power() {
    Module_Player::_instance()->sendBuy_power();
}

void ZV_UIMissionNavBar::event_practice() {
    askBeforeSweep(block_event_practice);
}

void ZV_UIMissionNavBar::block_event_practice() {
    if (!missionPanel()) return;
    const Missions& missions = missionPanel()->getContent()->getData();
    std::vector<int> sweepable;
    for (const Mission& mission : missions)
        if (mission.canChallenge && mission.isCleared) sweepable.push_back(mission.id);
    if (sweepable.empty()) return showHint("没有可扫荡的副本");
    if (const int town = townOfMission(missions.front().id).town) openHeroSweep(town, sweepable);
}

void ZV_UIMissionNavBar::event_refresh() {
    if (missionPanel()) missionPanel()->getContent()->async_handle_custom_buy_hero_challenge();
}

}  // namespace Zelvan
