#include "features/faction_war/contest/ZV_UIServerWarReport.h"

#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "features/faction_war/contest/Replays.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_Server_war.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Color3 linkColour(100, 201, 253);
constexpr int gameWon = 1;

std::string nameOf(int playerId) {
    const ZV_UIServerWarCup* cup = openCup();
    return cup ? textOf(cup->getPlayer(playerId), "player_nickname") : "";
}
}  // namespace

void ZV_UIServerWarReport::config() {
    ContestWindow::config();
    setConstants({{"bg_y", 99},
                  {"vs_y", 474},
                  {"placeholder_y", 302},
                  {"display_h", 324},
                  {"display_y", 444},
                  {"cell_h", 54},
                  {"cell_win_x", 57},
                  {"cell_view_x", 348},
                  {"button_y", 56}});
}

void ZV_UIServerWarReport::loadUIFace() {
    buildNarrowFrame("澜星赛_战报.png", plainInset);
    score_ = place(ZV_UITextSprite::object(), center, middle(), getFloatConfig("vs_y"), this);
    placeholder_ = place(richText("暂时未获取到数据"), center, middle(), getFloatConfig("placeholder_y"), this);
    placeholder_->setVisible(false);
    list_ = addList(topCenter);
    addOkButton();
    scalePanel(this);
}

void ZV_UIServerWarReport::set_player_id1(int firstId, int secondId, int step) {
    firstId_ = firstId;
    secondId_ = secondId;
    step_ = step;
    names_ = {{firstId, nameOf(firstId)}, {secondId, nameOf(secondId)}};
    askServer();
}

void ZV_UIServerWarReport::askServer() {
    if (firstId_ != 0)
        Module_Server_war::_instance()->sendGet_war_result_list(box(firstId_), box(secondId_), raceStepField(step_));
}

void ZV_UIServerWarReport::handle_race_list(Object* pairing) {
    const std::string own = worldText(key::player_nickname), opponent = textOf(pairing, "player_nickname");
    std::vector<Game> games;
    for (const Entry& game : gamesInOrder(dictOf(pairing, "war_list"))) {
        const bool won = numOf(game.value, "result") == gameWon;
        games.push_back({won ? Game::first : Game::second, won ? own : opponent, numOf(game.value, "war_report_id")});
    }
    showGames(games, own, opponent);
}

void ZV_UIServerWarReport::event_view(int reportId) {
    const ZV_UIServerWarCup* cup = openCup();
    fetchContestReport(this, cup ? cup->getRaceType() : 0, reportId);
}

void ZV_UIServerWarReport::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::get_war_result_list) async_handle_get_war_result_list(reply);
    if (tag == reply::server_war::get_player_war_report) replayContestReport(reply);
}

// Games name their players. An empty list doesn't say whose it is.
bool ZV_UIServerWarReport::areOnShow(const std::vector<Entry>& games) const {
    if (games.empty()) return isAbout("player_id1", firstId_) && isAbout("player_id2", secondId_);
    Object* game = games.front().value;
    return names_.contains(numOf(game, "player_id1")) && names_.contains(numOf(game, "player_id2"));
}

void ZV_UIServerWarReport::async_handle_get_war_result_list(Dictionary* reply) {
    const std::vector<Entry> fights = gamesInOrder(dictOf(reply, "fight_list"));
    if (!areOnShow(fights)) return;
    std::vector<Game> games;
    int firstId = 0, secondId = 0;
    for (const Entry& game : fights) {
        firstId = numOf(game.value, "player_id1");
        secondId = numOf(game.value, "player_id2");
        const int winnerId = numOf(game.value, "win_player_id");
        const Game::Winner winner = winnerId == 0 ? Game::nobody : winnerId == firstId ? Game::first : Game::second;
        games.push_back({winner, names_[winnerId], numOf(game.value, "war_report_id")});
    }
    showGames(games, names_[firstId], names_[secondId]);
    placeholder_->setVisible(games.empty());
}

void ZV_UIServerWarReport::showGames(const std::vector<Game>& games, const std::string& firstName,
                                     const std::string& secondName) {
    RowList rows(list_);
    int number = 0;
    for (const Game& game : games) rows.add(rowOf(game, ++number));
    rows.done(RowList::LastOnTop);

    const int firstWins = int(std::ranges::count(games, Game::first, &Game::winner));
    const int secondWins = int(std::ranges::count(games, Game::second, &Game::winner));
    score_->removeAllText();
    if (firstWins + secondWins > 0)
        score_->addText(formatText("%s  %d:%d  %s", firstName.c_str(), firstWins, secondWins, secondName.c_str()),
                        orange);
    score_->generate();
}

ZVUIBase* ZV_UIServerWarReport::rowOf(const Game& game, int number) {
    ZVUIBase* row = ruledRow();
    const float y = row->getHeight() / 2;
    const bool isDecided = game.winner != Game::nobody;
    const std::string outcome = isDecided ? formatText("【%s】胜", game.winnerName.c_str()) : "等待中...";
    const float x = getFloatConfig("cell_win_x"), linkX = getFloatConfig("cell_view_x");
    Label* text = place(label(formatText("第%d局 %s", number, outcome.c_str())), centerLeft, x, y, row);
    if (!isDecided) return row;
    const ZV_UILink* link =
        place(textLink("〈查看〉", linkColour, [this, id = game.reportId] { event_view(id); }), center, linkX, y, row);
    fitColumn(text, linkX - link->getContentSize().width / 2 - x);
    return row;
}

}  // namespace Zelvan
