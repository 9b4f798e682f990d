#include "game/contest/StandingsWindow.h"

#include "UI/lists/RowList.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "game/contest/RaceRecords.h"

namespace Zelvan {

namespace {
enum Fate { stillIn, qualified, eliminated };
constexpr int gameWon = 1;
constexpr Color3 remarkColour(210, 169, 117);
}  // namespace

void StandingsWindow::config() {
    ContestWindow::config();
    setConstants({{"bg_y", 99},
                  {"index_x", 50},
                  {"index_y", 474},
                  {"attack_x", 210},
                  {"attack_y", 474},
                  {"score_x", 287},
                  {"score_y", 474},
                  {"report_x", 366},
                  {"report_y", 474},
                  {"display_h", 270},
                  {"display_y", 181},
                  {"cell_h", 54},
                  {"desc_y", 145},
                  {"button_y", 56}});
}

void StandingsWindow::loadUIFace() {
    buildNarrowFrame("澜星赛_我的战绩表.png", insetWithFoot);
    addHeading("场次", centerLeft, "index_x", "index_y");
    addHeading("对手", center, "attack_x", "attack_y");
    addHeading("比分", center, "score_x", "score_y");
    addHeading("查看战报", center, "report_x", "report_y");
    list_ = addList(bottomCenter);
    status_ = place(ZV_UITextSprite::object(), center, middle(), getFloatConfig("desc_y"), this);
    status_->setAlignment(ZV_UITextSprite::centre);
    addOkButton();
}

void StandingsWindow::ZVOnTouch(Object* data, int tag) {
    if (tag == gameTouched) return event_eliminate_report(numOf(data));
    ContestWindow::ZVOnTouch(data, tag);
}

void StandingsWindow::showKnockout(Dictionary* reply, const Knockout& knockout) {
    showKnockoutStatus(reply, knockout);
    std::vector<Row> rows;
    for (const Entry& game : gamesInOrder(dictOf(reply, "war_list"))) {
        const bool won = numOf(game.value, "result") == gameWon;
        rows.push_back({formatText("第%d场", int(rows.size()) + 1), textOf(game.value, "player_nickname"), won, !won,
                        gameTouched, box(numOf(game.value, "war_report_id"))});
    }
    showRows(rows);
}

void StandingsWindow::showKnockoutStatus(Dictionary* reply, const Knockout& knockout) {
    status_->setFontSize(smallPrint);
    const int fate = numOf(reply, "player_status");
    if (fate == qualified) return showStatus(formatText("您已晋级%d强", knockout.survivors), green);
    if (fate == eliminated) return showStatus("您已被淘汰\n", red);
    if (fate != stillIn) return;
    status_->removeAllText();
    status_->addText(formatText("当前%s进行第%d轮，剩余%d人\n", knockout.name.c_str(), numOf(reply, "war_round"),
                                numOf(reply, "player_number")),
                     green);
    status_->addText(formatText("淘汰赛负%d场出局，每轮间隔10分钟", knockout.lives), remarkColour);
    status_->generate();
}

void StandingsWindow::showStatus(const std::string& text, const Color3& colour) {
    status_->removeAllText();
    if (!text.empty()) status_->addText(text, colour);
    status_->generate();
}

void StandingsWindow::showRows(const std::vector<Row>& rows) {
    RowList list(list_);
    for (const Row& row : rows) list.add(faceOf(row));
    list.done(RowList::LastOnTop);
}

ZVUIBase* StandingsWindow::faceOf(const Row& row) {
    ZVUIBase* face = ruledRow();
    const float y = face->getHeight() / 2;
    const bool lost = row.wins < row.losses;
    const float titleX = getFloatConfig("index_x"), nameX = getFloatConfig("attack_x"),
                scoreX = getFloatConfig("score_x");
    const Label* title = place(label(row.title), centerLeft, titleX, y, face);
    Label* name = place(label(row.opponent), center, nameX, y, face);
    const Label* score =
        place(label(formatText("%d:%d", row.wins, row.losses), 21, lost ? red : white), center, scoreX, y, face);
    fitColumn(name, 2 * std::min(nameX - titleX - title->getContentSize().width,
                                 scoreX - score->getContentSize().width / 2 - nameX));
    const char* badge = lost ? "导航_大乱斗图标_败.png" : "导航_大乱斗图标_胜.png";
    place(pictureButton("ui_chaos_pk", badge, this, row.tag, row.data), center, getFloatConfig("report_x"), y, face);
    return face;
}

}  // namespace Zelvan
