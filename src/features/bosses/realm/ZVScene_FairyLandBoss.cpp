#include "features/bosses/realm/ZVScene_FairyLandBoss.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/Launch.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/BossesPanels.h"
#include "features/bosses/raid/Damage.h"
#include "features/bosses/realm/Scene_FairyLandBoss_BossInfo.h"
#include "features/bosses/realm/Scene_FairyLandBoss_CDTime.h"
#include "features/bosses/realm/Scene_FairyLandBoss_FightTeam.h"
#include "game/tables/BossTables.h"
#include "protocol/Module_St_town.h"
#include "protocol/Module_St_world_boss.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Point retreat(100, 160);
constexpr int linkPriority = -15;
constexpr int smallBoss = 1;  // his standing pictures are smaller than those of his blows

Module_St_world_boss* server() {
    return Module_St_world_boss::_instance();
}
}  // namespace

ZVScene_FairyLandBoss::ZVScene_FairyLandBoss() : BossScene({.kind = kind, .maxPlayers = 10, .challengeSeconds = 1800}) {
    config();
    initControls();
}

std::string ZVScene_FairyLandBoss::short_number(long long value) {
    constexpr long long unit = 10000;
    return value < unit ? std::to_string(value) : formatText("%lld万", (value - 1) / unit + 1);
}

long long ZVScene_FairyLandBoss::boss_max_health() const {
    return bossInfo_->max_health();
}

// The display

void ZVScene_FairyLandBoss::config() {
    root_->setConstants({{"exit_x", 10}, {"exit_y", 20}, {"clear_cd_y", 70}, {"stage_right_y_off", 0}});
    root_->setConstants({{"challenge_y", 18}, {"bossinfo_x", 20}, {"bossinfo_y", 90}});
    root_->setConstants({{"defeat_bg_x", 20}, {"defeat_bg_y", 214}, {"defeat_rank_y", 17}, {"defeat_list_y", 40}});
    root_->setConstants({{"vs_y", 16}, {"fightteam_x", 20}, {"fightteam_y", 20}, {"award_y", 123}, {"plus_lbl_x", 10}});
}

void ZVScene_FairyLandBoss::initControls() {
    const Size screen = root_->getContentSize();
    addExitButton();
    addBarriers(0);
    addDeathCountdown(screen.height / 2);
    addReviveButton(screen.height / 2 - getFloatConfig("clear_cd_y"));
    showDeath(false);
    addStartCountdown(screen.height / 2);
    bossInfo_ = place(Scene_FairyLandBoss_BossInfo::object(), topRight, screen.width - getFloatConfig("bossinfo_x"),
                      screen.height - getFloatConfig("bossinfo_y"), root_);
    challengeClock_ = place(Scene_FairyLandBoss_CDTime::object(), topRight, screen.width,
                            screen.height - getFloatConfig("challenge_y"), root_);  // before the damage that rises
    addDamageList();
    addServers();
    addAward();
}

void ZVScene_FairyLandBoss::addDamageList() {
    ZVUIBase* frame =
        place(picture("ui_world_boss", "世界BOSS_伤害排行底框.png"), topLeft, getFloatConfig("defeat_bg_x"),
              root_->getContentSize().height - getFloatConfig("defeat_bg_y"), root_);
    const float middle = frame->getWidth() / 2, top = frame->getHeight();
    place(label("伤害排名", 21, orange), center, middle, top - getFloatConfig("defeat_rank_y"), frame);
    damageList_ = place(ZV_UITextSprite::object(), topCenter, middle, top - getFloatConfig("defeat_list_y"), frame);
    place(detailsLink(linkPriority), topCenter, middle, 0, frame);
}

void ZVScene_FairyLandBoss::addServers() {
    const float middle = root_->getContentSize().width / 2, top = root_->getContentSize().height;
    const float gap = getFloatConfig("fightteam_x"), y = top - getFloatConfig("fightteam_y");
    place(picture("ui_fairyland_boss", "st_VS.png"), topCenter, middle, top - getFloatConfig("vs_y"), root_);
    teams_ = {place(Scene_FairyLandBoss_FightTeam::object(), topRight, middle - gap, y, root_),
              place(Scene_FairyLandBoss_FightTeam::object(), topLeft, middle + gap, y, root_)};
}

// What the winning server's players get.
void ZVScene_FairyLandBoss::addAward() {
    const Size screen = root_->getContentSize();
    ZVUIBase* award = place(picture("ui_fairyland", "st_award_item.png"), topCenter, screen.width / 2,
                            screen.height - getFloatConfig("award_y"), root_);
    const float y = award->getHeight() / 2;
    const ZVUIBase* times = place(picture("ui_fairyland", "st_X.png"), centerLeft,
                                  award->getWidth() + getFloatConfig("plus_lbl_x"), y, award);
    place(picture("ui_fairyland", "st_item_num_3.png"), centerLeft, times->getX() + times->getWidth(), y, award);
}

void ZVScene_FairyLandBoss::setChallengeTime(int seconds) {
    challengeClock_->setTime(seconds);
}

// Coming and going

void ZVScene_FairyLandBoss::onEnterTransitionDidFinish() {
    BossScene::onEnterTransitionDidFinish();
    world()->set(box(true), key::send_enter_town);
    askForEntry([town = townId_] { Module_St_town::_instance()->sendEnter_town(box(town)); });
}

void ZVScene_FairyLandBoss::askServer() {
    server()->sendGet_st_world_boss_info();
    if (!openStage()) askForPlayers();  // and so for how long he himself is dead
}

// The reply changes the scene. A realm that never let him in won't answer this either.
void ZVScene_FairyLandBoss::event_exit() {
    Module_St_town::_instance()->sendLeave_town();
    if (worldBool(key::send_enter_town)) leaveRealm();
}

void ZVScene_FairyLandBoss::goHome() {
    world()->enterTown(realmTown);
}

void ZVScene_FairyLandBoss::event_strengthen() {
    pushPanel(panel::fairyLandBossContribute);
}

// The fight

void ZVScene_FairyLandBoss::askForPlayers() {
    Module_St_town::_instance()->sendGet_players();
}

void ZVScene_FairyLandBoss::sendFight() {
    server()->sendFight_st_world_boss();
}

void ZVScene_FairyLandBoss::sendMove(short fromX, short fromY, short toX, short toY) {
    Module_St_town::_instance()->sendMove_to(box(fromX), box(fromY), box(toX), box(toY));
}

Point ZVScene_FairyLandBoss::placeAfterFight() const {
    return retreat * (Director::getWindowSize().height / designHeight / uiScale());
}

// The boss

void ZVScene_FairyLandBoss::async_handle_get_st_world_boss_info(Dictionary* reply) {
    bossInfo_->asyncProcessData(reply, Scene_FairyLandBoss_BossInfo::stateReply);
    showPhase(reply);
    showBoss(reply);
    server()->sendGet_st_world_boss_player_data();
}

void ZVScene_FairyLandBoss::showBoss(Dictionary* state) {
    const int order = numOf<unsigned char>(state, "monster_order");
    const bool isFirst = !boss_.lock();
    if (!isFirst && order == bossOrder_) return;
    if (!isFirst) removeRole(npcTag(bossOrder_));
    bossOrder_ = order;
    ZVRoleSprite* boss =
        setBoss(npcTag(order), RealmBoss::boss_name_by_id(order), RealmBoss::boss_plist_by_id(order), state);
    if (boss && isFirst && order == smallBoss) RealmBoss::change_scale_big(true, boss->getMainSprite());
}

void ZVScene_FairyLandBoss::async_handle_hurt_st_world_boss(Dictionary* push) {
    bossInfo_->asyncProcessData(push, Scene_FairyLandBoss_BossInfo::hurtPush);
    server()->sendGet_st_world_boss_player_data();
    server()->sendGet_st_world_boss_info();
}

void ZVScene_FairyLandBoss::async_handle_get_st_world_boss_player_data(Dictionary* reply) {
    const Ranking ranking = realmRanking(reply);
    const int rank = ownRank(ranking);
    listTopFive(ranking);
    damageList_->insertText(0, rank != 0 ? formatText(" 我当前第%d名\n", rank) : " 我未造成伤害\n");
    damageList_->generate();
    showStandings(dictOf(reply, "server_infos"));
}

// On a tie the first server leads; without damage none does.
void ZVScene_FairyLandBoss::showStandings(Dictionary* servers) {
    const std::vector<Entry> entries = entriesOf(servers);
    Scene_FairyLandBoss_FightTeam* leader = nullptr;
    long long best = 0;
    for (std::size_t i = 0; i < std::min(entries.size(), teams_.size()); ++i) {
        Dictionary* info = dictOf(entries[i].value, "server_info");
        teams_[i]->refresh_current_info(info);
        teams_[i]->show_lead(false);
        const long long hurt = numOf<long long>(info, "total_hurt_value");
        if (hurt <= best) continue;
        best = hurt;
        leader = teams_[i];
    }
    if (leader) leader->show_lead(true);
}

// Death

void ZVScene_FairyLandBoss::set_death_cd(int seconds) {
    startDeathCountdown(seconds);
    if (!lowerBarrier_->isVisible()) setBarred(seconds > 0);  // before the start all wait, dead or not
}

void ZVScene_FairyLandBoss::async_handle_player_death_cd(Dictionary* push) {
    const int seconds = numOf(push, "cd_seconds");
    if (numOf(push, "st_player_id") == worldNum(key::st_main_player_id) && seconds != 0) set_death_cd(seconds);
}

void ZVScene_FairyLandBoss::async_handle_st_boss_all_player_info(Dictionary* reply) {
    for (const Entry& player : entriesOf(dictOf(reply, "st_boss_player_info")))
        if (numOf(player.value, "st_player_id") == worldNum(key::st_main_player_id))
            set_death_cd(numOf(player.value, "player_death_cd"));
}

void ZVScene_FairyLandBoss::event_clear_cd() {
    askSpend(whileDead([] { return "花费2元宝清除CD？"; }), "st_world_boss_clear_cd",
             [] { server()->sendClear_death_cd(); });
}

}  // namespace Zelvan
