#include "battle/BattlePanels.h"

#include "UI/Registry.h"
#include "battle/ZV_UIInteractive.h"
#include "battle/results/ResultPanels.h"
#include "battle/results/ZV_UIAwardBox.h"
#include "battle/stage/ZV_FightStage.h"

namespace Zelvan {

namespace {
class BattlesForScenes final : public SceneBattles {
    void effect_battle_beg() override { ZV_FightStage::effect_battle_beg(); }
    void effect_battle_end() override { ZV_FightStage::effect_battle_end(); }
    void effect_ink_marks(std::function<void()> then) override { ZV_FightStage::effect_ink_marks(std::move(then)); }
    bool play_war(const std::string& file) override { return ZV_UIInteractive::_instance()->play_war(file); }
    Node* makeAwardBox() override { return ZV_UIAwardBox::object(); }
};
}  // namespace

void registerBattlePanels() {
    static BattlesForScenes battles;
    SceneBattles::provide(&battles);
    registerPanel<ZV_FightStage>(panel::fightStage);
    registerResultPanels();
}

}  // namespace Zelvan
