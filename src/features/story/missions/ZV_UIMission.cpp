#include "features/story/missions/ZV_UIMission.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/text/Label.h"
#include "features/story/missions/ZV_UIMissionContent.h"
#include "features/story/missions/ZV_UIMissionNavBar.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Hero_mission.h"
#include "protocol/Module_Mission.h"
#include "protocol/Module_Player.h"
#include "protocol/PlayerFigures.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"

namespace Zelvan {

namespace {
constexpr float hintRight = 0.9f;  // of the width
}

ZV_UIMission::ZV_UIMission() : StaminaPanel(ZV_UIMissionNavBar::object(), ZV_UIMissionContent::object()) {}

Dictionary* ZV_UIMission::hero_instance_map_by_townid(int town_id) {
    return heroMissionMap(town_id);
}

int ZV_UIMission::shownTown() {
    const auto* open = openPanel<ZV_UIMission>(panel::mission);
    return open ? open->listedTown_ : 0;
}

ZV_UIMissionContent* ZV_UIMission::getContent() const {
    return static_cast<ZV_UIMissionContent*>(content_);
}

ZV_UIMissionNavBar* ZV_UIMission::getNavBar() const {
    return static_cast<ZV_UIMissionNavBar*>(bar_);
}

void ZV_UIMission::loadUIFace() {
    StaminaPanel::loadUIFace();
    sweepHint_ = place(label("点击扫荡可以进行自动战斗"), centerRight, getContentSize().width * hintRight,
                       bar_->getY() - bar_->getHeight() / 2, this);
    sweepHint_->setVisible(false);
    // Where the page had to shrink, the bar has no room for the hint, and there is some under the page.
    if (content_->getScale() < 1) sweepHint_->setY(content_->boundingBox().minY() / 2);
}

void ZV_UIMission::set_label_info_visible(bool visible) {
    if (isFunctionOpen(function::sweep)) sweepHint_->setVisible(visible);
}

void ZV_UIMission::appearDidFinish() {
    Module_Player::_instance()->sendGet_buy_power_data();
    Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(figure::emptyGrids));
}

// The list was asked for by the town that opened the panel.
void ZV_UIMission::askServer() {
    appearDidFinish();
    if (ZVScene_City* town = townScene()) town->askForDungeonsAgain();
}

// The quest's dungeons are not those of the next opening. Whoever enters one takes the panel with the scene.
IntervalAction* ZV_UIMission::disappearAnimate(UIAnimateTag_ tag) {
    world()->del(key::autoQuest);
    return StaminaPanel::disappearAnimate(tag);
}

// The next town's dungeons may come beneath the question.
void ZV_UIMission::buyHeroChallenge() {
    const int town = listedTown_;
    const auto question = [this, town] {
        return town == listedTown_ ? formatText("要消耗%d元宝刷新副本吗?", refreshPrice_) : "";
    };
    askSpend({this, question}, "refresh_hero",
             [town] { Module_Hero_mission::_instance()->sendBuy_hero_challenge(box<short>(town)); });
}

void ZV_UIMission::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::hero_mission::get_current_town) return set(box(numOf(reply, "value")), "town_id");
    if (tag == reply::hero_mission::get_hero_mission_list) refreshPrice_ = numOf(reply, "buy_price");
    if (tag == reply::mission::get_sections || tag == reply::hero_mission::get_hero_mission_list)
        listedTown_ = numOf(get("town_id"));
    StaminaPanel::asyncProcessData(reply, tag);
}

}  // namespace Zelvan
