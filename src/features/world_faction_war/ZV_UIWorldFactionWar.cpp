#include "features/world_faction_war/ZV_UIWorldFactionWar.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/text/Label.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarMember.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarPlot.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarStage.h"
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarBetGuess.h"
#include "game/RaceSteps.h"
#include "game/ZVCommonFunctions.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_World_faction_war.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { exitTouched = 20, windowTouched, betTouched, watchTouched, factionTouched };
enum Commentary : unsigned char { opening, closing };
constexpr unsigned char ownGroup = 25;
constexpr int gamesOver = 2;  // a team's state
constexpr float refreshSeconds = 120, pulseSeconds = 0.5f, pulseScale = 1.05f, cellMargin = 5;
constexpr char plateFrame[] = "雄霸天下_战队底.png";
constexpr const char* medals[] = {nullptr, "雄霸天下_名次_冠军.png", "雄霸天下_名次_亚军.png",
                                  "雄霸天下_名次_季军.png"};

Module_World_faction_war* server() {
    return Module_World_faction_war::_instance();
}

Object* groupField() {
    return box(record({{"group", box(ownGroup)}}));
}

TournamentFaction cupFaction(Object* entrant) {
    return {numOf(entrant, "apply_id"), textOf(entrant, "faction_name"), numOf(entrant, "number"),
            numOf(entrant, "bet_coin"), numOf(entrant, "total_strength")};
}

void remember(const TournamentFaction& faction, std::vector<TournamentFaction>& factions) {
    if (faction.applyId == 0) return;  // an empty place
    const auto known = std::ranges::find(factions, faction.applyId, &TournamentFaction::applyId);
    (known != factions.end() ? *known : factions.emplace_back()) = faction;
}

ZV_UITextSprite* centredText() {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setAlignment(ZV_UITextSprite::centre);
    return text;
}

void fitIntoPlate(ZV_UITextSprite* text, const ZVButton* plate) {
    const float width = text->getContentSize().width, room = plate->getContentSize().width - 4 * cellMargin;
    text->setScale(width > room ? room / width : 1);
}
}  // namespace

ZV_UIWorldFactionWar* openTournament() {
    return openPanel<ZV_UIWorldFactionWar>(panel::worldFactionWar);
}

ZV_UIWorldFactionWar::ZV_UIWorldFactionWar() {
    setContentSize(getVirtualContentSize());
}

// The x of rules, standings, plates and rounds counts from the middle; title, exit and cells have their y from the top.
void ZV_UIWorldFactionWar::config() {
    ZVWindows::config();
    setConstants({{"title_x", 20},     {"title_y", 20},      {"exit_x", 0},        {"exit_y", 10},
                  {"rule_x", 190},     {"rule_y", 35},       {"guess_y", 35},      {"standings_x", 190},
                  {"standings_y", 35}, {"team_l_x", 172},    {"team_l_y", 170},    {"team_r_x", 172},
                  {"team_r_y", 170},   {"vs_y", 252},        {"bet_y", 148},       {"desc_y", 156},
                  {"view_y", 152},     {"final_y", 96},      {"team_c_y", 315},    {"round_x", 135},
                  {"round_y", 96},     {"team_cell_x", 115}, {"team_cell_y", 104}, {"team_cell_y_off", 50}});
}

void ZV_UIWorldFactionWar::loadUIFace() {
    const Size face = getContentSize();
    getCloseButton()->setVisible(false);
    ZVUIBase* arena = picture("ui_world_faction_war_bg", "雄霸天下_擂台.png");
    placeInMiddle(arena, this, layer::background);
    if (arena->getHeight() > 0) arena->setScale(face.height / arena->getHeight());
    place(picture(tournamentSheet, "雄霸天下_场内雄霸天下.png"), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this);
    place(leaveButton(this, exitTouched), topRight, face.width - getFloatConfig("exit_x"),
          face.height - getFloatConfig("exit_y"), this);
    buildBoard();
    scalePanel(this);

    schedule(&ZV_UIWorldFactionWar::refreshRegularly, refreshSeconds);
}

void ZV_UIWorldFactionWar::buildBoard() {
    const Size face = getContentSize();
    const float middle = face.width / 2;
    board_ = place(ZVUIBase::object(), center, middle, face.height / 2, this);
    board_->setContentSize(face);
    board_->setVisible(false);

    const auto addWay = [&](int type, const char* sheet, const char* frame, float x, const char* yName) {
        place(pictureButton(sheet, frame, this, windowTouched, box(type)), center, x, getFloatConfig(yName), board_);
    };
    addWay(panel::worldFactionWarRule, tournamentSheet, "雄霸天下_擂台_赛会规则.png", middle - getFloatConfig("rule_x"),
           "rule_y");
    addWay(panel::worldFactionWarMyBet, tournamentSheet, "雄霸天下_擂台_我的竞猜.png", middle, "guess_y");
    addWay(panel::worldFactionWarWorldStandings, "ui_serverwar_cup", "雄霸天下_擂台_查看战况.png",
           middle + getFloatConfig("standings_x"), "standings_y");

    leftPlate_ = addPlate(middle - getFloatConfig("team_l_x"), getFloatConfig("team_l_y"), "雄霸天下_左侧对战队伍.png",
                          bottomCenter);
    rightPlate_ = addPlate(middle + getFloatConfig("team_r_x"), getFloatConfig("team_r_y"), "雄霸天下_右侧对战队伍.png",
                           {0.4f, 0});
    buildMiddle();
}

ZV_UIWorldFactionWar::Plate ZV_UIWorldFactionWar::addPlate(float x, float y, const char* figure, const Point& anchor) {
    ZVButton* plate =
        place(pictureButton(tournamentSheet, plateFrame, this, factionTouched), bottomCenter, x, y, board_);
    plate->setVisible(false);
    const Size size = plate->getContentSize();
    place(picture(tournamentSheet, figure), anchor, size.width / 2, size.height, plate);
    return {plate, place(centredText(), {0.55f, 1}, size.width / 2, size.height, plate)};
}

// The replies say which of these are seen.
void ZV_UIWorldFactionWar::buildMiddle() {
    const auto add = [this](auto* node, const Point& anchor, const char* yName, float fromMiddle = 0) {
        node->setVisible(false);
        return place(node, anchor, getContentSize().width / 2 + fromMiddle, getFloatConfig(yName), board_);
    };
    versus_ = add(picture(tournamentSheet, "雄霸天下_大vs.png"), center, "vs_y");
    bet_ = add(bigButton("下注", this, betTouched), bottomCenter, "bet_y");
    support_ = add(label("", 21, yellow), bottomCenter, "desc_y");
    championName_ = add(label("", 31.5f, yellow), center, "final_y");
    badge_ = add(picture(tournamentSheet, "雄霸天下_天下第一.png"), center, "team_c_y");
    watch_ = add(pictureButton(tournamentSheet, "雄霸天下_观看比赛.png", this, watchTouched), bottomCenter, "view_y");
    watch_->run(RepeatForever::create(
        Sequence::create({ScaleTo::create(pulseSeconds, pulseScale), ScaleTo::create(pulseSeconds, 1)})));
    for (int i = 0; i < std::ssize(rounds_); ++i)
        rounds_[i] = add(centredText(), center, "round_y", float(i - 1) * getFloatConfig("round_x"));
}

void ZV_UIWorldFactionWar::appearDidFinish() {
    refresh_race_info();
}

// The answer to the last one draws the arena from those before it.
void ZV_UIWorldFactionWar::refresh_race_info() {
    server()->sendGet_race_step();
    server()->sendGet_race_list(groupField());
    server()->sendGet_player_bet();
    server()->sendGet_all_race_list();
    server()->sendNow_figth_faction(groupField());
}

void ZV_UIWorldFactionWar::refreshRegularly(float) {
    refresh_race_info();
}

void ZV_UIWorldFactionWar::plot_end() {
    board_->setVisible(true);
}

int ZV_UIWorldFactionWar::step() const {
    return raceStepOf(getRaceStep());
}

int ZV_UIWorldFactionWar::team() const {
    return numOf(getRaceStep(), "team");
}

bool ZV_UIWorldFactionWar::isFinished() const {
    return war_done_by_race_step(step(), true) || numOf(getRaceStep(), "team_state") == gamesOver;
}

// Touches

void ZV_UIWorldFactionWar::ZVOnTouch(Object* data, int tag) {
    if (findPanel(panel::controller) != this) return;  // one touch may reach two buttons
    const bool hasPairing = watched_.applyId1 != 0 && watched_.applyId2 != 0;
    if (tag == exitTouched) ZVUIController::_instance()->closeInSceneEmpty();
    if (tag == windowTouched) pushPanel(numOf(data));
    if (tag == factionTouched) event_member(numOf(data));
    if (tag == betTouched && hasPairing) event_bet();
    if (tag == watchTouched && hasPairing) event_view(watched_);
}

void ZV_UIWorldFactionWar::event_bet() {
    auto* window = pushPanel<ZV_UIWorldFactionWarBetGuess>(panel::worldFactionWarBetGuess);
    if (!window) return;
    window->set_cup_faction_info(factionOf(watched_.applyId1), factionOf(watched_.applyId2), watched_.step,
                                 teamOf(watched_));
    window->set_can_bet_list(stakes_);
}

void ZV_UIWorldFactionWar::event_member(int applyId) {
    auto* window = pushPanel<ZV_UIWorldFactionWarMember>(panel::worldFactionWarMember);
    if (!window) return;
    window->set_faction_name(nameOf(applyId));
    window->set_faction_apply_id(applyId);
}

void ZV_UIWorldFactionWar::event_view(const CupGame& game) {
    inWar_ = true;
    server()->sendWorld_faction_war_report(box(game.applyId1), box(game.applyId2), raceStepField(game.step),
                                           box(game.round));
}

// Replies

void ZV_UIWorldFactionWar::asyncProcessData(Dictionary* reply, int tag) {
    using namespace reply::world_faction_war;
    if (tag == get_race_step) async_handle_get_race_step(reply);
    if (tag == get_player_bet) async_handle_get_player_bet(reply);
    if (tag == bet && numOf(reply, "result") == betStands) refresh_race_info();
    if (tag == get_race_list) async_handle_get_race_list(reply);
    if (tag == get_all_race_list) async_handle_get_all_race_list(reply);
    if (tag == now_figth_faction) async_handle_now_figth_faction(reply);
    if (tag == get_plot) async_handle_get_plot(reply);
    if (tag == world_faction_war_report) async_handle_world_faction_war_report(reply);
}

void ZV_UIWorldFactionWar::async_handle_get_race_step(Dictionary* reply) {
    setRaceStep(reply);
    if (step() == tournamentStep::over) return;
    const long long now = serverNow();
    const auto times = RaceSteps::time_info_by_race_step(step(), reply, champion_ != 0, now);
    for (int i = 0; ZV_UITextSprite * text : rounds_) {
        text->removeAllText();
        if (times) {
            const long long time = times->time[i++];
            const Color3 colour = time > now ? white : orange;
            text->addText(formatText("第%s局\n", chineseNumeral(i).c_str()), colour);
            text->addText(ZVCommonFunctions::formatServerWarTime(time, ZVCommonFunctions::timeLine), colour);
        }
        text->generate();
    }
}

void ZV_UIWorldFactionWar::async_handle_get_race_list(Dictionary* reply) {
    for (const Entry& pairing : entriesOf(dictOf(reply, "faction_list")))
        for (const char* side : {"faction_info1", "faction_info2"})
            remember(cupFaction(dictOf(pairing.value, side)), factions_);
    champion_ = numOf(reply, "top_faction_apply_id");
    stakes_ = numbersOf(dictOf(reply, "can_bet_coin_list"), "coin");
    std::ranges::sort(stakes_);
}

void ZV_UIWorldFactionWar::async_handle_get_all_race_list(Dictionary* reply) {
    games_.clear();
    for (const auto& [key, game] : entriesOf(dictOf(reply, "current_war_result")))
        games_.push_back({raceStepOf(game), numOf(game, "round"), numOf(game, "apply_id1"), numOf(game, "apply_id2"),
                          numOf(game, "result")});
}

void ZV_UIWorldFactionWar::async_handle_get_player_bet(Dictionary* reply) {
    backed_.clear();
    for (const auto& [key, bet] : entriesOf(dictOf(reply, "result")))
        backed_[{warStepOf(raceStepOf(bet)), numOf(bet, "team")}] = textOf(bet, "faction_name");
}

void ZV_UIWorldFactionWar::async_handle_now_figth_faction(Dictionary* reply) {
    fighting_ = numbersOf(dictOf(reply, "apply_id_list"), "apply_id");
    if (!raceStep_) return;
    watched_ = {step(), current_war_round(step(), team()), itemAt(fighting_, 0), itemAt(fighting_, 1)};
    showFactions();
    showControls();
    askForPlot();
}

// The board shows up after the commentary.
void ZV_UIWorldFactionWar::askForPlot() {
    if (!board_->isVisible() && !findPanel(panel::worldFactionWarPlot))
        server()->sendGet_plot(groupField(), raceStepField(step()), box<unsigned char>(team()));
}

void ZV_UIWorldFactionWar::async_handle_get_plot(Dictionary* reply) {
    if (!raceStep_ || findPanel(panel::worldFactionWarPlot)) return;
    if (boolOf(reply, isFinished() ? "end_plot" : "start_plot")) return plot_end();  // he has heard it

    server()->sendSet_plot(groupField(), raceStepField(step()), box<unsigned char>(team()),
                           box<unsigned char>(isFinished() ? closing : opening));
    // What is said after a pairing belongs to the odd step that follows its games, and that may be still to come.
    const int toldStep = isFinished() ? step() | 1 : step();
    if (auto* commentary = pushPanel<ZV_UIWorldFactionWarPlot>(panel::worldFactionWarPlot))
        commentary->set_plot(toldStep, team());
}

void ZV_UIWorldFactionWar::async_handle_world_faction_war_report(Dictionary* reply) {
    if (entriesOf(dictOf(reply, "war_report_id_list")).empty()) return showHint("未获取到战场信息，请稍后再试");
    ZVUIController::_instance()->open(panel::worldFactionWarStage, 0, nullptr, nullptr);
    auto* stage = openPanel<ZV_UIWorldFactionWarStage>(panel::worldFactionWarStage);
    if (!stage) return;
    if (raceStep_) stage->set(getRaceStep(), "get_race_step");
    stage->handle_world_faction_war_report(reply);
    closePanel(panel::worldFactionWarWorldStandings);
    closePanel(panel::worldFactionWar);
}

// The arena

// The podium or the pairing heads the list; all others follow.
void ZV_UIWorldFactionWar::showFactions() {
    for (const auto& [applyId, cell] : std::exchange(cells_, {})) cell->removeFromParent();
    leftPlate_.button->setVisible(false);
    rightPlate_.button->setVisible(false);

    if (champion_ != 0)
        showPodium();
    else if (!fighting_.empty())
        showPairing();
    else
        showHint("没有正在比赛的队伍");

    for (const TournamentFaction& faction : factions_)
        if (!cells_.contains(faction.applyId)) create_team_cell(&faction, false, Rank::none);
}

void ZV_UIWorldFactionWar::showPodium() {
    if (const std::vector<CupScore> finalists = current_war_score(tournamentStep::final, 1); finalists.size() == 2) {
        create_team_cell(factionOf(finalists[0].applyId), false, Rank::first);
        create_team_cell(factionOf(finalists[1].applyId), false, Rank::second);
        championName_->setString(formatText("冠军:%s", nameOf(finalists[0].applyId).c_str()));
    }
    if (const std::vector<CupScore> others = current_war_score(tournamentStep::thirdPlace, 1); others.size() == 2)
        create_team_cell(factionOf(others[0].applyId), false, Rank::third);
}

void ZV_UIWorldFactionWar::showPairing() {
    showPlate(leftPlate_, factionOf(watched_.applyId1));
    showPlate(rightPlate_, factionOf(watched_.applyId2));
}

void ZV_UIWorldFactionWar::showPlate(const Plate& plate, const TournamentFaction* faction) {
    if (!faction) return;
    create_team_cell(faction, true, Rank::none);
    plate.text->removeAllText();
    plate.text->addText(faction->name + "\n");
    plate.text->addText("总身价");
    plate.text->addText(shortNumber(faction->betCoin));
    plate.text->generate();
    fitIntoPlate(plate.text, plate.button);
    plate.button->bindOnTouchWithTarget(this, box(faction->applyId), factionTouched);
    plate.button->setVisible(true);
}

void ZV_UIWorldFactionWar::create_team_cell(const TournamentFaction* faction, bool inFight, Rank rank) {
    if (!faction) return;
    ZVButton* cell = pictureButton(tournamentSheet, plateFrame, this, factionTouched, box(faction->applyId));
    const float down = getFloatConfig("team_cell_y") + float(cells_.size()) * getFloatConfig("team_cell_y_off");
    place(cell, center, getFloatConfig("team_cell_x"), getContentSize().height - down, board_);
    cells_.emplace(faction->applyId, cell);

    const float y = cell->getHeight() / 2;
    place(picture(tournamentSheet, "雄霸天下_小红旗.png"), centerRight, 0, y, cell);
    ZV_UITextSprite* name = place(ZV_UITextSprite::object(), centerLeft, cellMargin, y, cell);
    name->addText(faction->name);
    if (inFight) name->addText("(战)", red);
    name->generate();
    fitIntoPlate(name, cell);
    if (const char* medal = medals[int(rank)])
        place(picture(tournamentSheet, medal), centerLeft, cell->getWidth(), y, cell);
}

// Bets are taken until the first game; then the games can be watched until the pairing is over.
void ZV_UIWorldFactionWar::showControls() {
    const auto bet = backed_.find({step(), team()});
    const bool hasBet = bet != backed_.end(), hasBegun = watched_.round != 0;
    const bool hasTwoSides = fighting_.size() > 1, isOver = champion_ != 0;

    bet_->setVisible(!stakes_.empty() && !hasBet && !hasBegun && hasTwoSides);
    support_->setString(hasBet ? formatText("您已支持%s", bet->second.c_str()) : "");
    support_->setVisible(!bet_->isVisible() && !hasBegun);
    watch_->setVisible(hasBegun && !isFinished() && hasTwoSides);
    versus_->setVisible(!watch_->isVisible() && !isOver && hasTwoSides);
    badge_->setVisible(isOver);
    championName_->setVisible(isOver);
    for (ZV_UITextSprite* round : rounds_) round->setVisible(!isOver);
}

}  // namespace Zelvan
