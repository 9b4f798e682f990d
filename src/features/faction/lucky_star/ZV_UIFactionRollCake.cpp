#include "features/faction/lucky_star/ZV_UIFactionRollCake.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "UI/panels/FullScreen.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/text/Label.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCakeAward.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCakeResult.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "protocol/Module_Faction.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionrollcake";
constexpr int exitTouched = 20;
enum RollResult { awarding = 13, scored = 30, noThrowsLeft = 70 };
enum ScoreRun { todayRun = 1, weekRun = 3, factionRun = 5, throwsRun = 7 };
constexpr int aboveBowl = 1, aboveRanking = 2;
constexpr float sideWidth = 225;  // of what stands left and right of the bowl
constexpr float scoresWidth = 200, linkSize = 23.1f, rowIndent = 10;
constexpr Color3 ink(0, 0, 0), hintColour(186, 144, 42), ownColour(255, 150, 0);

bool sort_faction_member_score(Object* a, Object* b) {
    return numOf(a, "score") > numOf(b, "score");
}
}  // namespace

// All y but "shake_y" count from the top, the exit's and the ranking's x from the right.
void ZV_UIFactionRollCake::config() {
    ZVWindows::config();
    setConstants({{"title_x", 12}, {"title_y", 15}, {"exit_y", 10}, {"shake_y", 47}});
    setConstants({{"desc_x", 12}, {"desc_y", 74}, {"desc_s", 8}, {"view_personal_y", 223}, {"view_faction_y", 271}});
    setConstants({{"rank_x", 113}, {"rank_bg_y", 92}, {"rank_title_y", 95}});
    setConstants({{"scroll_y", 128}, {"scroll_w", 184}, {"scroll_h", 429}, {"cell_w", 165}, {"cell_h", 27}});
}

void ZV_UIFactionRollCake::loadUIFace() {
    const Size face = getVirtualContentSize();
    setContentSize(face);
    ZVUIBase* table = picture("ui_rollcake_bg", "吉星高照_背景.png");
    fitNode(place(table, center, face.width / 2, face.height / 2, this, layer::background), face.width, face.height);
    place(picture(sheet, "帮派吉星高照_标题.png"), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this);
    place(leaveButton(this, exitTouched), topRight, face.width, face.height - getFloatConfig("exit_y"), this);
    place(label("点击屏幕让骰子滚动", 21, hintColour), bottomCenter, face.width / 2, getFloatConfig("shake_y"), this);
    addScores();
    addRanking();
    addBowl();

    Module_Faction::_instance()->sendFaction_roll_cake_info();
    scalePanel(this);
}

void ZV_UIFactionRollCake::addScores() {
    const float top = getContentSize().height;
    scores_ = place(ZV_UITextSprite::object(), topLeft, getFloatConfig("desc_x"), top - getFloatConfig("desc_y"), this);
    scores_->setLineSpacing(getFloatConfig("desc_s"));
    scores_->setFixedWidth(scoresWidth);
    for (const char* name : {"今日积分 ", "\n本周最高 ", "\n帮派总分 ", "\n投掷次数 "}) {
        scores_->addText(name, ink);
        scores_->addText("", ink);
    }
    scores_->generate();

    ZV_UILink* personal = textLink(
        "〈查看个人奖励〉", ink, [this] { event_view_personal(); }, linkSize);
    ZV_UILink* faction = textLink(
        "〈查看帮派奖励〉", ink, [this] { event_view_faction(); }, linkSize);
    place(personal, topLeft, 0, top - getFloatConfig("view_personal_y"), this);
    place(faction, topLeft, 0, top - getFloatConfig("view_faction_y"), this);
}

void ZV_UIFactionRollCake::addRanking() {
    const float x = getContentSize().width - getFloatConfig("rank_x"), top = getContentSize().height;
    place(picture(sheet, "帮派吉星高照_排名背景.png"), topCenter, x, top - getFloatConfig("rank_bg_y"), this);
    place(label("最高当日积分排行", 21, ink), topCenter, x, top - getFloatConfig("rank_title_y"), this);
    ranking_ = place(rowScroll({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")}), topCenter, x,
                     top - getFloatConfig("scroll_y"), this, aboveBowl);
}

void ZV_UIFactionRollCake::addBowl() {
    bowl_ = placeInMiddle(ZV_UIRollCakeDiceArea::object(), this);
    bowl_->set_init_pos();
    bowl_->setBlockRoll(weakCall(this, &ZV_UIFactionRollCake::block_send_roll_cake));
    bowl_->set_final_state(recordOfFaces(allLucky));
    bowl_->animate_start();

    // On a narrow screen the links and the ranking stand over the bowl, and a touch on them is no throw.
    const Size face = getContentSize();
    const Rect reach = bowl_->getTouchArea();
    const float width = std::min(reach.size.width, face.width - 2 * sideWidth);
    bowl_->setTouchArea({(face.width - width) / 2, reach.minY(), width, reach.size.height});
}

// Touches

void ZV_UIFactionRollCake::ZVOnTouch(Object*, int tag) {
    if (tag == exitTouched) closeAllPanels();
}

ZV_UIFactionRollCakeAward* ZV_UIFactionRollCake::openRules() {
    if (!bowl_->getIsRolling()) bowl_->animate_stop();  // a throw goes on to its end
    if (!findPanel(panel::factionRollCakeAward)) pushPanel(panel::factionRollCakeAward);
    return openPanel<ZV_UIFactionRollCakeAward>(panel::factionRollCakeAward);
}

void ZV_UIFactionRollCake::event_view_personal() {
    if (auto* rules = openRules()) rules->use_personal_award();
}

void ZV_UIFactionRollCake::event_view_faction() {
    if (auto* rules = openRules()) rules->use_faction_award();
}

void ZV_UIFactionRollCake::block_send_roll_cake() {
    Module_Faction::_instance()->sendRoll_cake();
}

void ZV_UIFactionRollCake::reload() {
    bowl_->animate_start();  // the answer to a throw may have been lost
    Module_Faction::_instance()->sendFaction_roll_cake_info();
}

// Replies

void ZV_UIFactionRollCake::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction::faction_roll_cake_remain_times) async_handle_faction_roll_cake_remain_times(reply);
    if (tag == reply::faction::faction_roll_cake_info) async_handle_faction_roll_cake_info(reply);
    if (tag == reply::faction::roll_cake) async_handle_roll_cake(reply);
}

void ZV_UIFactionRollCake::async_handle_faction_roll_cake_remain_times(Dictionary* reply) {
    scores_->setText(textOf(reply, "remain_times"), throwsRun);
    scores_->generate();
}

void ZV_UIFactionRollCake::async_handle_faction_roll_cake_info(Dictionary* reply) {
    scores_->setText(textOf(reply, "today_best_score"), todayRun);
    scores_->setText(textOf(reply, "week_best_score"), weekRun);
    scores_->setText(textOf(reply, "faction_score"), factionRun);
    async_handle_faction_roll_cake_remain_times(reply);

    RowList rows(ranking_);
    int rank = 0;
    for (const Entry& member : sortedEntries(dictOf(reply, "faction_member_score"), sort_faction_member_score))
        rows.add(rowOf(++rank, member.value));
    rows.done();
}

ZVUIBase* ZV_UIFactionRollCake::rowOf(int rank, Object* member) const {
    const Size size(getFloatConfig("cell_w"), getFloatConfig("cell_h"));
    const Color3 colour = numOf(member, "player_id") == worldNum(key::main_player_id) ? ownColour : ink;
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize(size);
    row->setX(rowIndent);
    const std::string name = formatText("%d.%s", rank, textOf(member, "nickname").c_str());
    Label* score = place(label(textOf(member, "score"), 21, colour), centerRight, size.width, size.height / 2, row);
    fitColumn(place(label(name, 21, colour), centerLeft, 0, size.height / 2, row),
              size.width - score->getContentSize().width);
    return row;
}

void ZV_UIFactionRollCake::async_handle_roll_cake(Dictionary* reply) {
    const int result = showResult(reply, {{noThrowsLeft, "今日次数已用完"}, {awarding, "正在奖励吉星高照"}});
    if (result != scored) return bowl_->animate_start();
    if (!isRunning()) return showHint(ZV_UIFactionRollCakeResult::scoreText(reply), successIcon);
    placeInMiddle(ZV_UIFactionRollCakeResult::object(), this, aboveRanking)->set_final_state(reply, bowl_);
    Module_Faction::_instance()->sendFaction_roll_cake_info();
}

}  // namespace Zelvan
