/*
 * Sets up the realm's town on top of the common scene. The constructor covers the screen and marks
 * the player as in a town, loading adds the activity board and the town's name, and the end of the
 * transition asks the server for entry. The flag send_enter_town is raised before that request,
 * and exitFairyLand reads it to decide whether to leave without an answer.
 */
#include "scene/places/ZVScene_FairyLand.h"

#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Role.h"
#include "protocol/Module_St_town.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr float finderSeconds = 1;
constexpr Point boardPlace(746, 333);  // on the server's map
constexpr int boardTag = 0;
constexpr int updateNotice = 221;  // no panel of this version has the type
}  // namespace

// The town is fixed here, so a later change of town_id does not alter which town this scene asks
// to enter.
ZVScene_FairyLand::ZVScene_FairyLand() : townId_(worldNum(key::town_id)) {
    sendMovePosition_ = true;
    plistSuffix_ = townName(townId_);
    world()->set(box(true), key::in_town);
    show_black_mask_layer(true, 0);  // until the player stands in it
}

void ZVScene_FairyLand::loadingScene() {
    ZVScene::loadingScene();
    addActivityBoard();
    showTownName();
}

void ZVScene_FairyLand::addActivityBoard() {
    ZVRoleSprite* board = setRole(boardTag, "activity", "", fromServerMap(boardPlace.x, boardPlace.y));
    // Without a figure there is simply no board, and the rest of the scene still loads.
    if (!board) return;
    ZVUIBase* face = board->getMainSprite();
    face->set_frame("ui_fairyland_activity", "st_activity_entrance.png");
    face->setFlipX(false);
    scalePanel(face);
    board->setCanTouch(touchActivityBoard);
    // Order -1 draws the board behind the layer's children of order 0 and above.
    getRoleLayer()->reorderChild(board, -1);
}

void ZVScene_FairyLand::onEnterTransitionDidFinish() {
    ZVScene::onEnterTransitionDidFinish();
    world()->set(box(true), key::send_enter_town);
    // The town is captured by value, so the request needs nothing from the scene when it is sent.
    askForEntry([town = townId_] { Module_St_town::_instance()->sendEnter_town(box(town)); });
    Module_Role::_instance()->sendGet_role_id_list(box(worldNum(key::main_player_id)));
    resumeFinder(finderSeconds);
    if (worldBool(key::show_update_notice)) {
        world()->del(key::show_update_notice);
        pushPanel(updateNotice);
    }
    mainRoleExpEffect();
    addBackButton(this);
    hideActivityStrip();
}

void ZVScene_FairyLand::onExit() {
    forgetFigures();
    ZVScene::onExit();
}

// A realm that never let him in won't answer this either.
void ZVScene_FairyLand::exitFairyLand() {
    Module_St_town::_instance()->sendLeave_town();
    if (worldBool(key::send_enter_town)) leaveRealm();
}

}  // namespace Zelvan
