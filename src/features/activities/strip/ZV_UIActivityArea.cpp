#include "features/activities/strip/ZV_UIActivityArea.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "features/activities/Entrances.h"
#include "features/activities/Sparkle.h"
#include "features/activities/strip/GiftTexts.h"
#include "features/activities/strip/ZV_UIActivityCell.h"
#include "game/RaceSteps.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Chaos_pk.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Lantern_festival.h"
#include "protocol/Module_Login_sign.h"
#include "protocol/Module_Nimbus.h"
#include "protocol/Module_Notify.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Rune.h"
#include "protocol/Module_Server_war.h"
#include "protocol/Module_World_boss.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"

#include <algorithm>
#include <ranges>

namespace Zelvan {

namespace {
constexpr float refreshSeconds = 60, layoutDelay = 0.2f;
constexpr int lastNewsLevel = 40, firstContestLevel = 30, firstChestTownKey = 3, firstAutoRuneVip = 7;
constexpr int firstFeastLevel = 5;  // of the faction
constexpr int yellowMark = 0xFFFF00;

// Steps of the server contest beside those that have names (game/RaceSteps.h).
constexpr int silentStep = 7, noStep = 9, contestOver = 29;

// The first that is running gets the daily cell.
constexpr struct Daily {
    int id;  // as kept under key::dailyActivity
    const char* flag;
    int function;
    Entrance::Look look;
    void (*enter)();
} dailies[] = {
    {1, key::activity_flag_chaos_pk, function::melee, {"chaosPK"}, openMelee},
    {3, key::activity_flag_world_boss_qingtianmu, function::worldBoss, {"qingtianmu"}, [] { world()->enterTown(10); }},
    {2, key::activity_flag_world_boss_chiyanshou, function::worldBoss, {"chiyanshou"}, [] { world()->enterTown(11); }},
};

const Daily* chosenDaily() {
    const Daily* daily = std::ranges::find(dailies, worldNum(key::dailyActivity), &Daily::id);
    return daily == std::end(dailies) ? nullptr : daily;
}

void enterDaily() {
    if (const Daily* daily = chosenDaily()) daily->enter();
}

void openBoard() {
    openWithBackdrop(panel::activityBoard);
}

void showArenaAndBoard(ActivityStrip& strip) {
    for (const int type : {arenaCell, activityBoardCell}) strip.showCell(type, isFunctionOpen(function::arena));
}

void showNews(ActivityStrip& strip) {
    strip.showCell(serverNewsCell, worldNum(key::player_level) <= lastNewsLevel);
}

// Those whose answers the strip gets itself. Without a way in: event_cell has it.
constexpr Entrance own[] = {
    {dailyActivityCell, 10, {"rune"}, enterDaily, nullptr, comesAtOnce},
    {lanternCell, 20, {"lantern"}, [] { pushPanel(panel::lanternFestival); }, nullptr, comesAtOnce},
    {serverNewsCell, 30, {"server_info"}, [] { pushPanel(panel::serverInfo); }, showNews, comesAtOnce},
    {superGiftCell, 40, {""}, nullptr, nullptr, comesInTurn},
    {factionWarGiftCell, 50, {"award", "assigngift"}, [] { pushPanel(panel::factionWarGift); }, nullptr, comesInTurn},
    {campSalaryCell, 60, {"salary"}, nullptr, nullptr, comesInTurn},
    {nimbusCell, 70, {"nimbus"}, nullptr, nullptr, comesInTurn},
    {loginChestCell, 90, {"sign"}, [] { pushPanel(panel::loginSign); }, nullptr, comesInTurn},
    {serverContestCell, 100, {"server_war"}, nullptr, nullptr, comesInTurn},
    {moneyRuneCell, 120, {"rune"}, [] { pushPanel(panel::rune); }},
    {arenaCell, 130, {"super_sport"}, openArena, showArenaAndBoard, comesAtOnce},
    {activityBoardCell, 150, {"entrance"}, openBoard, nullptr, comesAtOnce},
};

// These lead out of the town. Rewards come one after the other, to the same place.
constexpr int waysOut[] = {dailyActivityCell, serverContestCell, arenaCell};

const Entrance* entranceOf(int type) {
    const auto found = std::ranges::find(entrances(), type, &Entrance::type);
    return found == entrances().end() ? nullptr : &*found;
}

Entrance::Look giftLook(int type) {
    if (type == factionWarGift) return {"award", "factionwar"};
    if (type == returnGift) return {"back"};
    return {"award"};
}

void dress(ZV_UIActivityCell* cell, const Entrance::Look& look) {
    if (!*look.icon) return;
    cell->setIcon("ui_main_interface", formatText("activity_%s_icon.png", look.icon));
    cell->setText("ui_main_interface", formatText("activity_%s_text.png", look.title));
}

void askForContest() {
    if (worldNum(key::player_level) >= firstContestLevel) Module_Server_war::_instance()->sendGet_race_step();
}

void askForRewards() {
    if (worldNum(key::town_key) >= firstChestTownKey) Module_Login_sign::_instance()->sendOpen_login_sign();
    if (isFunctionOpen(function::nimbus)) Module_Nimbus::_instance()->sendNotify_get();
    if (isFunctionOpen(function::buyPower)) Module_Lantern_festival::_instance()->sendGet_status();
    if (isFunctionOpen(function::autoRune) && ZVCommonFunctions::getVipLevel() >= firstAutoRuneVip &&
        Module_Rune::_instance()->sendSet_auto_rune(box<unsigned char>(4), box(3)))
        expectNoAnswer();
}

void async_handle_reward(Dictionary* reply) {
    if (const std::string text = rewardText(reply); !text.empty()) showHint(text, successIcon);
}
}  // namespace

ZV_UIActivityArea::ZV_UIActivityArea() : raceStep_(noStep), playerStep_(noStep), raceGroup_(RaceSteps::noGroup) {
    ZV_UIActivityArea::config();
    setContentSize(Director::getWindowSize());
    setAnchorPoint(bottomLeft);
    ZV_UIActivityArea::initControls();
}

ZV_UIActivityArea::~ZV_UIActivityArea() = default;

void ZV_UIActivityArea::registerEntrances() {
    for (const Entrance& entrance : own) registerEntrance(entrance);
}

ZV_UIActivityArea* ZV_UIActivityArea::object() {
    return autoreleased(new ZV_UIActivityArea);
}

ZV_UIActivityArea* ZV_UIActivityArea::current() {
    return dynamic_cast<ZV_UIActivityArea*>(activityStrip());
}

void ZV_UIActivityArea::config() {
    ActivityStrip::config();
    setConstants(
        {{"cell_x", 143}, {"cell_x_inc", 5}, {"cell_y", 70}, {"entrance_h_margin", 10}, {"entrance_v_margin", 10}});
}

void ZV_UIActivityArea::initControls() {
    constexpr float offScreen = -900;  // until the row is laid out
    for (const Entrance& entrance : entrances()) {
        auto* hidden = place(ZV_UIActivityCell::object(), centerRight, offScreen, offScreen, this);
        dress(hidden, entrance.look);
        ZVButton* button = hidden->getBg();
        std::ranges::count(waysOut, entrance.type) ? button->setNeedsReading() : button->setTakesQuickTaps();
        button->bindOnTouchWithTarget(this, nullptr, entrance.type);
        cells_[entrance.type] = hidden;
    }
    schedule(&ZV_UIActivityArea::tick, refreshSeconds);
    askForContest();
}

// What is shown

ZV_UIActivityCell* ZV_UIActivityArea::cell(int type) const {
    const auto found = cells_.find(type);
    return found == cells_.end() ? nullptr : found->second;
}

void ZV_UIActivityArea::setCellCount(int type, int count) {
    if (ZV_UIActivityCell* entrance = cell(type)) entrance->setCount(count);
}

void ZV_UIActivityArea::showCell(int type, bool visible) {
    const Entrance* entrance = entranceOf(type);
    if (!townScene() || !entrance) return;
    if (visible)
        wished_.insert(type);
    else
        wished_.erase(type);
    if (type == dailyActivityCell && chosenDaily()) dress(cell(type), chosenDaily()->look);
    if (entrance->coming == comesAtOnce) cell(type)->setVisible(visible);
    after(this, layoutDelay, [this] { position_cells(); });
}

void ZV_UIActivityArea::special_set_visible() {
    bool isTaken = false;  // the place that some share
    for (const Entrance& entrance : entrances()) {
        if (entrance.coming == comesAtOnce) continue;
        const bool isWished = wished_.contains(entrance.type), isShared = entrance.coming == comesInTurn;
        cell(entrance.type)->setVisible(isWished && !(isShared && isTaken));
        isTaken |= isWished && isShared;
    }
    if (isFunctionOpen(function::autoRune)) cell(moneyRuneCell)->setVisible(false);
}

// The strip's own x is the town's, which moves it aside for the quest tracker.
void ZV_UIActivityArea::position_cells() {
    special_set_visible();
    float right = getWidth() - getFloatConfig("cell_x") * uiScale();
    for (const Entrance& entrance : entrances() | std::views::reverse) {
        ZV_UIActivityCell* shown = cell(entrance.type);
        if (!shown->isVisible()) continue;
        ZVButton* button = shown->getBg();  // under a finger it is meant, wherever it moves
        if (shown->getX() != right && button->getStateNormal()) button->standsForNew(true);
        shown->setPosition(right, getHeight() - getFloatConfig("cell_y") * uiScale());
        right -= shown->getWidth() + getFloatConfig("cell_x_inc") * uiScale();
    }
}

void ZV_UIActivityArea::refresh_particle() {
    if (isFunctionOpen(function::melee)) Module_Chaos_pk::_instance()->sendGet_chaos_pk_open_time();
    if (isFunctionOpen(function::worldBoss))
        Module_World_boss::_instance()->sendGet_world_boss_list(box<unsigned char>(0));
    if (isFunctionOpen(function::faction)) {
        Module_Faction::_instance()->sendIs_can_join_activity();
        Module_Faction::_instance()->sendGet_faction_level();  // its answer leads to the sparks
    } else {
        determine_particle();
    }
    determine_dailyActivity();
    askForContest();
    askForRewards();
    for (const Entrance& entrance : entrances())
        if (entrance.refresh) entrance.refresh(*this);
}

void ZV_UIActivityArea::determine_dailyActivity() {
    const Daily* daily = std::ranges::find_if(dailies, [](const Daily& one) { return worldBool(one.flag); });
    const bool isRunning = daily != std::end(dailies);
    world()->set(box(isRunning ? daily->id : 0), key::dailyActivity);
    showCell(dailyActivityCell, isRunning && isFunctionOpen(daily->function));
}

void ZV_UIActivityArea::determine_particle() {
    const bool isFeast =
        worldBool(key::activity_flag_can_join_faction_activity) && worldBool(key::activity_flag_call_eat);
    particleWorld_ = worldBool(key::activity_flag_chaos_pk) || worldBool(key::activity_flag_rulai);
    particleFaction_ = worldBool(key::activity_flag_faction_war) || isFeast;
    particleAssistant_ = worldBool(key::activity_flag_assistant);
    setSparkle(cell(activityBoardCell), particleWorld_ || particleFaction_ || particleAssistant_, Sparkle::ring,
               {getFloatConfig("entrance_h_margin"), getFloatConfig("entrance_v_margin")});
}

// Touches

void ZV_UIActivityArea::event_cell(int type) {
    switch (type) {
        case superGiftCell:
        case campSalaryCell:
        case nimbusCell: return event_claim(type);
        case serverContestCell: return event_contest();
        default: return entranceOf(type)->enter();
    }
}

void ZV_UIActivityArea::event_claim(int type) {
    if (!wished_.contains(type)) return;
    if (type == campSalaryCell) Module_Player::_instance()->sendGet_player_camp_salary();
    if (type == nimbusCell) Module_Nimbus::_instance()->sendGet_nimbus_times();
    if (type != superGiftCell) return;
    if (Module_Item::_instance()->sendPlayer_get_super_gift(box(numOf(gift_.get(), "player_gift_id"))))
        showHint(giftMessage(gift_.get()), successIcon);
}

void ZV_UIActivityArea::event_contest() {
    if (raceStep_ == silentStep) return;
    if (raceStep_ < RaceSteps::preparing || raceStep_ > RaceSteps::earthKnockout)
        return ZVUIController::_instance()->openInSceneEmpty(panel::serverWarCup);
    const bool takesPart = raceGroup_ == RaceSteps::noGroup ? playerStep_ != noStep
                                                            : raceGroup_ == RaceSteps::group_by_race_step(playerStep_);
    if (raceStep_ >= RaceSteps::heavenKnockout && takesPart) {
        pushPanel(panel::serverWarMyStandings);
        Module_Server_war::_instance()->sendGet_standings();
    } else {
        pushPanel(panel::serverWarSignup);
    }
}

// Replies

void ZV_UIActivityArea::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case contestStepReply: return async_handle_race_step(reply);
        case superGiftReply: return async_handle_gift_list(reply);
        case factionWarGiftReply: return showCell(factionWarGiftCell, numOf(reply, "gift_number") != 0);
        case takenGiftReply: return async_handle_gift_taken(reply);
        case campSalaryReply: return async_handle_salary(reply);
        case giftItemsReply: return async_handle_reward(reply);
        case factionLevelReply: return async_handle_faction_level(reply);
        case factionFeastReply: return async_handle_feast(reply);
        case loginSignReply: return showCell(loginChestCell, numOf(reply, "today_sign") != 1);
        case nimbusReply: return showCell(nimbusCell, numOf(reply, "state") == 1);
        case nimbusTimesReply: return async_handle_nimbus_times(reply);
        case lanternReply: return showCell(lanternCell, boolOf(reply, "is_open"));
    }
}

void ZV_UIActivityArea::async_handle_race_step(Dictionary* reply) {
    raceStep_ = numOf(valueAt(reply, "race_step/step"));
    playerStep_ = numOf(valueAt(reply, "player_step/step"));
    raceGroup_ = numOf(valueAt(reply, "group/group"));
    showCell(serverContestCell, raceStep_ >= RaceSteps::preparing);
    if (raceStep_ < RaceSteps::preparing) return;
    const int next = RaceSteps::next_step_by_complete(raceStep_, numOf(valueAt(reply, "race_type/type")));
    cell(serverContestCell)->setDesc(next == contestOver ? "查看" : RaceSteps::name_by_race_step(next));
}

void ZV_UIActivityArea::async_handle_gift_list(Dictionary* reply) {
    gift_ = dictOf(valueAt(reply, "player_gift_list/0"));
    if (gift_) dress(cell(superGiftCell), giftLook(numOf(gift_.get(), "type")));
    showCell(superGiftCell, bool(gift_));
}

void ZV_UIActivityArea::async_handle_gift_taken(Dictionary* reply) {
    if (showResult(reply, {{4, "背包格子已满"}}) == 0) Module_Notify::_instance()->sendUpdate_player_super_gift();
}

void ZV_UIActivityArea::async_handle_salary(Dictionary* reply) {
    enum { paid = 61, paidAlready = 62, withoutCamp = 63 };
    if (showResult(reply, {{paidAlready, "已经领取"}, {withoutCamp, "未选择阵营"}}) != paid) return;
    world()->set(box(0), key::camp_salary);
    showCell(campSalaryCell, false);
    showHint(formatText("您目前等级<c:%d>%d级</c>，已获得今日俸禄<c:%d>%d铜钱</c>！", yellowMark,
                        worldNum(key::player_level), yellowMark, numOf(reply, "coins")),
             successIcon);
}

void ZV_UIActivityArea::async_handle_nimbus_times(Dictionary* reply) {
    if (showResult(reply, {{1, "领取失败"}}) != 0) return;
    showHint(formatText("成功获得%d次使用次数", numOf(reply, "times")), successIcon);
    showCell(nimbusCell, false);
}

void ZV_UIActivityArea::async_handle_faction_level(Dictionary* reply) {
    if (numOf(reply, "faction_level") >= firstFeastLevel) {
        Module_Faction::_instance()->sendCall_eat_info();
        return;
    }
    world()->del(key::activity_flag_call_eat);
    determine_particle();
}

void ZV_UIActivityArea::async_handle_feast(Dictionary* reply) {
    world()->set(box(numOf(reply, "rem_time") != 0 && numOf(reply, "is_join") == 1), key::activity_flag_call_eat);
    determine_particle();
}

}  // namespace Zelvan
