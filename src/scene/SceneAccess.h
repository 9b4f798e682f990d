// The ways to what is shown right now. Anything may be missing: then the answer is null.
#pragma once

#include "core/Names.h"
#include "core/ZVSceneType.h"
#include "engine/geometry/Point.h"

#include <functional>
#include <string>

namespace engine {
class Dictionary;
class Object;
struct Color3;
}  // namespace engine

namespace Zelvan {

class UILayer_Main;
class ZVRoleLayer;
class ZVRoleSprite;
class ZVScene;
class ZVScene_City;
class ActivityStrip;

ZVScene* sceneByKind(ZVSceneType kind);
template <class T>
T* sceneOf() {
    return dynamic_cast<T*>(sceneByKind(T::kind));
}

ZVScene* currentScene();
ZVScene_City* townScene();
UILayer_Main* currentHud();
UILayer_Main* townHud();         // null outside a town
ActivityStrip* activityStrip();  // of the current scene
ZVRoleLayer* roleLayer();        // of the current scene

ZVRoleSprite* mainRole();
ZVRoleSprite* roleById(int playerId);
ZVRoleSprite* roleById(int playerId, const ZVScene* scene);
ZVRoleSprite* npcById(int npcId);
constexpr int npcTag(int npcId) {
    return -10 * npcId;
}
constexpr int idOfNpcTag(int tag) {
    return tag / -10;
}

// What the player's own figure looks like, also in scenes without it.
struct MainLook {
    std::string sign, plist;
    int roleId = 0;
};
MainLook mainLook();

// The server's map is 650 high and counts from the top.
Point fromServerMap(float x, float y);
Point toServerMap(const Point& at);

// No room for another player in the current scene.
bool isSceneFull();
// A player as the server describes him; in the realm the fields have other names.
void applyPlayerLook(ZVRoleSprite* role, Dictionary* player, const Color3& secondLine, bool realm);
// In the colours that only the player's own figure has.
void nameAsOwn(ZVRoleSprite* role, const std::string& name, const std::string& faction);
// Under the player's own name; an empty one takes the line away.
void showOwnFaction(const std::string& faction);
// In the record with which the town let him in: a dungeon builds his figure from it.
void keepOwnLook(const char* field, Object* value);
// Straight on, then stands. A new walk takes the place of this one and of its `then`.
void walkTo(ZVRoleSprite* role, const Point& target, std::function<void()> then = {});

}  // namespace Zelvan
