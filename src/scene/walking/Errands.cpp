/*
 * Turns a touch on a figure into a walk with a purpose, and carries that purpose out on arrival.
 * beginErrand picks the goal by the touch type and returns it with the action; finishErrand later
 * reads the action from a figure and opens a window, starts a fight or enters a dungeon. The NPC
 * to talk to and the current town are read from world values only on arrival, while a monster is
 * known by its tag.
 */
#include "scene/walking/Errands.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/platform/Random.h"
#include "scene/NpcMeeting.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr Point inFront(0, -40), beforeMonster(-40, 0), beforePortal(-100, 0);

enum Camp { shushan = 3, kunlun = 4 };
constexpr int shushanTown = 4, kunlunTown = 5;

// So that the visitors of one NPC don't stand in each other.
Point jitter() {
    // For a number that is not negative this gives -25 to 24. An NPC at (300, 200) is thus visited
    // at x 275 to 324 and y 135 to 184.
    const float x = float(Random::next() % 50 - 25);
    return {x, float(Random::next() % 50 - 25)};
}

Errand visitNpc(const ZVSpriteTouch& npc) {
    headForNpc(idOfNpcTag(npc.getTag()));
    return {npc.getPosition() + inFront + jitter(), {afterMoveTalk}};
}

// The errand is stored on the monster because fight needs its tag to tell the dungeon whom to
// fight. The walker himself gets no action, only the pointer to the touched figure.
Errand attack(ZVSpriteTouch& touched) {
    if (auto* monster = dynamic_cast<ZVRoleSprite*>(&touched)) monster->setAfterMove(afterMoveFight);
    return {touched.getPosition() + beforeMonster, {afterMoveNothing, &touched}};
}

Errand approachPortal(ZVScene& scene, const ZVSpriteTouch& portal) {
    const int id = idOfNpcTag(portal.getTag());
    const Point at = scene.MoveCondition(portal.getPosition());
    if (id == realmPortal) return {at, {afterMoveRealmEntrance}};
    // With `at` at (500, 100) the goal lies at x 375 to 424 and y 75 to 124. The realm's portal
    // above is walked to without any offset.
    return {at + beforePortal + jitter(), {id == heroPortal ? afterMoveHeroDungeon : afterMoveDungeon}};
}

void fight(ZVRoleSprite& monster) {
    // Comes before the dungeon check, so the player stops running in whatever scene this is.
    if (ZVRoleSprite* player = mainRole()) player->setStand(player->getRunningDir());
    auto* dungeon = sceneOf<ZVScene_InstanceDungeon>();
    if (!dungeon) return;
    monster.setFlipX(monster.getRunningDir());
    dungeon->fightMonster(idOfNpcTag(monster.getTag()));
}

// The dungeons of a camp's town are for its own disciples. Null: he may enter.
const char* refusalOf(int camp, int town) {
    if (town != shushanTown && town != kunlunTown) return nullptr;
    if (camp == shushan) return town == shushanTown ? nullptr : "蜀山弟子不能进入昆仑副本";
    if (camp == kunlun) return town == kunlunTown ? nullptr : "昆仑弟子不能进入蜀山副本";
    return "加入阵营后才能进入此副本";
}

void enterPortal(bool isHero) {
    const int town = worldNum(key::town_id);
    if (const char* refusal = refusalOf(worldNum(key::player_cmp_id), town)) return showHint(refusal);
    // In the faction's town a portal leads back to the last city, whatever isHero says.
    if (town == factionTown) return world()->enterTown(worldNum(key::last_city_town_id));
    if (ZVScene_City* city = townScene()) city->openInstanceDungeon(isHero, city->getTownId(), false);
}
}  // namespace

Errand beginErrand(ZVScene& scene, ZVSpriteTouch& touched) {
    world()->del(key::finderByType);  // or he would be led away from whom he talks to
    switch (touched.getTouchType()) {
        case touchNpc: return visitNpc(touched);
        case touchMonster: return attack(touched);
        case touchPortal: return approachPortal(scene, touched);
        case touchActivityBoard: return {touched.getPosition() + inFront, {afterMoveRealmActivities}};
        default: return {touched.getPosition(), {}};
    }
}

void finishErrand(ZVRoleSprite& figure) {
    const AFTER_MOVE_ errand = figure.getAfterMove();
    // A window opened during the walk stays, and the errand lapses. A fight is exempt, as it is no
    // window of the player's choosing.
    if (errand != afterMoveFight && hasOpenedWindow()) return;
    switch (errand) {
        case afterMoveTalk: meetNpc(worldNum(key::npcdlg_npcid), Comer::player); break;
        case afterMoveFight: fight(figure); break;
        case afterMoveDungeon: enterPortal(false); break;
        case afterMoveHeroDungeon: enterPortal(true); break;
        case afterMoveRealmEntrance: pushPanel(panel::stEnterance); break;
        case afterMoveRealmActivities: pushPanel(panel::stActivity); break;
        default: break;
    }
}

void dropErrand() {
    // finishErrand then ends in its default branch for the player.
    if (ZVRoleSprite* player = mainRole()) player->setAfterMove(afterMoveNothing);
}

}  // namespace Zelvan
