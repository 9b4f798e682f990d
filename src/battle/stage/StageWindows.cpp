// The window with which each kind of battle ends.
#include "UI/Panels.h"
#include "battle/ZV_UIInteractive.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/results/ZV_UIMissionSuccessWindows.h"
#include "battle/results/ZV_UIPKResultWindow.h"
#include "battle/results/ZV_UIWarReportWindow.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Player.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

namespace Zelvan {

namespace {
constexpr int lastBeginnersTown = 3;  // as "town_key"

// The player's main role goes by the nickname he chose; other roles have their name from the role
// table.
std::string nameOfRole(int roleId) {
    return roleId == worldNum(key::player_main_role_id) ? worldText(key::player_nickname)
                                                        : textOf(roleRow(roleId), "name");
}

std::string stateText(int state, int level) {
    // A state without a row gives an empty text, so a level's name never stands alone.
    Dictionary* row = dictOf(dictOf(gameTable("map_roll_cake.plist"), "渡劫"), std::to_string(state));
    return row ? textOf(row, "name") + ZVCommonFunctions::state_name_by_level(level) : "";
}

// The way the server's own notices take; once, until he has read it.
void adviseBeginner() {
    constexpr char advice[] = "小提示：穿戴背包内的装备武器，并使用强化功能，让自己更强吧！";
    // Looks through the notices still waiting. A player who loses several times in a row therefore
    // finds the advice once, not once for each defeat.
    if (const Array* waiting = arrayOf(worldValue(key::delayNotification)))
        for (Object* news : *waiting)
            if (textOf(news, "message") == advice) return;
    // The nested records follow the form of a server message: a list under its name, its entries
    // keyed "0" and up, each with a text and a type.
    Module_Player::_instance()->procReceive_player_delay_notify_message(
        record({{"delay_notify_message_list", record({{"0", record({{"message", box(advice)}, {"type", box(0)}})}})}}));
}

// Awards name a role by its row in the table, reports by the player's own id for it.
ZV_FightRole* actorOf(const ZV_FightStage& stage, int roleId) {
    // Two steps lead to the actor: the dungeon's list turns the table's role id into the player's
    // own, and the stage is asked for that one. If either finds nothing, the result is null.
    const auto* dungeon = sceneOf<ZVScene_InstanceDungeon>();
    for (const Entry& role : entriesOf(dungeon ? dungeon->getRoleList() : nullptr))
        if (numOf(role.value, "role_id") == roleId) return stage.playerById(numOf(role.value, "player_role_id"));
    return nullptr;
}

void showLoot(ZV_UIMissionSuccessWindows* window, Object* items) {
    // The map adds up entries that share an id, 2 and 3 of one item making 5, while the vector
    // collects the ids for a single lookup in the table.
    std::map<int, int> counts;
    std::vector<int> ids;
    for (const Entry& item : entriesOf(items)) {
        ids.push_back(numOf(item.value, "item_id"));
        counts[ids.back()] += numOf<unsigned char>(item.value, "number");
    }
    if (ids.empty()) return window->showPlaceholder();
    if (const Array* rows = rowsById("item", "item", ids))
        for (Object* row : *rows) window->addGoodsCell(numOf(row, "id"), counts[numOf(row, "id")]);
}
}  // namespace

void ZV_FightStage::show_fight_result() {
    // Read ahead of the switch because several kinds use them. Each case then passes on only what
    // its kind has to show and puts 0 for the rest.
    const int fame = numOf(get("result_fame")), coin = numOf(get("result_coin")), exp = numOf(get("result_exp"));
    // There is no default, so a new kind must be given a case here or its battle ends without a
    // window.
    switch (result()) {
        case Result::preload: return close_stage();
        case Result::replay:
        case Result::serverWar:
        case Result::serverFactionWar: return showWinner();
        case Result::tower:
        case Result::arena:
        case Result::melee:
        case Result::escort:
        case Result::nineRegions: return showRewards(0, 0, fame, coin, numOf(get("result_stone")));
        // The peach gives experience alone.
        case Result::peach: return showRewards(0, exp, 0, 0, 0);
        // The one kind that shows damage dealt; it has no stone, hence the last 0.
        case Result::worldBoss: return showRewards(numOf(get("result_hurt")), exp, fame, coin, 0);
        case Result::tribulation: return showTribulation();
        case Result::zodiac: return showZodiac();
        case Result::recorded: return ZV_UIInteractive::_instance()->exit_fight();
        case Result::mission: return showMissionResult();
        case Result::none:
        case Result::worldFactionWar: return;  // these stages have results of their own
    }
}

// Only the number of the panel depends on the outcome; the class of the window is the same for
// victory and defeat.
int ZV_FightStage::resultWindow() const {
    return winnerIsMine_ ? panel::pkSuccessWindow : panel::pkFailureWindow;
}

// The order of the five numbers is that of setHurt. Four of them are easily swapped unnoticed, as
// they are all ints.
void ZV_FightStage::showRewards(int hurt, int exp, int fame, int coin, int itemId) {
    if (auto* window = pushPanel<ZV_UIPKResultWindow>(resultWindow())) window->setHurt(hurt, exp, fame, coin, itemId);
}

void ZV_FightStage::showWinner() {
    auto* window = pushPanel<ZV_UIWarReportWindow>(panel::warReportWindow);
    // Decided by the id of the left side and not by winnerIsMine_, because the window names both
    // sides and the player may be neither.
    const bool hasLeftWon = winnerPlayerId_ == left_.getPlayerID();
    if (window)
        window->set_result((hasLeftWon ? left_ : right_).getPlayerNickName(),
                           (hasLeftWon ? right_ : left_).getPlayerNickName());
}

void ZV_FightStage::showTribulation() {
    auto* window = pushPanel<ZV_UIPKResultWindow>(resultWindow());
    // A defeat shows the bare window: name, health and state belong to a tribulation that was
    // passed.
    if (!window || !winnerIsMine_) return;
    const int state = numOf(get("result_state"));
    // The state is used twice, as a key for its name and, narrowed to a byte, for its colour.
    window->setName(nameOfRole(numOf(get("result_role_id"))), numOf(get("result_health")),
                    stateText(state, numOf(get("result_state_level"))),
                    ZVCommonFunctions::stateColorByState(static_cast<unsigned char>(state)));
}

void ZV_FightStage::showZodiac() {
    auto* window = pushPanel<ZV_UIPKResultWindow>(resultWindow());
    // The oil is handed over only after a victory; otherwise the failure window stands without it.
    if (window && winnerIsMine_) window->setZodiac(numOf(get("result_gold_oil_id")));
}

void ZV_FightStage::showMissionResult() {
    if (!winnerIsMine_) {
        // Sent before the failure window opens, and only while the player's town is one of the
        // first three.
        if (worldNum(key::town_key) <= lastBeginnersTown) adviseBeginner();
        pushPanel(panel::missionFailureWindows);
        return;
    }
    auto* window = pushPanel<ZV_UIMissionSuccessWindows>(panel::missionSuccessWindows);
    if (!window) return;
    // A cell needs the actor's nickname, so a role who has an award but no actor on the stage is
    // left out.
    for (const Entry& award : entriesOf(get("result_award_experience")))
        if (ZV_FightRole* actor = actorOf(*this, numOf(award.value, "role_id")))
            window->addRoleCell(actor->getNickName(), numOf(award.value, "experience"), 0);
    // Comes after the roles and runs even if none of them got a cell, so the window shows either
    // goods or the placeholder.
    showLoot(window, get("result_success_award_item"));
}

}  // namespace Zelvan
