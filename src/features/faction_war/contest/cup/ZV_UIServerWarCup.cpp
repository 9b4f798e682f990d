#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_1.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupRaceType.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupTimeLine.h"
#include "game/ZVCommonFunctions.h"
#include "game/contest/RaceRecords.h"
#include "game/floating/ZV_UITipServerWar.h"
#include "protocol/Module_Server_war.h"
#include "protocol/Requests.h"

namespace Zelvan {

using namespace RaceSteps;

namespace {
enum Touched {
    ruleTouched = 21,
    betsTouched,
    standingsTouched,
    rankTouched,
    heavenTouched,
    earthTouched,
    closeTouched
};

constexpr char sheet[] = "ui_serverwar_cup";
constexpr int finalStage = stages - 1;
constexpr int cellTypes[finalStage] = {panel::serverWarCupCell168, panel::serverWarCupCell168,
                                       panel::serverWarCupCell168, panel::serverWarCupCell4, panel::serverWarCupCell2};
constexpr unsigned char levelStep = 5;  // the one class of levels: all play together
constexpr int idleSeconds = 120, refreshTimer = 1;
constexpr float noticeWidth = 200;

ZVButton* captioned(ZVButton* button, const char* caption) {
    place(picture(sheet, caption), center, button->getWidth() / 2, button->getHeight() / 2, button);
    return button;
}

Ref<ZV_UIServerWarCupCellBase> newCell(int stage) {
    if (stage == finalStage) return ZV_UIServerWarCupCell_1::object();
    const auto cell = Ref<ZVContentPlaneBase>::adopt(ZVUIController::getUIPlane(cellTypes[stage]));
    return static_cast<ZV_UIServerWarCupCellBase*>(cell.get());
}

std::string noticeOf(const TimeInfo& info, const std::string& stage) {
    if (!info.before && !info.after) return formatText("正在进行%s", stage.c_str());
    return ZVCommonFunctions::formatServerWarTime(info.time.front(), ZVCommonFunctions::dayAndTimeLine) +
           formatText("进行%s", stage.c_str());
}

std::vector<int> partnersOf(Dictionary* player) {
    std::vector<int> partners;
    for (const Entry& role : entriesOf(dictOf(player, "role_list")))
        if (const int id = numOf(role.value, "role_id"); id != numOf(player, "role_id")) partners.push_back(id);
    return partners;
}
}  // namespace

ZV_UIServerWarCup* openCup() {
    return openPanel<ZV_UIServerWarCup>(panel::serverWarCup);
}

ZV_UIServerWarCup::ZV_UIServerWarCup() : bets_(make<Dictionary>()) {
    setAnchorPoint(bottomLeft);
    setContentSize(wideFace());
}

ZV_UIServerWarCup::~ZV_UIServerWarCup() = default;

int ZV_UIServerWarCup::getRaceType() const {
    return numOf(valueAt(raceStep_.get(), "race_type/type"));
}

// The face

void ZV_UIServerWarCup::config() {
    ZVContentPlaneBase::config();
    setConstants({{"close_x", -32},    {"close_y", 12},     {"title_y", 0},      {"tianbang_x", 55},
                  {"tianbang_y", 43},  {"dibang_x", 163},   {"dibang_y", 43},    {"rule_x", 336},
                  {"rule_y", 39},      {"guess_x", 110},    {"guess_y", 39},     {"standings_x", 115},
                  {"standings_y", 39}, {"rank_x", 334},     {"rank_y", 39},      {"display_w", 727},
                  {"display_h", 409},  {"display_x", 266},  {"display_y", 157},  {"display_cell_s", 13},
                  {"notice_y", 118},   {"timeline_x", 268}, {"timeline_y", 105}, {"racetype_y", 159}});
}

void ZV_UIServerWarCup::loadUIFace() {
    const Size face = getContentSize();
    ZVUIBase* background = picture("ui_factionwar_view_bg", "帮派战查看_背景.png");
    fitNode(place(background, bottomLeft, 0, 0, this, layer::background), face.width, face.height);
    addTopBar();
    addBottomButtons();
    addStageViews();
    group_ = heaven;
    scaleWideFace(this);
}

void ZV_UIServerWarCup::addTopBar() {
    const float width = getContentSize().width, top = getContentSize().height;
    place(crossButton(this, closeTouched), topRight, width - getFloatConfig("close_x"), top - getFloatConfig("close_y"),
          this);
    title_ = place(ZVUIBase::object(), topLeft, 0, top - getFloatConfig("title_y"), this);

    const auto tab = [this](const char* caption, int tag) {
        return captioned(
            pictureButton(sheet, "澜星赛_杯赛表_天榜地榜.png", "澜星赛_杯赛表_天榜地榜_高亮.png", this, tag), caption);
    };
    heavenTab_ = place(tab("澜星赛_杯赛表_天榜.png", heavenTouched), centerLeft,
                       width / 2 - getFloatConfig("tianbang_x"), top - getFloatConfig("tianbang_y"), this);
    earthTab_ = place(tab("澜星赛_杯赛表_地榜.png", earthTouched), centerLeft, width / 2 + getFloatConfig("dibang_x"),
                      top - getFloatConfig("dibang_y"), this);
    heavenTab_->switchState();
}

void ZV_UIServerWarCup::addBottomButtons() {
    const struct {
        int tag;
        const char* caption;
        float fromMiddle, y;
    } buttons[] = {
        {ruleTouched, "澜星赛_杯赛表_赛会规则.png", -getFloatConfig("rule_x"), getFloatConfig("rule_y")},
        {betsTouched, "澜星赛_杯赛表_我的竞猜.png", -getFloatConfig("guess_x"), getFloatConfig("guess_y")},
        {standingsTouched, "澜星赛_杯赛表_我的战绩.png", getFloatConfig("standings_x"), getFloatConfig("standings_y")},
        {rankTouched, "澜星赛_杯赛表_身价排行.png", getFloatConfig("rank_x"), getFloatConfig("rank_y")},
    };
    for (const auto& button : buttons) {
        ZVButton* way = captioned(pictureButton(sheet, "澜星赛_杯赛表_下方按钮.png", this, button.tag), button.caption);
        place(way, center, getContentSize().width / 2 + button.fromMiddle, button.y, this);
    }
}

void ZV_UIServerWarCup::addStageViews() {
    const float middle = getContentSize().width / 2, top = getContentSize().height;
    view_ = place(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), topLeft,
                  middle - getFloatConfig("display_x"), top - getFloatConfig("display_y"), this);
    notice_ = place(ZV_UITextSprite::object(), centerLeft, 0, top - getFloatConfig("notice_y"), this);
    notice_->setAlignment(ZV_UITextSprite::centre);
    notice_->setFixedWidth(noticeWidth);
    timeLine_ = place(ZV_UIServerWarCupTimeLine::object(), centerLeft, middle - getFloatConfig("timeline_x"),
                      top - getFloatConfig("timeline_y"), this);
    selector_ = place(ZV_UIServerWarCupRaceType::object(), topLeft, 0, top - getFloatConfig("racetype_y"), this);
    selector_->bind([this](int stage) { event_race_type(stage); });
}

// Requests

// Each reply draws the bracket, with what the others have told.
void ZV_UIServerWarCup::refresh() {
    Module_Server_war::_instance()->sendGet_player_bet();
    Module_Server_war::_instance()->sendGet_race_step();
    request_race_list();
}

void ZV_UIServerWarCup::request_race_list() {
    Module_Server_war::_instance()->sendGet_race_list(box(record({{"group", box(static_cast<unsigned char>(group_))}})),
                                                      box(record({{"level_step", box(levelStep)}})));
}

// Touches

void ZV_UIServerWarCup::ZVOnTouch(Object*, int tag) {
    switch (tag) {
        case ruleTouched: pushPanel(panel::serverWarRule); break;
        case betsTouched:
            if (!awaits(this, reply::server_war::get_player_bet)) pushPanel(panel::serverWarMyBet);
            break;
        case standingsTouched:
            pushPanel(panel::serverWarMyStandings);
            Module_Server_war::_instance()->sendGet_race_standings();
            break;
        case rankTouched: pushPanel(panel::serverWarRank); break;
        case heavenTouched: event_group(heaven); break;
        case earthTouched: event_group(earth); break;
        case closeTouched: ZVUIController::_instance()->closeInSceneEmpty(); break;
    }
}

void ZV_UIServerWarCup::event_group(int group) {
    if (group == group_) return;
    group_ = group;
    selectOnly({heavenTab_, earthTab_}, group == heaven ? heavenTab_ : earthTab_);
    rebuild_ = true;
    request_race_list();
}

void ZV_UIServerWarCup::event_race_type(int stage) {
    rebuild_ = true;
    change_race_type(stage);
    change_pk_list();
}

void ZV_UIServerWarCup::show_role_tip(int playerId, Node* anchor) {
    const ZV_UIServerWarCup* cup = openCup();
    Dictionary* player = cup ? cup->getPlayer(playerId) : nullptr;
    auto* tip = player ? pushPanel<ZV_UITipServerWar>(panel::tipServerWar) : nullptr;
    if (!tip) return;
    tip->set_basic(numOf(player, "level"), numOf<long long>(player, "bet_coin"));
    tip->set_pet(numOf(player, "pet_level"), numOf(player, "pet_step"));
    tip->set_role(partnersOf(player));
    tip->layout();
    for (const TipDir side : {TipDir_Down, TipDir_Right, TipDir_Up}) tip->addHint(side);
    tip->show(anchor);
}

// Replies

void ZV_UIServerWarCup::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::get_race_step) async_handle_get_race_step(reply);
    if (tag == reply::server_war::get_race_list) async_handle_get_race_list(reply);
    if (tag == reply::server_war::get_player_bet) async_handle_get_player_bet(reply);
    if (tag == reply::server_war::bet) async_handle_bet(reply);
}

void ZV_UIServerWarCup::async_handle_get_race_step(Dictionary* reply) {
    const bool isFirst = !raceStep_, movedOn = !isFirst && raceStepOf(raceStep_.get()) != raceStepOf(reply);
    raceStep_ = reply;
    const int step = raceStepOf(reply), type = getRaceType();
    selector_->set_max_step(step, type);
    if (isFirst || selector_->getCurrentButton() == index_by_race_step(next_step_by_complete(step, type)))
        change_race_type(index_by_race_step(step));
    set_notice();
    if (const std::string name = name_by_race_type(type); !name.empty())
        title_->set_frame(sheet, formatText("澜星赛_杯赛表_%s.png", name.c_str()));
    change_pk_list();
    if (movedOn) refresh();  // a window above may have asked for the step alone
}

void ZV_UIServerWarCup::async_handle_get_race_list(Dictionary* reply) {
    if (!isAbout("group/group", group_)) return;
    const bool wasDecided = bracket_.champion() != 0;
    bracket_.read(reply);
    change_pk_list();
    if (wasDecided || bracket_.champion() == 0) return;
    // The final may end before the time of its last bout.
    if (selector_->getCurrentButton() == finalStage) change_race_type(finalStage);
    set_notice();
}

void ZV_UIServerWarCup::async_handle_get_player_bet(Dictionary* reply) {
    bets_ = make<Dictionary>();
    for (const Entry& bet : entriesOf(dictOf(reply, "result"))) bets_->set(bet.value, raceStepOf(bet.value));
    change_pk_list();
}

void ZV_UIServerWarCup::async_handle_bet(Dictionary* reply) {
    if (numOf(reply, "result") != betStands) return;
    Module_Server_war::_instance()->sendGet_player_bet();
    request_race_list();
}

// The bracket

void ZV_UIServerWarCup::change_pk_list() {
    const int stage = selector_->getCurrentButton();
    if (stage < 0) return;
    std::vector<Bracket::Pairing> pairings = bracket_.pairingsOf(stage);
    if (rebuild_ || pairings != shown_) {
        shown_ = std::move(pairings);
        buildCells(stage);
    }
    for (std::size_t i = 0; i < cells_.size(); ++i) fillCell(cells_[i], shown_[i], stage);
}

void ZV_UIServerWarCup::buildCells(int stage) {
    RowList rows(view_);
    cells_.clear();
    while (cells_.size() < shown_.size()) {
        const Ref<ZV_UIServerWarCupCellBase> cell = newCell(stage);
        rows.add(cell.get(), getFloatConfig("display_cell_s"));
        cells_.push_back(cell.get());
    }
    rows.done();
    rebuild_ = false;
}

void ZV_UIServerWarCup::fillCell(ZV_UIServerWarCupCellBase* cell, const Bracket::Pairing& pairing, int stage) const {
    cell->set_player_id(pairing.left, pairing.right);
    cell->set_race_step(step_by_race_index(stage));
    if (auto* finalCell = dynamic_cast<ZV_UIServerWarCupCell_1*>(cell)) {
        finalCell->set_mode(bracket_.champion() != 0);
        if (bracket_.champion() != 0) return finalCell->setChampion(getPlayer(bracket_.champion()));
    }
    Dictionary *left = getPlayer(pairing.left), *right = getPlayer(pairing.right);
    cell->set_name(textOf(left, "player_nickname"), textOf(right, "player_nickname"), numOf(left, "attack_power"),
                   numOf(right, "attack_power"));
    cell->set_role_id(numOf(left, "role_id"), numOf(right, "role_id"));
    cell->set_button(mayBetOn(stage));
    cell->set_blank_visible();
}

// Once, in the pause before the stage.
bool ZV_UIServerWarCup::mayBetOn(int stage) const {
    const int step = step_by_race_index(stage);
    const int pause = stage == 1 && getRaceType() == inServer ? knockoutDone : step - 1;
    return raceStepOf(raceStep_.get()) == pause && !getCanBetList().empty() &&
           !memberOf(bets_.get(), std::to_string(step));
}

// The times

std::optional<TimeInfo> ZV_UIServerWarCup::time_info_by_race_step(int step) const {
    return RaceSteps::time_info_by_race_step(step, raceStep_.get(), bracket_.champion() != 0, serverNow());
}

// Shows the stage's time line, and asks the server again when its next bout starts.
void ZV_UIServerWarCup::change_race_type(int stage) {
    const std::optional<TimeInfo> info = time_info_by_race_step(step_by_race_index(stage));
    if (!info) return;
    for (int bout = 0; bout < boutsPerStage; ++bout)
        timeLine_->set_text(bout,
                            ZVCommonFunctions::formatServerWarTime(info->time[bout], ZVCommonFunctions::timeLine));

    long long delay = idleSeconds;
    if (info->before) {
        timeLine_->set_timeline_empty();
        delay = info->time.front() - serverNow();
    } else if (info->after || (info->champion && stage == finalStage)) {
        timeLine_->set_timeline_done();
    } else {
        timeLine_->set_timeline(info->round);
        if (info->round + 1 < boutsPerStage) delay = info->time[info->round + 1] - serverNow();
    }
    afterRealTime(
        this, double(delay), [this] { refresh(); }, refreshTimer);
}

// What goes on or comes next, whichever stage is looked at; nothing once there is a champion.
void ZV_UIServerWarCup::set_notice() {
    const int step = next_step_by_complete(raceStepOf(raceStep_.get()), getRaceType());
    const std::optional<TimeInfo> info = time_info_by_race_step(step);
    if (!info && step != finalDone) return;
    notice_->removeAllText();
    if (info && !info->champion) notice_->addText(noticeOf(*info, name_by_race_step(step)), yellow);
    notice_->generate();
}

}  // namespace Zelvan
