/*
 * Gives the login sign's reply to the activity strip and then to the sign window, but to neither
 * while there is no HUD.
 */
#include "protocol/Module_Login_sign.h"

#include "UI/ContentTypes.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Login_sign::procOpen_login_sign(Dictionary* reply) {
    if (!currentHud()) return 1;
    tellStrip(currentHud(), reply, loginSignReply);
    return forwardReply(reply, {{panel::loginSign, reply::login_sign::open_login_sign}});
}
