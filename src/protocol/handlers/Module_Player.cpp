// The player himself: login, figures, stamina, his camp, idle practice, what is left to do today.
#include "protocol/Module_Player.h"

#include "AccountCenter/RolesToBind.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "core/Clock.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "game/ZVCommonFunctions.h"
#include "login/ZVScene_Loading.h"
#include "network/ZVNetwork.h"
#include "protocol/MainScreen.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Quest.h"
#include "protocol/Module_Rune.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Replies.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/ZVDelayNotification.h"
#include "scene/hud/ZVLeftProArea.h"

#include <algorithm>
#include <iterator>
#include <utility>

using namespace Zelvan;

namespace {
// The rows of the activity board that get news from here.
enum BoardRow { buyPowerRow = 1, campSalaryRow = 3 };

// Both callers put a BoardRow under "type" beside the values, to say which row the news is for.
int tellBoard(Dictionary* news, int tag) {
    return forwardReply(news, {{panel::activityBoard, tag}});
}

// The way out of an arena or of the realm leads to a city, also for who has logged in there: to the one he came from,
// or else as far as his story goes.
void rememberCity(int town) {
    constexpr int firstCity = 1,
                  others[] = {0, worldBossTown, secondWorldBossTown, factionTown, realmTown, realmBossTown};
    // A town that isn't in the list is a city and replaces the one noted before. One from the list
    // leaves a noted city alone; with none noted, the highest town reached is stored, and at least
    // 1, so that a player who has reached 0 still gets a way out.
    if (std::ranges::count(others, town) == 0) return world()->set(box(town), key::last_city_town_id);
    if (worldNum(key::last_city_town_id) == 0)
        world()->set(box(std::max(ZVCommonFunctions::high_town_id(), firstCity)), key::last_city_town_id);
}

// The hint shows in whatever scene there is; the login scene, if it is still up, gets the text as
// well.
void tellRefusal(const char* why) {
    showHint(why);
    if (auto* login = dynamic_cast<ZVScene_Loading*>(currentScene())) login->tellRefusal(why);
}
}  // namespace

// Clears what an earlier session left in the world, then goes by the result: 0 asks for the
// player's info, whose reply leads him into a town, 2 opens the choice of a role, and the rest are
// refusals.
int Module_Player::procLogin(Dictionary* reply) {
    enum { welcome = 0, refused = 1, withoutRole = 2, blocked = 4 };
    world()->set(box(numOf(reply, "player_id")), key::main_player_id);
    // procGet_player_info also takes this 0 as the sign of a fresh login.
    world()->set(box(0), key::town_id);  // he is nowhere yet: the heartbeat would lead him out of the realm
    world()->serverTime = 0;
    world()->del(key::guide);  // its panels went without telling it
    world()->PingPong(0);
    const int result = numOf(reply, "result");
    // 0 and 2 keep the connection and count as accepted. 4 is a refusal that keeps the connection
    // too, while 1 and unknown codes such as 9 are refused and cut off.
    world()->isLoginRefused = result != welcome && result != withoutRole;
    if (world()->isLoginRefused && result != blocked) ZVNetwork::_instance()->disConnect();  // it may pass
    switch (result) {
        case welcome: sendGet_player_info(); break;
        case withoutRole:
            world()->changeScene(scenePlayerSelection);
            ZVJniCommon::trackView("Android:Player_Selection");
            break;
        case refused: tellRefusal("帐号登录失败"); break;
        case blocked: tellRefusal("帐号已冻结"); break;
        default: tellRefusal("未知错误");
    }
    return 1;
}

bool Module_Player::sendPlayer_first_init(ZVDataX<int>* RoleId, ZVDataX<std::string>* NickName) {
    // If the request can't be sent, the account's note of the role in play stays as it was; the
    // tracking call below runs either way.
    const bool isSent = sendRequest("player", "player_first_init", {{"RoleId", RoleId}, {"NickName", NickName}});
    // From now on there may be a role, whatever becomes of the answer.
    if (isSent)
        ZVGameAccountDelegate::_instance()->keepRoleInPlay(
            record({{"character_name", NickName}, {"character_level", box(1)}, {"character_face_id", RoleId}}));
    ZVJniCommon::trackInfo("android:createrole");
    return isSent;
}

int Module_Player::procPlayer_first_init(Dictionary* reply) {
    constexpr int failed = 1;
    constexpr struct {
        int result;
        const char* hint;
    } refusals[] = {{failed, "初始化失败"}, {7, "昵称包含禁止关键字"}, {8, "昵称已被使用"}, {9, "昵称太长"}};
    // Zero alone means success. 7, 8, 9 and unknown codes drop the role noted when the request was
    // sent, while 1 leaves it.
    if (const int result = numOf(reply, "result")) {
        // That may also mean that there is one already.
        if (result != failed) dropRoleToBind(ZVGameAccountDelegate::_instance()->stored_character_uuid());
        // A code that isn't in the table, such as 5, gives the end of the table, which must be
        // tested for before the hint is read.
        const auto* refusal = std::find_if(std::begin(refusals), std::end(refusals),
                                           [result](const auto& one) { return one.result == result; });
        showHint(refusal == std::end(refusals) ? "未知错误" : refusal->hint);
        return 1;
    }
    world()->set(box(true), key::selection_role_success);
    // The quest tracker reads both keys, so leftovers would make it keep a quest that an earlier
    // role followed.
    for (const char* old : {key::no_update_traceQuest, key::main_quest_id}) world()->del(old);
    // With 0 here the coming player info enters a town instead of being taken for an ordinary
    // refresh.
    world()->set(box(0), key::town_id);
    sendGet_player_info();
    ZVJniCommon::trackView("Android:Player_First_Init");
    return 1;
}

int Module_Player::procGet_player_info(Dictionary* reply) {
    // Has to come first: the names noted for the account below are read from the world, not from
    // the reply.
    keepPlayerInfo(reply);
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    account->setAddingNewRole(false);
    account->keepRoleInPlay(record({{"character_name", worldValue(key::character_name)},
                                    {"encoded_character_name", worldValue(key::encoded_character_name)},
                                    {"character_level", box(numOf(reply, "level"))},
                                    {"character_face_id", box(numOf(reply, "main_role_id"))}}));
    account->tellOfRoles();

    const int town = numOf(reply, "town_id"), factionTown = numOf(reply, "faction_town_id");
    // A faction town goes before the ordinary one: town_id 5 leads to town 5 with faction_town_id
    // 0, but to the faction town with any other value.
    const int here = worldNum(key::town_id), next = factionTown != 0 ? factionTown : town;
    // Only who has just logged in has asked for a town. Unasked, the server sends him to another one.
    if (here != 0 && (asked() || next == here)) return 1;
    // The ordinary town is noted, not the one entered, so a player sent to a faction town keeps
    // his city to return to.
    rememberCity(town);
    world()->enterTown(next);
    return 1;
}

int Module_Player::procServer_time(Dictionary* reply) {
    // The old time must be read before the next line replaces it, since the change of day is found
    // by comparing the two.
    const int time = numOf(reply, "time"), before = worldNum(key::server_time);
    world()->set(memberOf(reply, "time"), key::server_time);
    world()->serverTime = time;
    world()->lastPingServerTime = 0;  // two answers within one second are no standstill
    // Server time minus the device's clock: 1000 against 990 gives 10, which added to the clock
    // yields the server's time again.
    world()->set(box(static_cast<int>(time - Clock::seconds())), key::delta_server_time);
    // The first answer has nothing to be compared with and so starts no new day. Later ones
    // compare the day of the year: 23:59:59 and then 00:00:01 differ, two times of one day don't.
    if (before == 0 || localTime(before).tm_yday == localTime(time).tm_yday) return 1;
    // Limits begin anew, and the town offers the day's gifts.
    askServerAgain();
    sendGet_game_assistant_info();
    return 1;
}

int Module_Player::procUpdate_player_data(Dictionary* reply) {
    // Each entry names one figure by its type, so a push may change several at once and leaves the
    // others as they are.
    for (const Entry& changed : entriesOf(dictOf(reply, "user_data")))
        updateFigure(numOf(changed.value, "data_type"), memberOf(changed.value, "data_value"));
    return 1;
}

int Module_Player::procUpdate_player_data_for_town(Dictionary* push) {
    // Figures of other players stand in cities; elsewhere the push is dropped. The test for null
    // also covers the calls on the scene in the loop.
    if (!currentScene() || currentScene()->getSceneType() != sceneCity) return 1;
    for (const Entry& changed : entriesOf(dictOf(push, "user_data"))) {
        const int player = numOf(changed.value, "player_id"), type = numOf(changed.value, "data_type");
        ZVRoleSprite* role = roleById(player);
        // A player without a figure here is passed over, and the rest of the list still counts.
        if (!role) continue;
        if (type == figure::level) currentScene()->mainRoleUpEffect(player);
        if (type == figure::mount) role->setTransport(numOf(changed.value, "data_value"));
        if (type == figure::transformation) role->setAvatar(numOf(changed.value, "data_value"));
        // Follows the setters above, so that the figure is shown with its new mount or shape. A
        // new level needs no new look.
        if (type == figure::mount || type == figure::transformation) role->showNewLook();
    }
    return 1;
}

int Module_Player::procBuy_power(Dictionary* reply) {
    enum { tooFewIngots = 51, noneLeft = 52, bought = 53 };
    constexpr int success = 3;
    const int result =
        showResult(reply, {{tooFewIngots, "元宝不足"}, {noneLeft, "购买次数已满"}, {bought, "购买成功", success}});
    // The board hears of a purchase alone, with the tries left and the next price, while the
    // windows below get refusals too and can tell them by the result.
    if (result == bought)
        tellBoard(record({{"type", box<int>(buyPowerRow)},
                          {"buy_power_chance", box(numOf(reply, "left_buy_times"))},
                          {"buy_power_value", box(numOf(reply, "recovery_power"))},
                          {"buy_power_ingot", box(numOf(reply, "next_buy_ingot"))}}),
                  reply::player::buy_power_row);
    return forwardReply(reply, {{panel::normalMissionPractice, reply::player::buy_power_normalMissionPractice},
                                {panel::heroMissionPractice, reply::player::buy_power_heroMissionPractice},
                                {panel::mission, reply::player::buy_power_mission}});
}

int Module_Player::procGet_buy_power_data(Dictionary* reply) {
    forwardReply(reply, {{panel::normalMissionPractice, reply::player::get_buy_power_data_normalMissionPractice},
                         {panel::heroMissionPractice, reply::player::get_buy_power_data_heroMissionPractice},
                         {panel::mission, reply::player::get_buy_power_data_mission}});
    // The bar belongs to the HUD and not to the windows, so it is told apart from them and left
    // out when there is no HUD.
    if (ZVLeftProArea* bar = partOf(currentHud(), &UILayer_Main::getLeftPro)) bar->handle_get_buy_power_data(reply);
    return 1;
}

int Module_Player::procGet_player_function(Dictionary* reply) {
    UILayer_Main* hud = currentHud();
    if (!hud) return 1;
    hud->handle_get_player_function(reply);
    // The answer comes to Module_Fairy_tree, which decides whether the tree's info is needed.
    if (isFunctionOpen(function::fairyGarden)) Module_Fairy_tree::_instance()->sendIs_fairy_tree_open();
    return 1;
}

int Module_Player::procSet_player_camp(Dictionary* reply) {
    constexpr int chosen = 53, hasCamp = 55;
    const int result = showResult(reply, {{54, "错误的阵营"}, {hasCamp, "不能修改阵营"}});
    if (result == hasCamp) closePanel(panel::selCamp);  // it has no close button
    // 53 alone goes on. After 54 the window stays open for another choice; after 55 it has been
    // closed above, as no choice can succeed.
    if (result != chosen) return 1;
    Module_Quest::_instance()->sendTown_quest_show();
    // The camp is taken from the player's choice as kept in the world, not from the reply, so that
    // value must still stand when the answer arrives.
    world()->set(box(worldNum(key::selcamp_player_cmp_id)), key::player_cmp_id);
    closeAllPanels();
    return 1;
}

int Module_Player::procReceive_player_delay_notify_message(Dictionary* reply) {
    const Array* known = arrayOf(worldValue(key::delayNotification));
    // The stored list is copied, not added to, so that whoever holds the old one doesn't see it
    // change. copy() hands over a reference, which autoreleased gives up again. Two known messages
    // and one new make a list of three.
    Array* news = known ? autoreleased(known->copy()) : Array::create();
    for (const Entry& message : entriesOf(dictOf(reply, "delay_notify_message_list"))) news->append(message.value);
    world()->set(news, key::delayNotification);
    // The icons get the whole list, not just the new messages. Without a HUD the list waits in the
    // world.
    if (ZVDelayNotification* icons = partOf(currentHud(), &UILayer_Main::getDelayNotifyArea))
        icons->asyncProcessData(news, ZVDelayNotification::newsReply);
    return 1;
}

int Module_Player::procGet_player_camp_salary(Dictionary* reply) {
    enum { paid = 61, paidBefore = 62 };
    const int result = numOf(reply, "result");
    // Salary taken earlier, 62, marks the row as taken just like salary paid now, 61. The strip
    // below gets the reply with any result.
    if (result == paid || result == paidBefore)
        tellBoard(record({{"type", box<int>(campSalaryRow)},
                          {"camp_salary", memberOf(reply, "coins")},
                          {"is_get_camp_salary", box(1)}}),
                  reply::player::get_player_camp_salary_row);
    return tellStrip(currentHud(), reply, campSalaryReply);
}

// A player who was practising when he left finds himself so again. Who sits already has closed the window, and who has
// just got up hears of the practice that he has ended.
int Module_Player::procGet_practice_data(Dictionary* reply) {
    const bool sits = mainRole() && mainRole()->getFlagRest();
    // A request to stop that is still under way counts as the end, even if this reply, sent before
    // it, still tells of time practised; else the player would be seated again right after getting
    // up.
    const bool isOver = numOf(reply, "practice_time") == 0 || isOut("player.cancel_practice");
    if (!isOver && !sits && !findPanel(panel::playerPractice)) {
        if (mainRole()) mainRole()->setRest();
        // With the controller window open he sits down, but the practice window isn't laid over
        // it.
        if (!findPanel(panel::controller)) pushPanel(panel::playerPractice, nullptr);
    }
    // Comes last, so that a window opened just above gets the data too.
    return forwardReply(reply, {{panel::playerPractice, reply::player::get_practice_data}});
}

int Module_Player::procGet_game_assistant_info(Dictionary* reply) {
    world()->set(memberOf(reply, "combat"), key::player_combat);
    ActivityStrip* strip = partOf(townHud(), &UILayer_Main::getActivityArea);
    // There must be a salary and it must not have been taken: camp_salary true with
    // is_get_camp_salary true hides the cell again.
    const bool hasSalary = boolOf(reply, "camp_salary") && !boolOf(reply, "is_get_camp_salary");
    if (strip) strip->showCell(campSalaryCell, hasSalary);
    if (numOf(reply, "ingot_rune_chance") > 0 && isFunctionOpen(function::moneyRune))
        Module_Rune::_instance()->sendRune_list();
    if (isFunctionOpen(function::autoRune)) showEntrance(townHud(), treasureBowlCell, numOf(reply, "agate_times"));
    // Stones are offered while is_can_get_stone is false. The count is asked for even without a
    // strip, which only the cell needs.
    const bool hasStones = !boolOf(reply, "is_can_get_stone") && isFunctionOpen(function::sealSoul);
    if (hasStones) Module_Seal_soul::_instance()->sendDay_stone_count();
    if (strip) strip->showCell(sealStoneCell, hasStones);
    return forwardReply(
        reply, {{panel::roleList, reply::player::get_game_assistant_info_roleListTopBar, panel::roleListTopBar},
                {panel::activityBoard, reply::player::get_game_assistant_info_activityBoard}});
}
