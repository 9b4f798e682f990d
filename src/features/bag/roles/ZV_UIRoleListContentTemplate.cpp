#include "features/bag/roles/ZV_UIRoleListContentTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "battle/Launch.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bag/roles/RoleStates.h"
#include "features/bag/roles/ZV_UIRoleList.h"
#include "game/RolePictures.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Dujie.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
using RoleStates::NextStep;

enum { roleTouched = 10, stateTouched };
enum { paid = 0, paidAlready = 1, tooFewPoints = 2 };
constexpr int promoted = 0;
constexpr float figureScale = 1.2f;
constexpr float readinessScale = 3, readinessSeconds = 1, readinessPause = 2;

void askForState(int playerRoleId) {
    Module_Dujie::_instance()->sendDujie_info(box(playerRoleId));
}

// A stage within a state takes no battle.
void promoteAlone(int playerRoleId) {
    constexpr unsigned char noHelpersPlace = 48;  // as the server expects it
    Module_Dujie::_instance()->sendGo_dujie(box(playerRoleId), box(0), box(noHelpersPlace));
}
}  // namespace

ZV_UIRoleListContentTemplate::~ZV_UIRoleListContentTemplate() = default;

void ZV_UIRoleListContentTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"center_x", 108}, {"center_delta_x", 177}, {"role_y", 150}, {"name_y", 470}, {"lv_y", 445}});
    setConstants({{"touch_width", 150}, {"touch_height", 240}});
    setConstants({{"dujie_name_y", 154}, {"dujie_button_y", 102}, {"dujie_ani_y", 260}});
}

// The face

void ZV_UIRoleListContentTemplate::loadUIFace() {
    setBackground("z21_ui_rolelist_bg", "五条加黑色背景.png");
}

void ZV_UIRoleListContentTemplate::showRoleInfo(Dictionary* role) {
    const int id = numOf(role, "player_role_id");
    if (shows(id)) return;
    const float x = getFloatConfig("center_x") + float(places_.size()) * getFloatConfig("center_delta_x");
    const float y = getFloatConfig("role_y");

    const Size touchSize(getFloatConfig("touch_width"), getFloatConfig("touch_height"));
    place(blankButton(touchSize, this, roleTouched, box(id)), bottomCenter, x, y, this)->bindOnBegin(box(id));
    place(label(formatText("%d级", numOf(role, "level"))), bottomCenter, x, getFloatConfig("lv_y"), this);
    place(label(textOf(role, "role_name")), bottomCenter, x, getFloatConfig("name_y"), this);
    ZVRoleSprite* figure = roleFigure(id, numOf(role, "role_id"));
    if (figure) place(figure, figure->getAnchorPoint(), x, y, this)->setScale(figure->getScale() * figureScale);
    places_[id] = {.role = role, .stateInfo = nullptr, .x = x, .figure = figure};

    const auto* list = openPanel<ZV_UIRoleList>(panel::roleList);
    if (list && list->getShowDujie() && id != 0) askForState(id);
}

void ZV_UIRoleListContentTemplate::askForStates() const {
    for (const auto& [id, place] : places_)
        if (id != 0) askForState(id);
}

ZV_UIRoleListContentTemplate::Place* ZV_UIRoleListContentTemplate::placeOf(int playerRoleId) {
    return shows(playerRoleId) ? &places_[playerRoleId] : nullptr;
}

void ZV_UIRoleListContentTemplate::showStateName(Place& at) {
    const auto state = numOf<unsigned char>(at.stateInfo.get(), "now_state");
    const std::string name = RoleStates::nameOf(state, numOf(at.stateInfo.get(), "now_state_level"));
    if (name.empty()) return;
    if (!at.stateName)  // it stands before his feet
        at.stateName = place(outlinedLabel("", 21, white), center, at.x, getFloatConfig("dujie_name_y"), this);
    at.stateName->setString(name);
    at.stateName->setColor(ZVCommonFunctions::stateColorByState(state));
}

void ZV_UIRoleListContentTemplate::showStateButton(Place& at) {
    if (!at.stateButton) {
        ZVButton* button = blankButton({}, this, stateTouched, memberOf(at.role.get(), "player_role_id"));
        button->setSwallowsTouches(true);
        at.stateButton = place(button, center, at.x, getFloatConfig("dujie_button_y"), this);
    }
    const NextStep step = RoleStates::nextStepOf(at.stateInfo.get(), numOf(at.role.get(), "level"));
    set_dujie_animate(at, step == NextStep::tribulation);
    at.stateButton->setVisible(step != NextStep::none);
    if (step == NextStep::tribulation)
        at.stateButton->setFrame("ui_dujie", "渡劫_渡劫按钮.png", "渡劫_渡劫按钮发光.png");
    else if (step == NextStep::affordable)
        at.stateButton->setFrame("ui_common", "人物界面大按钮.png", "人物界面大按钮sel.png");
    else
        at.stateButton->setFrame("ui_common", "灰色按钮_148_53.png");
    at.stateButton->setString(step == NextStep::tribulation ? "" : "提升境界", 21);
}

void ZV_UIRoleListContentTemplate::setPlayersPoints(int points) {
    for (auto& [id, at] : places_) {
        if (!at.stateButton || numOf(at.stateInfo.get(), "player_state_point") == points) continue;
        at.stateInfo->set(box(points), "player_state_point");
        showStateButton(at);
    }
}

void ZV_UIRoleListContentTemplate::set_dujie_animate(Place& at, bool show) {
    if (at.readiness) return at.readiness->setVisible(show);
    if (!show) return;
    Animation* frames = ZVRoleHelper::_instance()->createAnimationWithPlist("特效_渡劫.plist", readinessSeconds, true);
    Animate* flash = frames ? Animate::create(frames) : nullptr;
    if (!flash) return;
    at.readiness = place(ZVUIBase::object(), {0.52f, 0.5f}, at.x, getFloatConfig("dujie_ani_y"), this);
    at.readiness->setScale(readinessScale);
    at.readiness->run(RepeatForever::create(Sequence::create({flash, Delay::create(readinessPause)})));
}

// Touches

void ZV_UIRoleListContentTemplate::ZVOnBegin(Object* data, int tag) {
    const Place* touched = placeOf(numOf(data));
    if (tag == roleTouched && touched && touched->figure) touched->figure->beTouchedIn();
}

void ZV_UIRoleListContentTemplate::ZVOnCancel(Object* data, int tag) {
    const Place* touched = placeOf(numOf(data));
    if (tag == roleTouched && touched && touched->figure) touched->figure->beTouchedOut();
}

void ZV_UIRoleListContentTemplate::ZVOnTouch(Object* data, int tag) {
    const Place* touched = placeOf(numOf(data));
    if (touched && tag == roleTouched) onTouchRole(*touched);
    if (touched && tag == stateTouched) event_dujie(*touched);
}

void ZV_UIRoleListContentTemplate::onTouchRole(const Place& at) {
    if (at.figure) at.figure->beTouchedOut();
    if (auto* list = openPanel<ZV_UIRoleList>(panel::roleList)) list->onTouchRole(at.role.get());
}

void ZV_UIRoleListContentTemplate::event_dujie(const Place& at) {
    Dictionary* info = at.stateInfo.get();
    switch (RoleStates::nextStepOf(info, numOf(at.role.get(), "level"))) {
        case NextStep::none: return;
        case NextStep::levelTooLow: return showHint(formatText("等级需求%d级", numOf(info, "need_player_role_level")));
        case NextStep::tooFewPoints:
            return showHint(formatText("境界点不足，需要%d点", numOf(info, "need_state_point")));
        case NextStep::affordable: return askToSpendPoints(numOf(info, "player_role_id"));
        case NextStep::tribulation:
            if (numOf(info, "next_state_level") != RoleStates::firstStage)  // paid for, but no answer told so
                return promoteAlone(numOf(info, "player_role_id"));
            if (auto* window = pushPanel<Tribulation>(panel::duJie))
                window->set_player_role_id(numOf(info, "player_role_id"));
    }
}

void ZV_UIRoleListContentTemplate::askToSpendPoints(int role) {
    const auto question = [this, role] {
        const Place* at = placeOf(role);
        return at ? RoleStates::questionOf(at->stateInfo.get()) : "";
    };
    askOk({this, question}, [role] { Module_Dujie::_instance()->sendAdd_player_role_state_point(box(role)); });
}

// Replies

void ZV_UIRoleListContentTemplate::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::dujie::dujie_info) async_handle_dujie_info(reply);
    if (tag == reply::dujie::add_player_role_state_point) async_handle_add_player_role_state_point(reply);
    if (tag == reply::dujie::go_dujie_roleList) async_handle_go_dujie(reply);
}

void ZV_UIRoleListContentTemplate::async_handle_dujie_info(Dictionary* reply) {
    Place* at = placeOf(numOf(reply, "player_role_id"));
    if (!at || !RoleStates::table()) return;
    at->stateInfo = reply;
    if (!boolOf(reply, "function_open")) return;
    showStateName(*at);
    showStateButton(*at);
}

void ZV_UIRoleListContentTemplate::async_handle_add_player_role_state_point(Dictionary* reply) {
    const int role = numOf(reply, "player_role_id");
    const int result =
        showResult(reply, {{paid, "提升境界成功", successIcon}, {tooFewPoints, "当前玩家拥有的境界点不足"}});
    if (result != paid && result != paidAlready) return;

    const Place* at = placeOf(role);
    const bool beginsState = at && numOf(at->stateInfo.get(), "next_state_level") == RoleStates::firstStage;
    if (result == paid && beginsState) return askForState(role);  // which then offers the tribulation
    promoteAlone(role);
}

void ZV_UIRoleListContentTemplate::async_handle_go_dujie(Dictionary* reply) {
    const bool isPromoted = numOf(reply, "result") == promoted;
    // The tribulation's window has closed before its battle came.
    if (battleReportOf(reply)) showHint(isPromoted ? "渡劫成功" : "渡劫失败", isPromoted ? successIcon : noticeIcon);
    if (isPromoted) askForState(numOf(reply, "player_role_id"));
}

}  // namespace Zelvan
