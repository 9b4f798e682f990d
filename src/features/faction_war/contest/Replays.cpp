#include "features/faction_war/contest/Replays.h"

#include "UI/Hints.h"
#include "battle/Launch.h"
#include "game/RaceSteps.h"
#include "network/WarReport.h"

namespace Zelvan {

namespace {
constexpr char noReportHint[] = "未获取到战报";
}

void fetchContestReport(Object* window, int raceType, int reportId) {
    constexpr int contestModule = 36, reportAction = 6;
    const std::string url = warReportUrl(raceType == RaceSteps::crossServer ? "wwr" : "wr", reportId);
    if (fetchWarReport(window, url, contestModule, reportAction) == Fetched::Empty) showHint(noReportHint);
}

void replayContestReport(Dictionary* reply) {
    Dictionary* report = battleReportOf(reply);
    if (!report) return showHint(noReportHint);
    startBattle(report, {.replay = true, .result = &ZV_FightStage::set_result_server_war});
}

}  // namespace Zelvan
