// What kind of battle it was and what it has won: kept in the stage's properties, shown when the last report is over.
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "battle/Launch.h"
#include "battle/ZV_BattleDelegate.h"
#include "battle/report/Amounts.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

namespace Zelvan {

namespace {
enum BossAward { bossCoins = 0, bossExperience = 1, bossFame = 2, bossDamage = 10 };

int totalOf(Dictionary* awards, BossAward type) {
    long long total = 0;
    for (const Entry& award : entriesOf(awards))
        if (numOf(award.value, "type") == type) total += numOf(award.value, "value");
    return withinInt(total);
}

// Upon the opener may lie what the player has opened while the report was on its way.
void tellOpener() {
    noteBattleOver();
    ZVUIController* panels = openController();
    if (auto* opener = panels ? panels->uppermost<ZV_BattleDelegate>() : nullptr) opener->exitFight();
    for (const ZVSceneType kind : {sceneInstanceDungeon, sceneWorldBoss, sceneFairyLandBoss})
        if (ZVScene* scene = sceneByKind(kind)) return scene->exitFightScene();
}
}  // namespace

ZV_FightStage::Result ZV_FightStage::result() const {
    return Result(numOf(get("result_type")));
}

void ZV_FightStage::setResult(Result result, std::initializer_list<std::pair<const char*, int>> values) {
    set(box(int(result)), "result_type");
    for (const auto& [name, value] : values) set(box(value), name);
}

void ZV_FightStage::set_result_war_preload() {
    setResult(Result::preload);
    setVisible(false);
}

void ZV_FightStage::set_result_war_replay() {
    setResult(Result::replay);
}

void ZV_FightStage::set_result_tower(int fame, int coin) {
    setResult(Result::tower, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_supersport(int fame, int coin) {
    setResult(Result::arena, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_chaos_pk(int fame, int coin) {
    setResult(Result::melee, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_take_bible(int fame, int coin) {
    setResult(Result::escort, {{"result_fame", fame}, {"result_coin", coin}});
}

void ZV_FightStage::set_result_dujie(int roleId, int health, int state, int stateLevel) {
    setResult(Result::tribulation, {{"result_role_id", roleId},
                                    {"result_health", health},
                                    {"result_state", state},
                                    {"result_state_level", stateLevel}});
}

void ZV_FightStage::set_result_peach(int exp) {
    setResult(Result::peach, {{"result_exp", exp}});
}

void ZV_FightStage::set_result_server_war() {
    setResult(Result::serverWar);
}

void ZV_FightStage::set_result_server_faction_war() {
    setResult(Result::serverFactionWar);
}

void ZV_FightStage::set_result_world_faction_war() {
    setResult(Result::worldFactionWar);
}

void ZV_FightStage::set_result_zodiac(int goldOilId) {
    setResult(Result::zodiac, {{"result_gold_oil_id", goldOilId}});
}

void ZV_FightStage::set_result_world_boss(Dictionary* awards) {
    setResult(Result::worldBoss, {{"result_coin", totalOf(awards, bossCoins)},
                                  {"result_exp", totalOf(awards, bossExperience)},
                                  {"result_fame", totalOf(awards, bossFame)},
                                  {"result_hurt", totalOf(awards, bossDamage)}});
}

void ZV_FightStage::set_result_interactive() {
    setResult(Result::recorded);
}

void ZV_FightStage::set_result_nine_regions(int fame, int coin, int lingqi, int region, int level) {
    setResult(Result::nineRegions, {{"result_fame", fame},
                                    {"result_coin", coin},
                                    {"result_lingqi", lingqi},
                                    {"result_region", region},
                                    {"result_level", level}});
}

void ZV_FightStage::set_result_nine_regions(int fame, int coin, int stone) {
    setResult(Result::nineRegions, {{"result_fame", fame}, {"result_coin", coin}, {"result_stone", stone}});
}

void ZV_FightStage::set_result_mission(Dictionary* experience, Dictionary* items) {
    setResult(Result::mission);
    set(experience ? experience : Dictionary::create(), "result_award_experience");
    set(items ? items : Dictionary::create(), "result_success_award_item");
}

// Leaving

void ZV_FightStage::close_stage() {
    if (openStage() != this) return;
    const Ref<ZV_FightStage> self(this);
    if (result() == Result::replay && worldNum(key::town_id) == 0) return;
    if (result() == Result::replay || result() == Result::tribulation) return openController()->closeInSceneEmpty();

    closePanel(panel::fightStage);
    if (result() != Result::recorded) tellOpener();
}

// Around a battle

void ZV_FightStage::effect_ink_marks(std::function<void()> then) {
    playWarAnimation(std::numeric_limits<int>::max(), std::move(then));
}

void ZV_FightStage::effect_battle_beg() {
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene->stopMusic();
    scene->playMusic("普通战斗音乐.mp3");
}

void ZV_FightStage::effect_battle_end() {
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene->stopMusic();
    scene->playMusic(nullptr);
}

}  // namespace Zelvan
