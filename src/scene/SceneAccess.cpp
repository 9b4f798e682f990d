#include "scene/SceneAccess.h"

#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/geometry/Color3.h"
#include "engine/nodes/Director.h"
#include "protocol/TownPlayers.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr float serverMapHeight = 650;
constexpr Color3 white{255, 255, 255};
enum { practising = 4 };

ZVRoleSprite* figure(int tag, const ZVScene* scene) {
    ZVRoleLayer* layer = scene ? scene->getRoleLayer() : nullptr;
    return layer ? dynamic_cast<ZVRoleSprite*>(layer->childByTag(tag)) : nullptr;
}
}  // namespace

ZVScene* sceneByKind(ZVSceneType kind) {
    return dynamic_cast<ZVScene*>(world()->getSceneByKind(kind));
}
ZVScene* currentScene() {
    return sceneByKind(sceneNone);
}
ZVScene_City* townScene() {
    return sceneOf<ZVScene_City>();
}

UILayer_Main* currentHud() {
    const ZVScene* scene = currentScene();
    return scene ? scene->getSystemUI() : nullptr;
}

UILayer_Main* townHud() {
    const ZVScene_City* town = townScene();
    return town ? town->getSystemUI() : nullptr;
}

ActivityStrip* activityStrip() {
    const UILayer_Main* hud = currentHud();
    return hud ? hud->getActivityArea() : nullptr;
}

ZVRoleLayer* roleLayer() {
    const ZVScene* scene = currentScene();
    return scene ? scene->getRoleLayer() : nullptr;
}

ZVRoleSprite* mainRole() {
    const ZVScene* scene = currentScene();
    return scene ? scene->getMainRole() : nullptr;
}

ZVRoleSprite* roleById(int playerId) {
    return roleById(playerId, currentScene());
}
ZVRoleSprite* roleById(int playerId, const ZVScene* scene) {
    return playerId > 0 ? figure(playerId, scene) : nullptr;
}
ZVRoleSprite* npcById(int npcId) {
    return figure(npcTag(npcId), currentScene());
}

MainLook mainLook() {
    if (const ZVRoleSprite* role = mainRole()) return {role->getRoleSign(), role->getPlistName(), role->getRoleID()};
    return {worldText(key::main_player_role_sign), worldText(key::main_player_plist_name),
            worldNum(key::player_main_role_id)};
}

Point fromServerMap(float x, float y) {
    const float height = Director::getWindowSize().height;
    return {x * height / serverMapHeight, height - y * height / serverMapHeight};
}

Point toServerMap(const Point& at) {
    const float height = Director::getWindowSize().height;
    return {at.x * serverMapHeight / height, (height - at.y) * serverMapHeight / height};
}

bool isSceneFull() {
    const ZVRoleLayer* layer = roleLayer();
    const int limit = layer ? currentScene()->getMaxPlayersNum() : 0;
    return limit > 0 && static_cast<int>(layer->getAllPlayers().size()) >= limit;
}

void applyPlayerLook(ZVRoleSprite* role, Dictionary* player, const Color3& secondLine, bool realm) {
    role->setNickName(textOf(player, "nickname"), white, textOf(player, realm ? "server_name" : "faction_name"),
                      secondLine);
    role->setCanTouch(touchOtherPlayer);
    role->setAppearance(numOf(player, realm ? "clothes_id" : "equip_item_id"));
    role->setTransport(numOf(player, "transport"));
    role->setAvatar(numOf(player, "avatar"));
    if (realm)
        role->setTopTitle(numOf(player, "is_world_war_top"), true);
    else
        role->setWorldWarTop(boolOf(player, "is_world_war_top"));
    if (numOf(player, "practice_status") == practising)
        role->setRest();
    else
        role->setStand(true);
}

void nameAsOwn(ZVRoleSprite* role, const std::string& name, const std::string& faction) {
    constexpr Color3 ownName{229, 243, 36}, factionName{150, 200, 100};
    role->setNickName(name, ownName, faction, factionName);
}

void showOwnFaction(const std::string& faction) {
    ZVRoleSprite* role = isInRealmTown() ? nullptr : mainRole();  // his server stands there in the realm
    if (role) nameAsOwn(role, std::string(role->getNickName()), faction);
    keepOwnLook("faction_name", box(faction));
}

void keepOwnLook(const char* field, Object* value) {
    Dictionary* entry = worldDict(key::mod_enter_town);
    if (!entry) return;
    entry = autoreleased(entry->copy());
    entry->set(value, field);
    world()->set(entry, key::mod_enter_town);
}

void walkTo(ZVRoleSprite* role, const Point& target, std::function<void()> then) {
    if (!role) return;
    auto* layer = dynamic_cast<ZVRoleLayer*>(role->getParent());
    if (layer && !then) return layer->moveRole(role, {target});
    role->setWalk({target}, callClosure([role, then = std::move(then)] {
                      role->setStand(role->getRunningDir());
                      if (then) then();
                  }));
    if (layer) layer->reorderChild(role, ZVRoleLayer::calcZOrderByPoint(target));
}

}  // namespace Zelvan
