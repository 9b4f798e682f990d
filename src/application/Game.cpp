/*
 * Brings the game up on the engine and carries it through loss and return of the screen.
 * launched() attaches the view and sets the frame interval before it creates the world, joins the
 * account centre and readies the files. toBackground() and toForeground() halt and resume
 * animation and sound as a pair. restoreGraphics() runs on its own path, when the native side is
 * initialised again while a view exists.
 */
#include "application/Game.h"

#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/drawing/Shaders.h"
#include "engine/drawing/Textures.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Notifications.h"
#include "engine/platform/Audio.h"
#include "engine/platform/View.h"

namespace Zelvan {

bool Game::launched() {
    Director::attach(View::shared());
    // The .0 matters: 1 / 30 would be an integer division and give 0.
    Director::setFrameInterval(1 / 30.0);
    ZVWorld::_instance();
    initAccountCentre();
    ZVFileHelper::_instance()->init();
    return true;
}

void Game::initAccountCentre() {
    ZVJniCommon::setPropertyOfKey("is_within_game", "true");
    ZVGameAccountDelegate::_instance()->setAccountCentrePlugin(RQAccountCentre::_instance());
}

void Game::toBackground() {
    Director::stopAnimation();
    Audio::toBackground();
}

void Game::toForeground() {
    Director::startAnimation();
    Audio::toForeground();
    // The server may have hung up meanwhile. What it said before is read first, and an answer may still be under way.
    if (!worldValue(key::main_player_id)) return;  // no heart beats yet
    world()->lastPingServerTime = 0;
    world()->scheduleOnce(&ZVWorld::PingPong, 1);
}

void Game::restoreGraphics() {
    GL::forgetState();
    Shaders::reload();
    Draw::reload();
    Textures::reloadAll();
    // Posted after the reloads, so that listeners find shaders and textures renewed.
    Notifications::post("event_come_to_foreground");
    Director::setGLDefaults();
}

}  // namespace Zelvan
