/*
 * Takes a battle from the server's reply to the running stage. battleReportOf() finds the report
 * and may answer null, which startBattle() refuses before it opens anything. The stage then gets
 * its background, report and result, and starts last.
 */
#include "battle/Launch.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "engine/nodes/Director.h"
#include "scene/Effects.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

namespace Zelvan {

namespace {
constexpr float inkSeconds = 0.5f, inkScale = 2.38f;
}  // namespace

Dictionary* battleReportOf(Object* reply) {
    Dictionary* results = dictOf(reply, "war_result");
    Dictionary* first = dictOf(results, "0");
    // Without an entry "0" the results may themselves be the report, but only if player_data holds
    // something.
    if (!first) return entriesOf(dictOf(results, "player_data")).empty() ? nullptr : results;
    Dictionary* report = dictOf(first, "mission.class_war_result");
    return report ? report : dictOf(first, "class_war_result");
}

bool startBattle(Dictionary* report, const BattleSetUp& setUp) {
    if (!report || openStage()) return false;
    auto* stage = pushPanel<ZV_FightStage>(panel::fightStage);
    if (!stage) return false;

    stage->setIsReplay(setUp.replay);
    if (setUp.sheet && setUp.frame)
        stage->set_background_single(setUp.sheet, setUp.frame);
    else
        stage->set_background_random();
    // An optional tells a lost battle from an unknown outcome: false is stored, an empty one
    // leaves the property unset.
    if (setUp.won) stage->set(box(*setUp.won), "winner_is_mine");
    stage->set_war_result(report);
    // Called once the stage has its report, and before the fight starts.
    if (setUp.result) setUp.result(stage);
    stage->fight_start();
    return true;
}

Dictionary* waveOf(Dictionary* report, const std::string& left, const std::string& right) {
    return record({{"war_result", report}, {"left", box(left)}, {"right", box(right)}});
}

ZV_FightStage* openStage() {
    return openPanel<ZV_FightStage>(panel::fightStage);
}

void playWarAnimation(int zOrder, std::function<void()> then) {
    const Size window = Director::getWindowSize();
    const Point middle(window.width / 2, window.height / 2);
    // The scale follows the window: twice designHeight gives 2 * 2.38 = 4.76.
    playOnce(currentScene(), "enter_war_effect.plist", middle,
             {.scale = window.height / designHeight * inkScale, .zOrder = zOrder, .seconds = inkSeconds},
             std::move(then));
}

}  // namespace Zelvan
