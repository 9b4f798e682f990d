#include "battle/tournament/MatchStage.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Lists.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "battle/Launch.h"
#include "battle/actors/ZV_FightRole.h"
#include "core/Callbacks.h"
#include "engine/text/Label.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionwar_stage";
constexpr int exitTouched = 32, skipTouched = 33;
constexpr float textWidth = 500, besideLog = 6;
constexpr int runsPerLine = 4, logLines = 5;
constexpr Color3 rightFaction(230, 0, 18), counter(243, 152, 0), linkColour(246, 226, 8), leftFighter(253, 198, 137);

const char* linkText(bool showsLists) {
    return showsLists ? "〈点击隐藏对战列表〉" : "〈点击展开对战列表〉";
}

ZV_UITextSprite* centredText() {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setAlignment(ZV_UITextSprite::centre);
    text->setLayoutWidth(textWidth);
    return text;
}

// The actors are drawn small, but their names are not: a long one would run into his neighbour's.
void fitName(ZV_FightRole* actor) {
    constexpr float room = 104, smallest = 17, lettersThatFit = 3.3f;
    const float letters = label(actor->getNickName(), smallest)->getContentSize().width / smallest;
    if (letters > lettersThatFit) actor->setNickNameSize(std::max(room / letters, smallest));
}
}  // namespace

MatchStage::MatchStage(const Words& words) : words_(words) {
    skipAllowed_ = false;
}

// A side's x counts from its own edge of the screen, its y from the top.
void MatchStage::config() {
    ZV_FightStage::config();
    setConstants({{"faction_name_x", 20},
                  {"faction_name_y", 56},
                  {"faction_name_end", 0},
                  {"faction_info_bg_x", 79},
                  {"faction_info_bg_y", 92},
                  {"faction_player_current_x", 79},
                  {"faction_player_current_y", 191},
                  {"scroll_ready_x", 79},
                  {"scroll_ready_y", 226},
                  {"scroll_ready_w", 190},
                  {"scroll_ready_h", 363},
                  {"link_expand_y", 148},
                  {"exit_cur_x", 175},
                  {"exit_cur_y", 12},
                  {"exit_x", 20},
                  {"exit_y", 18},
                  {"report_y", 25}});
}

void MatchStage::loadUIFace() {
    ZV_FightStage::loadUIFace();
    const Size face = getContentSize();
    leftView_ = addSide(true);
    rightView_ = addSide(false);
    link_ = textLink(
        linkText(showsLists_), linkColour, [this] { event_link(); }, 24.15f);
    place(link_, centerLeft, 1, face.height - getFloatConfig("link_expand_y"), this);
    log_ = place(centredText(), bottomCenter, face.width / 2, getFloatConfig("report_y"), this);
    ZVButton* skip = place(pictureButton(sheet, "帮派战战场_跳过战斗.png", this, skipTouched), bottomRight,
                           face.width - getFloatConfig("exit_cur_x"), getFloatConfig("exit_cur_y"), this);
    logLimit_ = skip->getX() - skip->getWidth() - besideLog;
    place(pictureButton(sheet, "帮派战战场_退出战场.png", this, exitTouched), bottomRight,
          face.width - getFloatConfig("exit_x"), getFloatConfig("exit_y"), this);

    if (ZVScene* scene = currentScene()) scene->show_black_bar(false, true);
    set_background_single(sheet, "帮派战战场_背景.png");
    set_show_stunt(false);
    set_show_pet(false);  // the factions' names stand in their place
    set_fight_speed(0.4f);
    set_stage_scale(0.6f);
}

MatchStage::SideView MatchStage::addSide(bool left) {
    const Size face = getContentSize();
    const auto x = [&](const char* name) { return left ? getFloatConfig(name) : face.width - getFloatConfig(name); };
    const auto y = [&](const char* name) { return face.height - getFloatConfig(name); };

    SideView side{};
    side.name = place(label("", 35.7f, left ? white : rightFaction), left ? bottomLeft : bottomRight,
                      x("faction_name_x"), y("faction_name_y"), this);
    ZVUIBase* shade = place(picture(sheet, "帮派战战场_帮派信息阴影.png"), center, x("faction_info_bg_x"),
                            y("faction_info_bg_y"), this);
    side.counters = placeInMiddle(centredText(), shade);
    side.current = place(centredText(), topCenter, x("faction_player_current_x"), y("faction_player_current_y"), this);
    side.waiting = place(rowScroll({getFloatConfig("scroll_ready_w"), getFloatConfig("scroll_ready_h")}), topCenter,
                         x("scroll_ready_x"), y("scroll_ready_y"), this);
    return side;
}

// Touches

void MatchStage::ZVOnTouch(Object*, int tag) {
    if (tag == exitTouched) event_exit();
    if (tag == skipTouched) event_exit_cur();
}

void MatchStage::event_exit() {
    if (getIsLoading()) return;
    reports_.clear();
    if (phase_ != Phase::fighting) return fight_stop();
    isPlaying_ = true;  // also a fight that is about to end has actors to halt
    event_skip();
}

void MatchStage::event_exit_cur() {
    if (!getIsLoading()) isPlaying_ = false;
}

void MatchStage::event_link() {
    showsLists_ = !showsLists_;
    for (const bool left : {true, false}) {
        view(left).current->setVisible(showsLists_);
        view(left).waiting->setVisible(showsLists_);
    }
    link_->setText(linkText(showsLists_), 0);
    link_->generate();
}

// The reports

void MatchStage::playReports(std::vector<int> ids) {
    if (phase_ != Phase::unlisted) return;
    std::ranges::sort(ids);
    reports_.assign(ids.begin(), ids.end());
    play_next_report();
}

// After a download that has failed nothing follows: the player leaves by the exit.
void MatchStage::play_next_report() {
    if (phase_ == Phase::over || openStage() != this) return;
    if (reports_.empty()) {
        phase_ = Phase::over;
        return show_result_dialog();
    }
    const Ref<MatchStage> self(this);
    report_ = reports_.front();
    reports_.pop_front();
    phase_ = Phase::fetching;
    const Fetched fetched = download(*report_);
    if (phase_ == Phase::fetching) phase_ = Phase::between;
    if (fetched != Fetched::Empty) return;
    showHint(words_.noReport);
    runOnMain(this, [this] { play_next_report(); });  // a frame between two downloads
}

void MatchStage::fight_start() {
    phase_ = Phase::fighting;
    for (const auto& [id, actor] : field().getPlayers()) fitName(actor.get());
    ZV_FightStage::fight_start();
}

void MatchStage::fight_stop() {
    ZV_FightStage::fight_stop();
    if (const std::optional<int> played = std::exchange(report_, std::nullopt)) set_post_fight_desc(*played);
    play_next_report();
}

// The score

void MatchStage::setSides(MatchSide left, MatchSide right) {
    score_ = MatchScore(std::move(left), std::move(right));
    for (const bool side : {true, false}) {
        refresh_faction_name_info(side);
        refresh_faction_player(side);
    }
}

void MatchStage::countFight(int winnerId, int loserId) {
    const bool leftWon = score_.side(true).find(winnerId) != nullptr;
    const int leftId = leftWon ? winnerId : loserId, rightId = leftWon ? loserId : winnerId;
    if (score_.side(true).find(leftId) && score_.side(false).find(rightId)) countFightOf(leftId, rightId, leftWon);
}

void MatchStage::countFightOf(int leftId, int rightId, bool leftWon) {
    score_.count(leftWon);
    for (const bool side : {true, false}) {
        refresh_faction_name_info(side);
        refresh_faction_player(side);
    }
    refresh_fight_desc(leftId, rightId, leftWon);
}

void MatchStage::refresh_faction_name_info(bool left) {
    const MatchSide& side = score_.side(left);
    view(left).name->setString(side.name);
    fitColumn(view(left).name,
              getContentSize().width / 2 - getFloatConfig("faction_name_x") - getFloatConfig("faction_name_end"));
    ZV_UITextSprite* text = view(left).counters;
    text->removeAllText();
    text->addText("剩余人数 ");
    text->addText(std::to_string(side.remaining()), counter);
    text->addText("\n获胜场次 ");
    text->addText(std::to_string(side.wins), counter);
    text->generate();
}

void MatchStage::refresh_faction_player(bool left) {
    const MatchSide& side = score_.side(left);
    ZV_UITextSprite* current = view(left).current;
    current->removeAllText();
    if (side.remaining() > 0) {
        current->addText(side.fighters[side.beaten].name);
        current->addText(words_.fighting, red);
    }
    current->generate();

    ZV_UITextSprite* waiting = centredText();
    waiting->setFixedWidth(getFloatConfig("scroll_ready_w"));
    for (std::size_t i = side.beaten + 1; i < side.fighters.size(); ++i) waiting->addText(side.fighters[i].name + "\n");
    waiting->generate();
    RowList rows(view(left).waiting);
    rows.add(waiting);
    rows.done();
}

void MatchStage::refresh_fight_desc(int leftId, int rightId, bool leftWon) {
    const std::string left = score_.side(true).nameOf(leftId), right = score_.side(false).nameOf(rightId);
    if (log_->count() >= runsPerLine * logLines) log_->removeTextInRange(0, runsPerLine);
    log_->addText(words_.logged);
    log_->addText(leftWon ? left : right, leftWon ? leftFighter : red);
    log_->addText("战胜了");
    log_->addText((leftWon ? right : left) + "\n", leftWon ? red : leftFighter);
    log_->generate();
    log_->setX(std::min(getContentSize().width / 2, logLimit_ - log_->getWidth() / 2));
}

}  // namespace Zelvan
