#include "features/faction_war/war/ZV_UIFactionWarView.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "protocol/Module_Faction_war.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_factionwar_view";
constexpr char dragon[] = "帮派战查看_龙.png", tiger[] = "帮派战查看_虎.png";
constexpr int closeTouched = 30, matchTouched = 31;
constexpr int aboveLines = 1;
constexpr float drawingMiddle = 480;  // the places of lines and buttons are those in the left half of the drawing
constexpr float refreshSeconds = 120;
constexpr int canBeWatched = 4;
constexpr float nameWidth = 110;  // of the boxes that are painted for them
constexpr Color3 championColour(253, 198, 137);

void set_edge_style(ZVUIBase* line, bool left, int level, int index, bool highlighted) {
    line->set_frame(sheet, formatText("帮派战查看_%s_%s_%d_%d.png", highlighted ? "黄" : "白", left ? "左" : "右",
                                      level, index % 2));
}

void writeName(Label* label, const std::string& name, float width) {
    label->setString(name);
    fitColumn(label, width);
}
}  // namespace

ZV_UIFactionWarView::ZV_UIFactionWarView() {
    setContentSize(wideFace());
    setAnchorPoint(bottomLeft);
}

void ZV_UIFactionWarView::config() {
    ZVContentPlaneBase::config();
    setConstants({{"faction_name_x", 399}, {"faction_name_y", 558}, {"faction_name_y_off", 72}});
    setConstants({{"faction_edge_x_left_off", 2}});
    setConstants({{"faction_edge_x0_x", 148}, {"faction_edge_x0_y", 557.4f}, {"faction_edge_x0_y_off", 72}});
    setConstants({{"faction_edge_x1_x", 211}, {"faction_edge_x1_y", 521.4f}, {"faction_edge_x1_y_off", 144}});
    setConstants({{"faction_edge_x2_x", 282}, {"faction_edge_x2_y", 449.4f}, {"faction_edge_x2_y_off", 288}});
    setConstants({{"faction_edge_x3_x", 364}, {"faction_edge_x3_y", 305.4f}, {"faction_edge_x3_y_off", 0.2f}});
    setConstants({{"faction_button_x0_x", 172}, {"faction_button_x0_y", 522}, {"faction_button_x0_y_off", 145}});
    setConstants({{"faction_button_x1_x", 249}, {"faction_button_x1_y", 452}, {"faction_button_x1_y_off", 291}});
    setConstants({{"faction_button_x2_x", 318}, {"faction_button_x2_y", 305}, {"faction_button_x2_y_off", 0}});
    setConstants({{"icon_center_long_x", 0}, {"icon_center_long_y", 340}});
    setConstants({{"icon_center_hu_x", 30}, {"icon_center_hu_y", 310}});
    setConstants({{"close_x", -32}, {"close_y", -6}, {"title_y", 590}, {"taiji_y", 310}});
    setConstants({{"icon_x", 78}, {"icon_y", 305}, {"faction_x", 78}, {"faction_y", 205}});  // x from the middle
    setConstants({{"faction_center_y", 195}, {"week_champion_y", 450}, {"desc_current_y", 80}, {"view_report_y", 80}});
}

// The face

void ZV_UIFactionWarView::loadUIFace() {
    const Size face = getContentSize();
    const float middle = face.width / 2;
    fitNode(place(picture("ui_factionwar_view_bg", "帮派战查看_背景.png"), center, middle, face.height / 2, this),
            face.width, face.height);
    place(picture("ui_factionwar_view_edge", "帮派战查看_布局.png"), bottomCenter, middle, 0, this);
    place(crossButton(this, closeTouched), topRight, face.width - getFloatConfig("close_x"),
          face.height - getFloatConfig("close_y"), this);
    place(picture(sheet, "帮派战查看_标题.png"), center, middle, getFloatConfig("title_y"), this);
    place(picture(sheet, "帮派战查看_太极.png"), center, middle, getFloatConfig("taiji_y"), this, aboveLines);
    addHalf(true);
    addHalf(false);
    addFinal();
    clear_edge_view();

    schedule(&ZV_UIFactionWarView::refresh_cup_list, refreshSeconds);
    scaleWideFace(this);
}

void ZV_UIFactionWarView::addHalf(bool left) {
    for (int slot = 0; slot < slotsPerHalf; ++slot) add_faction_name(left, slot);
    for (int level = 0; level < finalRound; ++level) {
        const int factions = slotsPerHalf >> level;
        for (int index = 0; index < factions; ++index) add_faction_edge(left, level, index);
        for (int index = 0; index < factions / 2; ++index) add_faction_button(left, level, index);
    }
    const float middle = getContentSize().width / 2, outwards = left ? -1 : 1;
    half(left).emblem = place(pictureButton(sheet, left ? dragon : tiger, this, matchTouched), center,
                              middle + outwards * getFloatConfig("icon_x"), getFloatConfig("icon_y"), this, aboveLines);
    half(left).finalist = place(label(""), center, middle + outwards * getFloatConfig("faction_x"),
                                getFloatConfig("faction_y"), this, aboveLines);
}

Point ZV_UIFactionWarView::placeOf(const char* kind, bool left, int level, int index) const {
    const auto measure = [&](const char* name) {
        return getFloatConfig(formatText("faction_%s_x%d_%s", kind, level, name).c_str());
    };
    const float distance = drawingMiddle - measure("x");
    return {getContentSize().width / 2 + (left ? -distance : distance), measure("y") - float(index) * measure("y_off")};
}

void ZV_UIFactionWarView::add_faction_name(bool left, int slot) {
    const float x = getContentSize().width / 2 + (left ? -1 : 1) * getFloatConfig("faction_name_x");
    const float y = getFloatConfig("faction_name_y") - float(slot) * getFloatConfig("faction_name_y_off");
    half(left).names.push_back(place(label("", 16.8f), center, x, y, this));
}

// The upper line of a pair runs down to their match, the lower one up.
void ZV_UIFactionWarView::add_faction_edge(bool left, int level, int index) {
    const Point at = placeOf("edge", left, level, index);
    const float x = at.x + (left ? getFloatConfig("faction_edge_x_left_off") : 0);
    half(left).lines[level].push_back(place(ZVUIBase::object(), index % 2 ? bottomCenter : topCenter, x, at.y, this));
}

void ZV_UIFactionWarView::add_faction_button(bool left, int level, int index) {
    const Point at = placeOf("button", left, level, index);
    ZVButton* button =
        pictureButton(sheet, "帮派战查看_查看战报默认.png", "帮派战查看_查看战报按下.png", this, matchTouched);
    half(left).buttons[level].push_back(place(button, center, at.x, at.y, this, aboveLines));
}

void ZV_UIFactionWarView::addFinal() {
    const float middle = getContentSize().width / 2;
    championEmblem_ = place(pictureButton(sheet, dragon, this, matchTouched), center, 0, 0, this, aboveLines);
    champion_ = place(label("", 26.46f, championColour), center, middle, getFloatConfig("faction_center_y"), this);
    championTitle_ =
        place(picture(sheet, "帮派战查看_本周冠军.png"), center, middle, getFloatConfig("week_champion_y"), this);
    report_ = place(bigButton("查看战报", this, matchTouched), center, middle, getFloatConfig("view_report_y"), this);

    roundLine_ = place(label("", 21, yellow), bottomCenter, middle, getFloatConfig("desc_current_y"), this);
    countdown_ = place(ZV_UICDTime::object(), topCenter, 0, 0, roundLine_);
    countdown_->setColor(yellow);
    countdown_->setPrefix("剩余时间");
    countdown_->bind(weakCall(this, &ZV_UIFactionWarView::cup_time_reach));
}

void ZV_UIFactionWarView::onExit() {
    Module_Faction_war::_instance()->sendClose_cup_list();
    ZVContentPlaneBase::onExit();
}

void ZV_UIFactionWarView::refresh_cup_list(float) {
    Module_Faction_war::_instance()->sendCup_list();
}

// Touches

void ZV_UIFactionWarView::ZVOnTouch(Object* data, int tag) {
    if (tag == closeTouched) event_close();
    if (tag == matchTouched) event_view(data);
}

void ZV_UIFactionWarView::event_close() {
    ZVUIController::_instance()->closeInSceneEmpty();
}

void ZV_UIFactionWarView::event_view(Object* match) {
    if (!dictOf(match)) return;
    Module_Faction_war::_instance()->sendGet_faction_war_info(box(numOf(match, "round")), box(numOf(match, "first")),
                                                              box(numOf(match, "second")));
}

// Replies

void ZV_UIFactionWarView::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction_war::cup_list) async_handle_cup_list(reply);
    if (tag == reply::faction_war::get_faction_war_info) async_handle_get_faction_war_info(reply);
}

void ZV_UIFactionWarView::async_handle_get_faction_war_info(Dictionary* reply) {
    if (showResult(reply, {{5, "准备战斗中，请稍后查看"}, {6, "正在战斗中，请稍后查看"}}) != canBeWatched) return;
    if (findPanel(panel::controller) != this) return;  // the stage would replace the question that is open
    ZVUIController* controller = ZVUIController::_instance();
    controller->open(panel::factionWarStage, 0, nullptr, nullptr);
    controller->asyncProcessDispatch(panel::factionWarStage, reply, reply::faction_war::get_faction_war_info);
}

void ZV_UIFactionWarView::async_handle_cup_list(Dictionary* reply) {
    clear_edge_view();
    const Cup cup = bracket_.read(reply);
    for (const CupMatch& match : cup.matches) {
        showWay(cup, match, match.a);
        showWay(cup, match, match.b);
        offerReplay(match);
        if (match.round == finalRound) cup.status == Cup::over ? showChampion(match) : showFinalists(match);
    }
    // Until the final is over the emblems stand for the semi-finals.
    if (cup.round == finalRound && !cup.hasChampion())
        for (Half* side : {&left_, &right_}) side->buttons[semiFinalRound - 1].front()->setVisible(false);
    showRound(cup, numOf(reply, "timestamp"));
}

void ZV_UIFactionWarView::clear_edge_view() {
    for (Half* side : {&left_, &right_}) {
        for (int level = 0; level < finalRound; ++level) {
            for (ZVUIBase* line : side->lines[level]) line->setVisible(false);
            for (ZVButton* button : side->buttons[level]) button->setVisible(false);
        }
        side->emblem->setVisible(false);
        side->finalist->setVisible(false);
    }
    for (Node* node : std::initializer_list<Node*>{championEmblem_, champion_, championTitle_, report_})
        node->setVisible(false);
}

void ZV_UIFactionWarView::showWay(const Cup& cup, const CupMatch& match, const CupFaction& faction) {
    if (faction.id == 0) return;
    const auto [left, slot] = faction.seat;
    if (match.round == firstRound) writeName(half(left).names[slot], faction.name, nameWidth);

    const int level = match.round - 1, index = slot >> level;
    const bool hasWon = match.winner == faction.id;
    ZVUIBase* line = half(left).lines[level][index];
    line->setVisible(hasWon || match.winner == 0);
    set_edge_style(line, left, level, index, hasWon && cup.isFinalist(faction.id));
}

void ZV_UIFactionWarView::offerReplay(const CupMatch& match) {
    if (match.a.id == 0 || match.b.id == 0 || match.winner == 0) return;
    Dictionary* wanted = record({{"round", box(match.playedRound)},  // all as the server has named it
                                 {"first", box(match.isSwapped ? match.b.id : match.a.id)},
                                 {"second", box(match.isSwapped ? match.a.id : match.b.id)}});
    const auto bind = [&](ZVButton* button) { button->bindOnTouchWithTarget(this, wanted, matchTouched); };

    Half& side = half(match.a.seat.left);
    if (ZVButton* button = itemAt(side.buttons[match.round - 1], match.a.seat.slot >> match.round)) {
        button->setVisible(true);
        bind(button);
    }
    if (match.round == semiFinalRound) bind(side.emblem);
    if (match.round != finalRound) return;
    bind(championEmblem_);
    bind(report_);
}

void ZV_UIFactionWarView::showFinalists(const CupMatch& final) {
    for (const bool left : {true, false}) {
        const CupFaction& faction = left ? final.a : final.b;
        half(left).emblem->setVisible(faction.id != 0);
        half(left).finalist->setVisible(faction.id != 0);
        writeName(half(left).finalist, faction.name, 2 * getFloatConfig("faction_x"));
    }
}

void ZV_UIFactionWarView::showChampion(const CupMatch& final) {
    const bool isDragon = final.winner == final.a.id;
    championEmblem_->setFrame(sheet, isDragon ? dragon : tiger);
    championEmblem_->setPosition(
        getContentSize().width / 2 + getFloatConfig(isDragon ? "icon_center_long_x" : "icon_center_hu_x"),
        getFloatConfig(isDragon ? "icon_center_long_y" : "icon_center_hu_y"));
    champion_->setString(isDragon ? final.a.name : final.b.name);
    for (Node* node : std::initializer_list<Node*>{championEmblem_, champion_, championTitle_}) node->setVisible(true);
    report_->setVisible(final.a.id != 0 && final.b.id != 0);
}

void ZV_UIFactionWarView::showRound(const Cup& cup, int secondsLeft) {
    roundLine_->setString(cup.roundLine());
    roundLine_->setAnchorPoint(secondsLeft > 0 ? bottomCenter : center);
    roundLine_->setVisible(!cup.hasChampion());
    countdown_->setPosition(roundLine_->getContentSize().width / 2, 0);
    countdown_->stop();
    if (secondsLeft <= 0) return cup_time_reach();
    countdown_->setTime(secondsLeft);
    countdown_->start();
}

void ZV_UIFactionWarView::cup_time_reach() {
    countdown_->setString("");
}

}  // namespace Zelvan
