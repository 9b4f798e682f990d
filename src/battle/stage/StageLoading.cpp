// Before each report: the worker fetches its files, then the stage builds what will be played.
#include "UI/Build.h"
#include "battle/Launch.h"
#include "battle/actors/Stunts.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/rules/ZV_FightConfig.h"
#include "battle/stage/BattleFiles.h"
#include "battle/stage/Pearls.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/Openers.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr float noticeSeconds = 0.7f;
constexpr int noticeTimer = 1;

BattleFiles::Actor filesOf(const ZV_FightRole& role) {
    std::string index = "actors_" + role.getRoleSign();
    if (role.getHasAppearance()) index += formatText("_T%d", role.getRoleAppearance());
    return {index, role.getPlistName()};
}

void addSufferedStunts(std::set<int>& stunts, Dictionary* fightOrDefence) {
    for (const int id : idsOf(fightOrDefence, "be_stunt", "be_stunt"))
        stunts.insert({id, ZV_FightConfig::defense_stunt_by_be_stunt(id)});
}

std::set<int> stuntsOf(const BattleCourse& course) {
    std::set<int> stunts;
    for (const auto& fight : course.fights()) {
        const int id = numOf<short>(fight.get(), "stunt");
        stunts.insert({id, ZV_FightConfig::attack_buff_by_stunt(id)});
        addSufferedStunts(stunts, fight.get());
        for (const auto& defence : recordsOf(fight.get(), "be_fight_list")) addSufferedStunts(stunts, defence.get());
    }
    stunts.erase(0);
    return stunts;
}

void sync_action_texture(const BattleField& field) {
    ZVRoleHelper* helper = ZVRoleHelper::_instance();
    for (const auto& [id, role] : field.getPlayers()) {
        const std::string& file = role->getPlistName();
        for (const char* action : BattleFiles::actions)
            helper->getActionByCfg(helper->loadPlist(file), action, ZVRoleHelper::cacheKeyOf(file, action), true);
        role->reset();
    }
}

void keepPowerNames(ZV_FightStage* stage, const char* property, const Dictionary* powers) {
    if (!powers) return;
    Dictionary* names = Dictionary::create();
    for (const std::string& id : powers->keys())
        if (const std::string name = shownNameOf(dictOf(powers->get(id))); !name.empty())
            names->set(record({{"origin_name", box(name)}}), id);
    stage->set(names, property);
}

void sync_stunt_texture(ZV_FightStage* stage, const std::set<int>& stunts) {
    for (const int id : stunts) {
        Dictionary* effects = ZV_FightRole::load_stunt_config(id);
        if (!effects) continue;
        for (const char* part : {"attack", "target", "dot"}) ZVRoleHelper::_instance()->getEffectByCfg(effects, part);
        const std::string name = shownNameOf(dictOf(stage->get("stunt_map"), std::to_string(id)));
        if (!name.empty()) pictureFrame("绝技名称_" + name);
    }
    if (!stage->get("naturalName")) keepPowerNames(stage, "naturalName", ZV_FightConfig::mapExclusiveSupernatural());
    if (!stage->get("naturalName2")) keepPowerNames(stage, "naturalName2", ZV_FightConfig::mapRoleSuperNatural());
}
}  // namespace

void ZV_FightStage::fight_start() {
    isPlaying_ = isLoading_ = true;
    set_show_skip(isReplay_ || worldBool(key::is_tester));
    const auto tell = [this] {
        if (isLoading_) showLoadingNotice();
    };
    after(this, noticeSeconds, tell, noticeTimer);
    async_action();
}

void ZV_FightStage::async_action() {
    BattleFiles files;
    for (const auto& [id, role] : field_->getPlayers()) files.actors.push_back(filesOf(*role));
    if (showsStunts_) files.stunts = stuntsOf(course_);

    *loadCancelled_ = true;  // an earlier one
    const auto cancelled = loadCancelled_ = std::make_shared<std::atomic<bool>>(false);
    const auto fetch = [files, cancelled] { files.fetch(*cancelled); };
    runOnWorker(this, fetch, [this, cancelled, stunts = files.stunts] {
        if (*cancelled || openStage() != this) return;
        sync_action_texture(*field_);
        if (showsStunts_) sync_stunt_texture(this, stunts);
        if (showsStunts_ && course_.hasPearls()) load_pearl();
        real_start_fight();
    });
}

void ZV_FightStage::real_start_fight() {
    hideLoadingNotice();
    isLoading_ = false;

    for (const auto& [id, role] : field_->getPlayers()) {
        role->showNameArea(showsNames_);
        if (role->getIsTibu())
            field_->push_player_to_back(role.get());
        else
            push_player_to_front(role.get());
    }
    play_next_fight();
}

}  // namespace Zelvan
