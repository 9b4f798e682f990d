#include "features/chat/ChatPanels.h"

#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/chat/faction/ZV_UIFactionChatLogTemplate.h"
#include "features/chat/faction/ZV_UIFactionChatPage.h"
#include "features/chat/flowers/ZV_UIFlower.h"
#include "features/chat/flowers/ZV_UIFlowerRanking.h"
#include "features/chat/flowers/ZV_UIFlowerRecord.h"
#include "features/chat/friends/ZV_UIChatAddFriend.h"
#include "features/chat/friends/ZV_UIChatLogTemplate.h"
#include "features/chat/friends/ZV_UIChatPage.h"
#include "features/chat/notices/ZV_UINotifyBoard.h"
#include "features/chat/notices/ZV_UINotifyGlobal.h"
#include "features/chat/notices/ZV_UISelCamp.h"
#include "features/chat/notices/ZV_UIServerInfo.h"
#include "features/chat/ticker/ZV_UIMainNotifyArea.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/window/ZV_UIChat.h"
#include "features/chat/world/ZV_UIWorldChatLogTemplate.h"
#include "scene/hud/UILayer_Main.h"

namespace Zelvan {

void registerChatPanels() {
    registerPanel<ZV_UIChat>(panel::chat);
    registerPanel<ZV_UIChatPage>(panel::chatPage);
    registerPanel<ZV_UIFactionChatPage>(panel::factionChatPage);
    registerPanel<ZV_UIChatAddFriend>(panel::chatAddFriend);
    registerPanel<ZV_UIChatLogTemplate>(panel::chatLogTemplate);
    registerPanel<ZV_UIFactionChatLogTemplate>(panel::factionChatLogTemplate);
    registerPanel<ZV_UIWorldChatLogTemplate>(panel::worldChatLogTemplate);

    ChatCache::provide(ZV_UIMainNotifyCache::_instance());
    registerRoleMemory([] { ZV_UIMainNotifyCache::_instance()->clear(); });
    UILayer_Main::registerChatTicker([]() -> ChatTicker* { return autoreleased(new ZV_UIMainNotifyArea); });

    registerPanel<ZV_UIFlower>(panel::flower);
    registerPanel<ZV_UIFlowerRecord>(panel::flowerRecord);
    registerPanel<ZV_UIFlowerRanking>(panel::flowerRanking);
    registerPanel<ZV_UISelCamp>(panel::selCamp);
    registerPanel<ZV_UIServerInfo>(panel::serverInfo);
    registerPanel<ZV_UINotifyBoard>(panel::notifyBoard);
    Announcer::provide(ZV_UINotifyGlobal::_instance());
}

}  // namespace Zelvan
