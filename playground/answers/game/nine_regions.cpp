// The nine regions: "nine_level" counts the levels passed in "nine_region". A finished realm offers its hidden level.
#include "playground/answers/shared/Battles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { agreed = 0, notReached = 3, fought = 5, foughtBefore = 6, hiddenFought = 7, notOffered = 8 };
constexpr int levels = 10, fame = 150, coins = 20000, spirit = 30;

const Remembers remembered[] = {{"nine_region", 1, 4}, {"nine_level", 0, 5}, {"nine_hidden", 0, 3}};

// 0 for the level that is next, less for one that is passed.
int levelsAhead(Call& call) {
    return (call.num("challenge_region") - call.num("nine_region")) * levels + call.num("challenge_level") -
           call.num("nine_level") - 1;
}

// Until one is lost. True when none was.
bool fightWaves(Call& call, json& list, const char* reportName) {
    const std::vector<Monster> waves[] = {{{"YeLang", "巡界灵兽"}, {"JieLing", "界灵"}}, {{"ZhaiZhu", "守界神将"}}};
    for (const auto& monsters : waves) {
        const json report = fight(call, monstersFor(call, 1, monsters));
        list.push_back({{reportName, json::array({report})}});
        if (!isWon(report)) return false;
    }
    return true;
}

void tellProgress(Call& call) {
    call.reply({{"current_region", call["nine_region"]},
                {"current_level", call["nine_level"]},
                {"hidden_level_id", call["nine_hidden"]}});
}

void agree(Call& call) {
    call.reply({{"challenge_result", levelsAhead(call) > 0 ? notReached : agreed}});
}

void fightLevel(Call& call) {
    if (levelsAhead(call) != 0) return call.reply({{"status", levelsAhead(call) > 0 ? notReached : foughtBefore}});
    json list = json::array();
    if (!fightWaves(call, list, "war_result")) return call.reply({{"status", fought}, {"challenge_list", list}});
    call["nine_region"] = call.num("challenge_region");
    call["nine_level"] = call.num("challenge_level");
    if (call.num("nine_level") == levels) call["nine_hidden"] = call.num("nine_region");
    call.add("fame", fame);
    call.add("coins", coins);
    call.reply({{"status", fought},
                {"challenge_list", list},
                {"winner_id", call["id"]},
                {"award_fame", fame},
                {"award_coin", coins},
                {"award_lingqi", spirit}});
}

void fightHidden(Call& call) {
    if (call.num("nine_hidden") == 0 || call.num("level_id") != call.num("nine_hidden")) return call.result(notOffered);
    json list = json::array();
    const bool hasWon = fightWaves(call, list, "war_report");
    if (hasWon) call["nine_hidden"] = 0;
    call.add("fame", hasWon ? fame : 0);
    call.reply({{"result", hiddenFought}, {"challenge_list", list}, {"award_fame", hasWon ? fame : 0}});
}

const Answers answers = {{"nine_regions.open_panel", tellProgress},
                         {"nine_regions.start_challenge", agree},
                         {"nine_regions.fight_region", fightLevel},
                         {"nine_regions.challenge_hidden_level", fightHidden}};
}  // namespace
