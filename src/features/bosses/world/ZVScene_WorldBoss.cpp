#include "features/bosses/world/ZVScene_WorldBoss.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/raid/Damage.h"
#include "features/bosses/raid/Verdict.h"
#include "protocol/Module_Role.h"
#include "protocol/Module_Town.h"
#include "protocol/Module_World_boss.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Point retreat(100, 160);
constexpr float countSeconds = 1, verdictGap = 8;
constexpr double shareShownForNone = 0.15;   // of a boss who is said to have no health left
constexpr int highestMonsterId = 100000000;  // its tag still fits

struct Boss {
    const char *name = "", *icon = "", *plist = "";
};
constexpr Boss bosses[] = {{},
                           {"擎天木", "世界BOSS_擎天木.png", "boss_BossQingTianMu"},
                           {"赤炎兽", "世界BOSS_赤炎兽.png", "boss_BossChiYanShou"},
                           {"刀疤兔", "世界BOSS_刀疤兔.png", "boss_BossDaoBaTu"}};

// In ingots: 5 for the first of five, 25 for the last.
int rebirthPrice(int rebirthsLeft) {
    return std::max((6 - rebirthsLeft) * 5, 0);
}

Module_World_boss* server() {
    return Module_World_boss::_instance();
}
}  // namespace

ZVScene_WorldBoss::ZVScene_WorldBoss() : BossScene({.kind = kind, .maxPlayers = 25, .challengeSeconds = 10800}) {
    config();
    initControls();
}

void ZVScene_WorldBoss::onEnterTransitionDidFinish() {
    BossScene::onEnterTransitionDidFinish();
    askForEntry([town = townId_] { Module_Town::_instance()->sendEnter_town(box(town)); });
    Module_Role::_instance()->sendGet_role_list(box(worldNum(key::main_player_id)));
    askServer();
}

void ZVScene_WorldBoss::askServer() {
    server()->sendPlayer_world_boss_buff();
    if (openStage()) return;  // the fight tells how it has ended
    askForPlayers();
    server()->sendGet_world_boss_data();
}

// Touches

void ZVScene_WorldBoss::ZVOnTouch(Object* data, int tag) {
    if (tag == skillTouched) return event_skill();
    if (tag == ingotTouched) return event_ingot();
    if (tag == rebirthTouched) return event_super_reborn();
    BossScene::ZVOnTouch(data, tag);
}

void ZVScene_WorldBoss::event_skill() {
    askSpend("花费200阅历鼓舞战斗并提升攻击力？", "world_boss_skill",
             [] { server()->sendStrengthen_combat(box<unsigned char>(withSkill)); });
}

void ZVScene_WorldBoss::event_ingot() {
    askSpend("花费20元宝鼓舞战斗并提升攻击力？", "world_boss_ingot",
             [] { server()->sendStrengthen_combat(box<unsigned char>(withIngots)); });
}

void ZVScene_WorldBoss::event_clear_cd() {
    askSpend(whileDead([] { return "花费2元宝清除CD？"; }), "world_boss_clear_cd",
             [] { server()->sendClear_death_cd(); });
}

void ZVScene_WorldBoss::event_super_reborn() {
    if (!rebirthsLeft_) {
        server()->sendPlayer_world_boss_buff();
        return;
    }
    if (rebirthsLeft_ == 0) return showHint("次数已用完");
    const auto question = [this] {
        return rebirthsLeft_ ? formatText("花费%d元宝清除CD并立即战斗？", rebirthPrice(*rebirthsLeft_)) : "";
    };
    askSpend(whileDead(question), "world_boss_super_reborn", ifAlive(this, [this] {
                 if (server()->sendSuper_reborn()) rebirthsLeft_.reset();  // the next one costs more
             }));
}

void ZVScene_WorldBoss::event_exit() {
    goHome();
}

void ZVScene_WorldBoss::goHome() {
    closeAllPanels();
    world()->enterTown(worldNum(key::last_city_town_id));
}

// Requests

void ZVScene_WorldBoss::refresh_joined_players(float) {
    Module_Town::_instance()->sendPlayer_count();
}

void ZVScene_WorldBoss::askForRecords() const {
    server()->sendGet_defeat_record_list(box(bossId_));
}

void ZVScene_WorldBoss::askForPlayers() {
    Module_Town::_instance()->sendGet_players();
}

void ZVScene_WorldBoss::sendFight() {
    server()->sendFight_world_boss(box(bossId_));
}

void ZVScene_WorldBoss::sendMove(short fromX, short fromY, short toX, short toY) {
    Module_Town::_instance()->sendMove_to(box(fromX), box(fromY), box(toX), box(toY));
}

Point ZVScene_WorldBoss::placeAfterFight() const {
    return retreat * (Director::getWindowSize().height / designHeight);
}

// The boss

void ZVScene_WorldBoss::async_handle_get_world_boss_data(Dictionary* reply) {
    bossId_ = numOf<unsigned char>(reply, "world_boss_id");
    health_ = numOf(reply, "health");
    maxHealth_ = numOf(reply, "max_health");
    if (health_ <= 1) health_ = int(maxHealth_ * shareShownForNone);

    const Boss boss = itemAt(bosses, bossId_);
    bossIcon_->set_frame("ui_world_boss", boss.icon);
    fitNode(bossIcon_, getFloatConfig("boss_icon_sz"), getFloatConfig("boss_icon_sz"));
    bossName_->setString(formatText("%s%d级", boss.name, numOf(reply, "level")));
    refresh_health();
    showPhase(reply);
    schedule(&ZVScene_WorldBoss::refresh_joined_players, countSeconds);

    const int tag = npcTag(std::clamp(numOf(reply, "monster_id"), 0, highestMonsterId));
    setBoss(tag, boss.name, boss.plist, reply);
    askForRecords();
}

void ZVScene_WorldBoss::async_handle_update_world_boss_position(Dictionary* push) {
    ZVRoleLayer* figures = getRoleLayer();
    if (openStage() || !figures) return;
    figures->moveRole(boss_.lock().get(), {fromServerMap(numOf<float>(push, "pos_x"), numOf<float>(push, "pos_y"))});
}

void ZVScene_WorldBoss::async_handle_hurt_world_boss(Dictionary* push) {
    if (const int health = numOf(push, "health"); health > 1) {
        const int change = clampedInt(double(health) - health_);
        health_ = health;
        set_hurt(change);
    }
    askForRecords();
}

// The player

void ZVScene_WorldBoss::set_death_cd(int seconds) {
    startDeathCountdown(seconds);
    setBarred(seconds > 0);
}

void ZVScene_WorldBoss::async_handle_player_death_cd(Dictionary* push) {
    const int seconds = numOf(push, "cd_seconds");
    if (numOf(push, "player_id") == worldNum(key::main_player_id) && seconds != 0) set_death_cd(seconds);
}

void ZVScene_WorldBoss::async_handle_super_reborn(Dictionary* reply) {
    enum { reborn = 0, closed = 3, defeated = 4 };
    const int result =
        showResult(reply, {{1, "操作失败"}, {2, "未开始"}, {5, "死亡冷却中"}, {6, "元宝不足"}, {7, "次数已用完"}});
    if (result == closed || result == defeated) return announceEnd();
    if (result == reborn) revive();
    server()->sendPlayer_world_boss_buff();
}

void ZVScene_WorldBoss::async_handle_strengthen_combat(Dictionary* reply) {
    constexpr int stronger = 0;
    const int result = numOf(reply, "result");
    ZVButton* button = numOf(reply, "type") == withSkill ? skillButton_ : ingotButton_;
    const Size size = button->getContentSize();
    showVerdict(result,
                {{stronger, "鼓舞成功", true}, {1, "鼓舞失败"}, {6, "元宝不足"}, {8, "阅历不足"}, {9, "达到上限"}},
                size.width + verdictGap, size.height / 2, button);
    if (result == stronger) server()->sendPlayer_world_boss_buff();
}

}  // namespace Zelvan
