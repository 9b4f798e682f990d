// Fight after fight and report after report, until the result is shown.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "battle/Launch.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/stage/Pearls.h"
#include "battle/stage/ZV_FightStage.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Values.h"
#include "game/ZVCommonFunctions.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float firstWait = 1.4f, nextWait = 0.3f;
}  // namespace

void ZV_FightStage::play_next_fight() {
    do {
        fight_->end();
        if (!isPlaying_ || isPreload() || course_.isOver()) return fight_stop();
        const bool entersBout = course_.advance();
        fight_->parse_fight_data(course_.fight());
        delays_.revive = 0;
        if (entersBout) {
            statusStrip_->notify_bout_elapse(course_.bout());
            pearlsPending_ = true;
        }
    } while (!beginFight());
}

// False for a fight of which there is nothing to see.
bool ZV_FightStage::beginFight() {
    ZV_FightRole* attacker = fight_->getCurrentAttack()->getAttacker();
    const bool isAttack =
        attacker && ZV_FightConfig::need_fight(fight_->getCurrentAttack(), fight_->getCurrentDefense());
    const bool hasPearls = (attacker || pearlsPending_) && !course_.pearls().empty();
    fight_->begin(attacker && (isAttack || hasPearls));
    if (!isAttack && !hasPearls) {
        delays_.substitute = 0;
        return fight_->fellTheDead();
    }
    if (!isAttack) {
        attack_pearl();
        return true;
    }
    const bool isEntering = attacker->getIsTibu() && attacker->getInStage() && delays_.substitute > 0;
    if (!attacker->isVisible() && !isEntering) push_player_to_front(attacker);

    const Delays delays = std::exchange(delays_, {});
    fight_->attackAfter(speed_ * ((course_.isAtStart() ? firstWait : nextWait) + delays.revive + delays.substitute +
                                  delays.reborn + delays.shockWave));
    return true;
}

void ZV_FightStage::attack_pearl() {
    if (!fight_->holdForPearls()) return;
    if (std::exchange(pearlsPending_, false))
        splot_pearl_effect(0);
    else
        fight_->goOnAfterPearls();
}

void ZV_FightStage::splot_pearl_effect(int index) {
    const Ref<Dictionary> pearl = itemAt(course_.pearls(), index);
    if (!pearl) return fight_->goOnAfterPearls();

    fight_->getCurrentAttack()->parse_pearl_super_natural(pearl.get());
    fight_->later(showPearl(this, pearl.get()), [this, pearl, index] {
        fight_->later(pearl_effect(this, pearl.get()), [this, index] { splot_pearl_effect(index + 1); });
    });
}

// The end of a report

void ZV_FightStage::event_skip() {
    if (isLoading_ || !isPlaying_) return;
    for (const auto& [id, role] : field_->getPlayers()) role->stop();
    fight_->end();
    while (!course_.isOver()) {  // who would strike yet takes his place back from his soul
        course_.advance();
        if (ZV_FightRole* attacker = field_->playerById(numOf(course_.fight(), "attack_role_id")))
            field_->takePlace(attacker);
    }
    field_->showOutcome(course_.finalHealths());
    fight_stop();
}

void ZV_FightStage::fight_stop() {
    stopAllActions();
    fight_stop(true);
}

void ZV_FightStage::fight_stop(bool showResult) {
    isPlaying_ = false;
    fight_->end();
    delays_ = {};
    closePanel(panel::tipFightRole);
    closePanel(panel::tipRedDrug);
    ZVCommonFunctions::clean_all_cache();

    if (openStage() != this) return;  // the player has left it, and it plays its last frame
    if (set_next_war_result())
        fight_start();
    else if (showResult)
        show_fight_result();
}

void ZV_FightStage::fight_replay() {
    waveIndex_ = -1;
    set_next_war_result();
    fight_start();
}

}  // namespace Zelvan
