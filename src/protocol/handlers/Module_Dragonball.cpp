#include "protocol/Module_Dragonball.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Module_Player.h"
#include "protocol/Replies.h"

using namespace Zelvan;

// A push: the player has come far enough. The menus learn it from the list of open functions; the board covers them, so
// the new button waits until that closes.
int Module_Dragonball::procIs_dragonball_open(Dictionary* push) {
    if (findPanel(panel::activityBoard)) world()->set(box(true), key::show_dragonball_open);
    Module_Player::_instance()->sendGet_player_function();
    return forwardReply(push, {{panel::petAnimal, reply::dragonball::is_dragonball_open}});
}
