/*
 * Marks the chat button when friends have written while the chat window is closed. A message as it
 * arrives and the list of waiting ones both lead to showUnread; a message also goes to the window.
 */
#include "protocol/Module_Friend.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ChatTicker.h"

using namespace Zelvan;

namespace {
// The chat button shows that messages wait unread, unless the chat window itself does.
void showUnread() {
    if (findPanel(panel::chat)) return;
    world()->set(box(true), key::unreceive_friend_list_exist);
    // Without a HUD the world value alone keeps the news.
    if (ChatTicker* news = partOf(currentHud(), &UILayer_Main::getNotifyArea)) news->show_particle(true);
}
}  // namespace

int Module_Friend::procReceive_message_from_friend(Dictionary* push) {
    showUnread();
    return forwardReply(push, {{panel::chat, reply::friend_::receive_message_from_friend}});
}

int Module_Friend::procGet_unreceive_friend_list(Dictionary* reply) {
    if (!entriesOf(dictOf(reply, "unreceive_list")).empty()) showUnread();
    return 1;
}
