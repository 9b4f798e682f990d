// The way into the game: login, the role's figures, the town.
#include "protocol/Module_Player.h"

#include "AccountCenter/AccountWindows.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVJniCommon.h"
#include "core/ZVWorld.h"
#include "engine/Clock.h"
#include "network/PostForm.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <iterator>
#include <utility>

using namespace Zelvan;

namespace {
ZVWorld* world() { return ZVWorld::_instance(); }

// The account service shows the role with these in its lists. Nobody waits for its answer.
void tellAccountService(Dictionary* reply) {
    const std::string uuid = ZVGameAccountDelegate::_instance()->stored_character_uuid();
    const Ref<Dictionary> fields = record({{"uuid", box(uuid)},
                                           {"first_init", box("0")},
                                           {"character_name", worldValue(key::character_name)},
                                           {"encoded_character_name", worldValue(key::encoded_character_name)},
                                           {"character_level", box(numOf(reply, "level"))},
                                           {"character_face_id", box(numOf(reply, "main_role_id"))},
                                           {"server_id", worldValue(key::game_server_id)},
                                           {"player_id", worldValue(key::game_player_id)}});
    runOnWorker(world(), [fields] { accountPost("update_gameinfo_to_uuid", fields.get(), {}); }, [] {});
}
}  // namespace

int Module_Player::procLogin(Dictionary* reply) {
    enum { welcome = 0, refused = 1, withoutRole = 2, blocked = 4 };
    world()->set(box(numOf(reply, "player_id")), key::main_player_id);
    world()->serverTime = 0;
    world()->PingPong(0);
    switch (numOf(reply, "result")) {
    case welcome:
        world()->set(box(0), key::town_id);
        sendGet_player_info();
        break;
    case withoutRole:
        world()->changeScene(scenePlayerSelection);
        ZVJniCommon::trackView("Android:Player_Selection");
        break;
    case refused: showHint("帐号登录失败"); break;
    case blocked: showHint("帐号已冻结"); break;
    default: showHint("未知错误");
    }
    return 1;
}

bool Module_Player::sendPlayer_first_init(ZVDataX<int>* RoleId, ZVDataX<std::string>* NickName) {
    const bool isSent = sendRequest("player", "player_first_init", {{"RoleId", RoleId}, {"NickName", NickName}});
    ZVJniCommon::trackInfo("android:createrole");
    return isSent;
}

int Module_Player::procPlayer_first_init(Dictionary* reply) {
    constexpr struct {
        int result;
        const char* hint;
    } refusals[] = {{1, "初始化失败"}, {7, "昵称包含禁止关键字"}, {8, "昵称已被使用"}, {9, "昵称太长"}};
    if (const int result = numOf(reply, "result")) {
        const auto* refusal = std::find_if(std::begin(refusals), std::end(refusals),
                                           [result](const auto& one) { return one.result == result; });
        showHint(refusal == std::end(refusals) ? "未知错误" : refusal->hint);
        return 1;
    }
    world()->set(box(true), key::selection_role_success);
    for (const char* old : {key::no_update_traceQuest, key::main_quest_id}) world()->del(old);
    world()->set(box(0), key::town_id);
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    account->role_created_on_game_server(account->stored_character_uuid());
    sendGet_player_info();
    ZVJniCommon::trackView("Android:Player_First_Init");
    return 1;
}

int Module_Player::procGet_player_info(Dictionary* reply) {
    keepPlayerInfo(reply);
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    account->bind_user("", account->stored_character_uuid(), [account] {
        account->notify_to_continue();
        account->setRole_uuid_to_bind("");
    });
    tellAccountService(reply);

    if (std::exchange(world()->playerInfoRefreshPending, false)) return 1;
    const int town = numOf(reply, "town_id"), factionTown = numOf(reply, "faction_town_id");
    world()->set(box(town), key::last_city_town_id);
    world()->enterTown(factionTown != 0 ? factionTown : town);
    return 1;
}

int Module_Player::procServer_time(Dictionary* reply) {
    const int time = numOf(reply, "time");
    world()->set(memberOf(reply, "time"), key::server_time);
    world()->serverTime = time;
    world()->set(box(static_cast<int>(time - Clock::seconds())), key::delta_server_time);
    return 1;
}
