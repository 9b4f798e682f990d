// Entering and leaving a town, and its dungeons. Its quests stand in places/TownQuests.cpp.
#include "scene/ZVScene_City.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "game/bag/RoleList.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Hero_mission.h"
#include "protocol/Module_Mission.h"
#include "protocol/Module_Notify.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Quest.h"
#include "protocol/Module_Town.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/places/QuestTracker.h"
#include "scene/places/SceneOrder.h"
#include "scene/places/ZVFactionLayer.h"
#include "scene/walking/Errands.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int firstTown = 1;
constexpr float finderSeconds = 2.9f, walkPreloadSeconds = 3, dungeonPanelSeconds = 0.2f;
constexpr float portalRoom = 150;  // at the map's right end
constexpr unsigned char statusOpacity = 178;
}  // namespace

ZVScene_City::ZVScene_City()
    : townId_(worldNum(key::town_id)),
      tracker_(autoreleased(new QuestTracker(this))),
      questStatus_(ZVButton::object()) {
    setSceneType(kind);
    sendMovePosition_ = true;
    plistSuffix_ = townName(townId_);

    const Size window = getContentSize();
    place(tracker_, topRight, window.width, window.height, this, layer::corner)->setTag(QuestTracker::tag);
    place(questStatus_, centerRight, window.width - 10 * uiScale(), window.height - 34 * uiScale(), this,
          layer::questStatus);
    questStatus_->setOpacity(statusOpacity);
    questStatus_->setTouchPriority(touchBase::widget);
    questStatus_->setSwallowsTouches(true);
    questStatus_->bindOnTouchWithTarget(this, nullptr);
    questStatus_->setVisible(false);
    scalePanel(questStatus_);
    world()->set(box(true), key::in_town);
}

void ZVScene_City::loadingScene() {
    ZVScene::loadingScene();
    showTownName();
    world()->del(key::autoQuest);  // its panel may have gone with the last connection
    world()->set(missionMap(plistSuffix_), key::instance_map);
    world()->set(heroMissionMap(townId_), key::instance_heromap);
    ZVJniCommon::trackView("Android:City_" + plistSuffix_);
}

void ZVScene_City::onEnterTransitionDidFinish() {
    ZVScene::onEnterTransitionDidFinish();
    setVisible(false);  // until the player stands in it
    askForEntry([town = townId_] { Module_Town::_instance()->sendEnter_town(box(town)); });
    if (townId_ == firstTown) ZVJniCommon::trackInfo("android:enterxyc");
    resumeFinder(finderSeconds);

    requestRoleList();
    Module_Quest::_instance()->sendTown_quest_show();
    Module_Player::_instance()->sendGet_game_assistant_info();
    Module_Town::_instance()->sendGet_players();
    Module_Notify::_instance()->sendUpdate_player_super_gift();
    ZVScene_InstanceDungeon::pickUpOwedAward();
    create_faction_layer();
    mainRoleExpEffect();
    after(this, walkPreloadSeconds, [this] {
        if (ZVRoleSprite* role = getMainRole()) role->prepareForWalkRun();
    });
}

// The next scene gives him the same look and mount.
void ZVScene_City::onExit() {
    if (const ZVRoleSprite* role = getMainRole()) {
        keepOwnLook("equip_item_id", box(role->getEquipItemID()));
        keepOwnLook("transport", box(role->getTransportId()));
        keepOwnLook("avatar", box(role->getAvatarId()));
        world()->set(box(role->getAvatarId()), key::mainRole_avatar_id);
        world()->set(box(role->getTransportId()), key::mainRole_transport_id);
    }
    forgetFigures();
    ZVScene::onExit();
}

void ZVScene_City::create_faction_layer() {
    if (townId_ != factionTown || !getRoleLayer()) return;
    factionLayer_ = ZVFactionLayer::object();
    factionLayer_->setContentSize(getBackgroundRect().size);
    factionLayer_->build_ui();
    place(factionLayer_, bottomLeft, 0, 0, getRoleLayer(), 1);
    factionLayer_->show_eat();
}

Point ZVScene_City::MoveCondition(const Point& target) {
    return {std::min(target.x, getBackgroundRect().size.width - portalRoom), target.y};
}

void ZVScene_City::openInstanceDungeon(bool hero, int townId, bool currentTown) {
    dropErrand();
    closeAllPanels();
    after(this, dungeonPanelSeconds, [=, this] {
        openWithBackdrop(panel::mission);
        sendInstanceDungeonInfo(hero, townId, currentTown);
    });
}

void ZVScene_City::sendInstanceDungeonInfo(bool hero, int townId, bool currentTown) {
    dungeonsAsked_ = {hero, currentTown, townId};
    forwardReply(record({{"value", box(townId)}}), {{panel::mission, reply::hero_mission::get_current_town}});
    if (!hero)
        Module_Mission::_instance()->sendGet_sections(box(townId));
    else if (currentTown)
        Module_Hero_mission::_instance()->sendGet_current_town();
    else
        Module_Hero_mission::_instance()->sendGet_hero_mission_list(box<short>(townId));
}

void ZVScene_City::askForDungeonsAgain() {
    const auto [hero, currentTown, town] = dungeonsAsked_;
    if (town != 0) sendInstanceDungeonInfo(hero, town, currentTown);
}

}  // namespace Zelvan
