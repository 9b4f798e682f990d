// The figures of a scene, the player's own above all.
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "battle/ZVFightEffect.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/platform/Log.h"
#include "protocol/Module_Town.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/places/RoleEffect.h"
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <cstdlib>

namespace Zelvan {

namespace {
// The realm's server has other names for the same things.
struct EntryFields {
    const char *secondLine, *garment, *roleId;
    bool isRealm;
};

EntryFields entryFields() {
    const int town = worldNum(key::town_id);
    if (town == realmTown || town == realmBossTown) return {"server_name", "clothes_id", "role_id", true};
    return {"faction_name", "equip_item_id", "rold_id", false};
}

Point within(const Rect& map, const Point& place) {
    const float lastX = std::max(map.minX(), map.maxX() - 1);
    return {std::clamp(place.x, map.minX(), lastX), std::clamp(place.y, map.minY(), map.maxY())};
}

// From the middle of blocked ground no walk leads away: the first free place below it, if there is one.
Point onFreeGround(const ZVCollisionDetect* ground, const Point& place) {
    constexpr float step = 10;
    for (Point free = place; ground && free.y > 0; free.y -= step)
        if (!ground->collisionCheck(free)) return free;
    return place;
}

// The view's left edge when it is centred on x, as far as the map reaches.
float cameraFor(float x, float mapWidth) {
    const float view = Director::getWindowSize().width;
    return std::max(0.0f, std::min(x - view / 2, mapWidth - view));
}

// What he rode, or was turned into, in the last scene. Another role has what the server says.
int keptOr(const char* key, Dictionary* entry, const char* field) {
    const int kept = worldNum(key);
    return kept > 0 ? kept : numOf(entry, field);
}

void forgetOtherRolesLook() {
    if (!worldBool(key::is_update_transport)) return;
    for (const char* old : {key::mainRole_transport_id, key::mainRole_avatar_id, key::is_update_transport})
        world()->del(old);
}
}  // namespace

ZVRoleSprite* ZVScene::setRole(int tag, const std::string& name, const std::string& plist, const Point& at) {
    ZVRoleLayer* figures = getRoleLayer();
    if (name.empty() || !figures) return nullptr;
    return figures->setRole(tag, ZVRoleHelper::getRole(name, plist), at);
}

ZVRoleSprite* ZVScene::setRole(const char* tag, int roleId, const Point& at) {
    Dictionary* row = dictOf(worldDict(key::map_roles), std::to_string(roleId));
    const std::string sign = textOf(row, "sign");
    ZVRoleSprite* role = setRole(std::atoi(tag), textOf(row, "name"), formatText("role_%s_T0", sign.c_str()),
                                 within(backgroundRect_, at));
    if (!role) {
        log("Role = NULL! %d", roleId);
        return nullptr;
    }
    role->changeRoleID(roleId);
    role->setRoleSign(sign);
    role->setFit(true);
    return role;
}

ZVRoleSprite* ZVScene::updateRole(int playerId, int roleId, const Point& at) {
    return setRole(std::to_string(playerId).c_str(), roleId, at);
}

void ZVScene::removeRole(int tag) {
    if (ZVRoleLayer* figures = getRoleLayer()) figures->removeRole(tag);
}

void ZVScene::updateNPC() {
    for (const Ref<ZVRoleSprite>& npc : npcs_) npc->updateQuestState();
}

void ZVScene::forgetFigures() {
    ZVRoleHelper::_instance()->cleanPreActions();
    ZVRoleHelper::_instance()->cleanEffect();
}

// The player's own

ZVRoleSprite* ZVScene::getMainRole() const {
    return mainRole_ && mainRole_->getParent() ? mainRole_.get() : nullptr;
}

void ZVScene::setPlayerMainRole(const Point& at) {
    Dictionary* entry = worldDict(key::mod_enter_town);
    if (!entry) {
        world()->set(box(true), key::needSetPlayerMainRole);
        Module_Town::_instance()->sendEnter_town(box(worldNum(key::town_id)));
        return;
    }
    world()->set(box(textOf(entry, "nickname")), key::main_player_nickname);
    const Point told(numOf<short>(entry, "position_x"), numOf<short>(entry, "position_y"));
    const Point place = at == Point() ? onFreeGround(getCollisionDetect(), within(backgroundRect_, told)) : at;
    mainRole_ = updateRole(numOf(entry, "player_id"), numOf(entry, entryFields().roleId), place);
    if (mainRole_) {
        dressMainRole(entry);
        parallax_->setPosition(-cameraFor(mainRole_->getX(), backgroundRect_.size.width), 0);
    }
    entryGranted();
}

void ZVScene::dressMainRole(Dictionary* entry) {
    const EntryFields fields = entryFields();
    ZVRoleSprite* role = mainRole_.get();
    nameAsOwn(role, textOf(entry, "nickname"), textOf(entry, fields.secondLine));
    role->setCanTouch(touchNothing);
    role->setAppearance(numOf(entry, fields.garment));
    forgetOtherRolesLook();
    role->setTransport(keptOr(key::mainRole_transport_id, entry, "transport"));
    role->setAvatar(keptOr(key::mainRole_avatar_id, entry, "avatar"));
    if (fields.isRealm)
        role->setTopTitle(numOf(entry, "is_world_war_top"), true);
    else
        role->setWorldWarTop(boolOf(entry, "is_world_war_top"));
    role->showNewLook();  // the server may let him in twice

    world()->set(box(role->getRoleSign()), key::main_player_role_sign);
    world()->set(box(role->getPlistName()), key::main_player_plist_name);
    world()->set(box(role->getEquipItemID()), key::main_player_equip_item_id);
    world()->set(box(role->getRoleAppearance()), key::main_player_appearance);
}

void ZVScene::mainRoleExpEffect() {
    const ZVRoleSprite* role = getMainRole();
    if (mainRoleExp_ < 1 || !role) return;
    const Point at = role->getPosition() + Point(0, role->getSpriteRect().size.height / 2);
    ZVFightEffect* gain = place(ZVFightEffect::object(), center, at.x, at.y, roleLayer_, layer::hint);
    gain->setExperience(mainRoleExp_);
    gain->setScale(uiScale());
    gain->run();
    mainRoleExp_ = 0;
}

void ZVScene::mainRoleUpEffect(int tag) {
    if (ZVRoleSprite* role = roleById(tag, this)) playOnRole(role, levelGained);
}

bool ZVScene::startPractice() {
    const bool isPlaceForIt = getSceneType() == sceneCity || getSceneType() == sceneInstanceDungeon;
    if (!isPlaceForIt || !getMainRole() || findPanel(panel::playerPractice)) return false;
    getMainRole()->setRest();
    pushPanel(panel::playerPractice);
    return true;
}

}  // namespace Zelvan
