// What kind of battle it was and what it has won: kept in the stage's properties, shown when the last report is over.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "battle/Launch.h"
#include "battle/ZV_BattleDelegate.h"
#include "battle/ZV_UIInteractive.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/results/ZV_UIMissionSuccessWindows.h"
#include "battle/results/ZV_UIPKResultWindow.h"
#include "battle/results/ZV_UIWarReportWindow.h"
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
// setResult stores these values as plain ints in the property "result_type", and resultOf casts
// them back.
enum Result {
    none,
    preload,
    replay,
    tower,
    arena,
    melee,
    escort,
    tribulation,
    peach,
    serverWar,
    serverFactionWar,
    worldFactionWar,
    zodiac,
    worldBoss,
    recorded,
    nineRegions,
    mission,
};

// The numbers are those in the "type" field of the awards, which is why the damage stands apart
// from the rest.
enum BossAward { bossCoins = 0, bossExperience = 1, bossFame = 2, bossDamage = 10 };

// Awards of one type may come in several entries. Coins of 50 and 30 give 80, and an experience
// award between them is left out. The sum is kept in long long, so that it can't overflow before
// it is brought back to an int.
int totalOf(Dictionary* awards, BossAward type) {
    long long total = 0;
    for (const Entry& award : entriesOf(awards))
        if (numOf(award.value, "type") == type) total += numOf(award.value, "value");
    return withinInt(total);
}

Result resultOf(const ZV_FightStage& stage) {
    return Result(numOf(stage.get("result_type")));
}

// Writes the kind and its numbers together. Values left by an earlier kind are not cleared, so a
// window should read only the names that its own kind sets.
void setResult(ZV_FightStage* stage, Result result, std::initializer_list<std::pair<const char*, int>> values = {}) {
    stage->set(box(int(result)), "result_type");
    for (const auto& [name, value] : values) stage->set(box(value), name);
}

// Upon the opener may lie what the player has opened while the report was on its way.
void tellOpener() {
    // The delegate is searched for by type from the top, so panels that aren't delegates don't get
    // in the way. There may be no controller or no opener at all.
    ZVUIController* panels = openController();
    if (auto* opener = panels ? panels->uppermost<ZV_BattleDelegate>() : nullptr) opener->exitFight();
    // Only the first of these scenes that is found is told; the return ends the loop.
    for (const ZVSceneType kind : {sceneInstanceDungeon, sceneWorldBoss, sceneFairyLandBoss})
        if (ZVScene* scene = sceneByKind(kind)) return scene->exitFightScene();
}

constexpr int lastBeginnersTown = 3;  // as "town_key"

std::string stateText(int state, int level) {
    // The row is looked up by the state's number written as text. Without a row the whole text is
    // empty, the level's name included.
    Dictionary* row = dictOf(dictOf(gameTable("map_roll_cake.plist"), "渡劫"), std::to_string(state));
    return row ? textOf(row, "name") + ZVCommonFunctions::state_name_by_level(level) : "";
}

// The way the server's own notices take; once, until he has read it.
void adviseBeginner() {
    constexpr char advice[] = "小提示：穿戴背包内的装备武器，并使用强化功能，让自己更强吧！";
    // The advice is recognised by its exact wording, so the comparison and the message sent below
    // must go on using the same constant.
    if (const Array* waiting = arrayOf(worldValue(key::delayNotification)))
        for (Object* news : *waiting)
            if (textOf(news, "message") == advice) return;
    Module_Player::_instance()->procReceive_player_delay_notify_message(
        record({{"delay_notify_message_list", record({{"0", record({{"message", box(advice)}, {"type", box(0)}})}})}}));
}

// Awards name a role by its row in the table, reports by the player's own id for it.
ZV_FightRole* actorOf(const ZV_FightStage& stage, int roleId) {
    // With an award for role 14 and a list entry that pairs 14 with player role 900, actor 900 is
    // returned. Outside a dungeon, or for a role not in its list, the result is null.
    const auto* dungeon = sceneOf<ZVScene_InstanceDungeon>();
    for (const Entry& role : entriesOf(dungeon ? dungeon->getRoleList() : nullptr))
        if (numOf(role.value, "role_id") == roleId)
            return stage.field().playerById(numOf(role.value, "player_role_id"));
    return nullptr;
}

void showLoot(ZV_UIMissionSuccessWindows* window, Object* items) {
    // Entries with the same id are added up: item 5 with 2 and again with 3 is shown as 5. The ids
    // go separately to the lookup of rows, and the counts are joined to the rows again by id.
    std::map<int, int> counts;
    std::vector<int> ids;
    for (const Entry& item : entriesOf(items)) {
        ids.push_back(numOf(item.value, "item_id"));
        counts[ids.back()] += numOf<unsigned char>(item.value, "number");
    }
    // A win without loot gets a placeholder in place of cells.
    if (ids.empty()) return window->showPlaceholder();
    if (const Array* rows = rowsById("item", "item", ids))
        for (Object* row : *rows) window->addGoodsCell(numOf(row, "id"), counts[numOf(row, "id")]);
}

// Both windows have the same class, so callers fill them alike. The result may be null and has to
// be checked before use.
ZV_UIPKResultWindow* openResult(const ZV_FightStage& stage) {
    return pushPanel<ZV_UIPKResultWindow>(stage.getWinnerIsMine() ? panel::pkSuccessWindow : panel::pkFailureWindow);
}

// The order of the arguments is damage, experience, fame, coins, stone. Kinds that set only some
// of these properties share the window too.
void showRewards(const ZV_FightStage& stage) {
    const auto won = [&](const char* name) { return numOf(stage.get(name)); };
    if (auto* window = openResult(stage))
        window->setHurt(won("result_hurt"), won("result_exp"), won("result_fame"), won("result_coin"),
                        won("result_stone"));
}

void showTribulation(const ZV_FightStage& stage) {
    auto* window = openResult(stage);
    // After a defeat the window is still opened but gets no details, for nothing was gained.
    if (!window || !stage.getWinnerIsMine()) return;
    const int state = numOf(stage.get("result_state"));
    window->setName(roleName(numOf(stage.get("result_role_id"))), numOf(stage.get("result_health")),
                    stateText(state, numOf(stage.get("result_state_level"))),
                    ZVCommonFunctions::stateColorByState(static_cast<unsigned char>(state)));
}

void showZodiac(const ZV_FightStage& stage) {
    auto* window = openResult(stage);
    if (window && stage.getWinnerIsMine()) window->setZodiac(numOf(stage.get("result_gold_oil_id")));
}

void showMissionResult(const ZV_FightStage& stage) {
    if (!stage.getWinnerIsMine()) {
        // The advice goes only to players whose town is among the first, and before the failure
        // window is opened.
        if (worldNum(key::town_key) <= lastBeginnersTown) adviseBeginner();
        pushPanel(panel::missionFailureWindows);
        return;
    }
    auto* window = pushPanel<ZV_UIMissionSuccessWindows>(panel::missionSuccessWindows);
    if (!window) return;
    // Experience is listed for roles who have an actor on the field; an award for any other role
    // is passed over without a cell.
    for (const Entry& award : entriesOf(stage.get("result_award_experience")))
        if (ZV_FightRole* actor = actorOf(stage, numOf(award.value, "role_id")))
            window->addRoleCell(actor->getNickName(), numOf(award.value, "experience"), 0);
    showLoot(window, stage.get("result_success_award_item"));
}

void showWinner(const std::string& winner, const std::string& loser) {
    if (auto* window = pushPanel<ZV_UIWarReportWindow>(panel::warReportWindow)) window->set_result(winner, loser);
}
}  // namespace

// The stage stays invisible in this kind, and show_fight_result closes it without opening a
// window.
void ZV_FightStage::set_result_war_preload() {
    setResult(this, preload);
    setVisible(false);
}

void ZV_FightStage::set_result_war_replay() {
    setResult(this, replay);
}

void ZV_FightStage::set_result_tower(int fame, int coin) {
    setResult(this, tower, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_supersport(int fame, int coin) {
    setResult(this, arena, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_chaos_pk(int fame, int coin) {
    setResult(this, melee, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_take_bible(int fame, int coin) {
    setResult(this, escort, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_dujie(int roleId, int health, int state, int stateLevel) {
    setResult(this, tribulation,
              {{"result_role_id", roleId},
               {"result_health", health},
               {"result_state", state},
               {"result_state_level", stateLevel}});
}

// Only experience is stored, whereas the kinds above store fame and coins.
void ZV_FightStage::set_result_peach(int exp) {
    setResult(this, peach, {{"result_exp", exp}});
}

void ZV_FightStage::set_result_server_war() {
    setResult(this, serverWar);
}

void ZV_FightStage::set_result_server_faction_war() {
    setResult(this, serverFactionWar);
}

void ZV_FightStage::set_result_world_faction_war() {
    setResult(this, worldFactionWar);
}

void ZV_FightStage::set_result_zodiac(int goldOilId) {
    setResult(this, zodiac, {{"result_gold_oil_id", goldOilId}});
}

// The awards are reduced to four sums at once, so the dictionary isn't needed later. Type 10, the
// damage, ends up as "result_hurt".
void ZV_FightStage::set_result_world_boss(Dictionary* awards) {
    setResult(this, worldBoss,
              {{"result_coin", totalOf(awards, bossCoins)},
               {"result_exp", totalOf(awards, bossExperience)},
               {"result_fame", totalOf(awards, bossFame)},
               {"result_hurt", totalOf(awards, bossDamage)}});
}

// Has no window here: show_fight_result hands the end over to ZV_UIInteractive.
void ZV_FightStage::set_result_interactive() {
    setResult(this, recorded);
}

// Stores the same kind as the shorter overload but different names: this one has no stone, the
// other no lingqi, region or level.
void ZV_FightStage::set_result_nine_regions(int fame, int coin, int lingqi, int region, int level) {
    setResult(this, nineRegions,
              {{"result_fame", fame},
               {"result_coin", coin},
               {"result_lingqi", lingqi},
               {"result_region", region},
               {"result_level", level}});
}

void ZV_FightStage::set_result_nine_regions(int fame, int coin, int stone) {
    setResult(this, nineRegions, {{"result_fame", fame}, {"result_coin", coin}, {"result_stone", stone}});
}

// An absent dictionary is replaced by an empty one, which also overwrites the awards of an earlier
// mission.
void ZV_FightStage::set_result_mission(Dictionary* experience, Dictionary* items) {
    setResult(this, mission);
    set(experience ? experience : Dictionary::create(), "result_award_experience");
    set(items ? items : Dictionary::create(), "result_success_award_item");
}

bool ZV_FightStage::isPreload() const {
    return resultOf(*this) == preload;
}

void ZV_FightStage::show_fight_result() {
    // Compares the winner with the left side, not with the player, since a replay may show two
    // strangers. If the ids differ, the right side is named as winner.
    const bool hasLeftWon = winnerPlayerId_ == left_.getPlayerID();
    switch (resultOf(*this)) {
        case preload: return close_stage();
        case replay:
        case serverWar:
        case serverFactionWar:
            return showWinner((hasLeftWon ? left_ : right_).getPlayerNickName(),
                              (hasLeftWon ? right_ : left_).getPlayerNickName());
        case tribulation: return showTribulation(*this);
        case zodiac: return showZodiac(*this);
        case recorded: return ZV_UIInteractive::_instance()->exit_fight();
        case mission: return showMissionResult(*this);
        case none:
        case worldFactionWar: return;  // these stages have results of their own
        // The tower, the arena, the melee, the escort, the peach, the nine regions and the world
        // boss differ only in the numbers stored, so they share one window.
        default: return showRewards(*this);
    }
}

// Takes the stage down and then tells whoever opened it. The order matters: the kind is read
// first, the panel is closed next, and the opener hears of it last.
void ZV_FightStage::close_stage() {
    // A stage that is no longer the open one does nothing, so a second call does no harm.
    if (openStage() != this) return;
    // Closing the panel may drop the last other reference to the stage, and this one keeps it
    // alive until the method returns.
    const Ref<ZV_FightStage> self(this);
    const Result result = resultOf(*this);
    // A replay watched while the town id is 0 stays open.
    if (result == replay && worldNum(key::town_id) == 0) return;
    // These two kinds are closed through the controller, and neither a delegate nor a scene is
    // told.
    if (result == replay || result == tribulation) return openController()->closeInSceneEmpty();

    closePanel(panel::fightStage);
    // A recorded battle has been ended through ZV_UIInteractive, so the opener isn't told here.
    if (result != recorded) tellOpener();
}

}  // namespace Zelvan
