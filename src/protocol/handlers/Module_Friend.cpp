#include "protocol/Module_Friend.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/MainScreen.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ChatTicker.h"

using namespace Zelvan;

// Messages wait unread: the chat button shows it, unless the chat window itself does.
int Module_Friend::procGet_unreceive_friend_list(Dictionary* reply) {
    if (findPanel(panel::chat) || entriesOf(dictOf(reply, "unreceive_list")).empty()) return 1;
    world()->set(box(true), key::unreceive_friend_list_exist);
    if (ChatTicker* news = partOf(currentHud(), &UILayer_Main::getNotifyArea)) news->show_particle(true);
    return 1;
}
