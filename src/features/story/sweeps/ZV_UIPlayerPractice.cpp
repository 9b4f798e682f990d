#include "features/story/sweeps/ZV_UIPlayerPractice.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Clock.h"
#include "protocol/Module_Player.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr char experienceText[] = "获得经验 ", strengthText[] = "队伍战力 ";
constexpr float lineWidth = 200;
constexpr int experienceGained = 66, endTimer = 1;

void write(ZV_UITextSprite* line, const std::string& text) {
    line->removeAllText();
    line->addText(text);
    line->generate();
}
}  // namespace

ZV_UIPlayerPractice::ZV_UIPlayerPractice() {
    setCloseOnOutsideTouch(true);
}

void ZV_UIPlayerPractice::config() {
    ZVWindows::config();
    setConstants({{"y", 11}, {"practice_x", 92}, {"practice_y", 94}});
    setConstants({{"exp_x", 92}, {"exp_y", 63}, {"combat_x", 92}, {"combat_y", 34}});
}

void ZV_UIPlayerPractice::loadUIFace() {
    setBackground("ui_player_practice", "玩家练功_新练功状态框.png");
    placeAt(label("练功修行中...", 21, yellow), centerLeft, "practice", this);
    experienceLine_ = addLine(experienceText, "exp_x", "exp_y");
    strengthLine_ = addLine(strengthText, "combat_x", "combat_y");
    scalePanel(this);
}

ZV_UITextSprite* ZV_UIPlayerPractice::addLine(const char* text, const char* x, const char* y) {
    ZV_UITextSprite* line = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig(x), getFloatConfig(y), this);
    line->setFixedWidth(lineWidth);
    write(line, text);
    return line;
}

// Every touch on the screen is its own.
IntervalAction* ZV_UIPlayerPractice::appearAnimate(UIAnimateTag_) {
    const Size screen = Director::getWindowSize();
    setAnchorPoint(bottomCenter);
    setPosition(screen.width / 2, getFloatConfig("y"));
    setTouchArea({toLocal(Point()), Size(screen.width / getScale(), screen.height / getScale())});
    return Delay::create(0);
}

IntervalAction* ZV_UIPlayerPractice::disappearAnimate(UIAnimateTag_) {
    return call(this, &ZV_UIPlayerPractice::finishOrCancel);
}

// While there is or may be time left, the practice goes on without the window.
void ZV_UIPlayerPractice::finishOrCancel() {
    if (!endsAt_ || Clock::seconds() < endsAt_) return;
    Module_Player::_instance()->sendSign_finished_practice();
    if (ZVRoleSprite* role = mainRole()) role->setStand(role->getRunningDir());
}

void ZV_UIPlayerPractice::setTime(int seconds) {
    endsAt_ = Clock::seconds() + seconds;
    const auto end = [] {
        showHint("练功完成", successIcon);
        closeAllPanels();
    };
    afterRealTime(this, seconds, end, endTimer);
}

void ZV_UIPlayerPractice::setExp(long long experience) {
    experience_ = experience;
    write(experienceLine_, experienceText + std::to_string(experience));
}

void ZV_UIPlayerPractice::setCombat(int strength) {
    write(strengthLine_, strengthText + std::to_string(strength));
}

void ZV_UIPlayerPractice::askServer() {
    Module_Player::_instance()->sendGet_practice_data();
}

void ZV_UIPlayerPractice::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::player::get_practice_data) async_handle_get_practice_data(reply);
    if (tag == reply::player::practice_notify) async_handle_practice_notify(reply);
}

void ZV_UIPlayerPractice::async_handle_get_practice_data(Dictionary* reply) {
    const int secondsLeft = numOf(reply, "practice_time");
    const bool isSeated = isOut("player.start_practice") || Clock::seconds() < endsAt_;
    if (secondsLeft == 0 && isSeated) return;  // it tells of the time before he sat down
    setTime(secondsLeft);
    setExp(numOf(reply, "practice_experience"));
    setCombat(numOf(reply, "attack"));
}

void ZV_UIPlayerPractice::async_handle_practice_notify(Dictionary* reply) {
    if (numOf(reply, "notify_type") == experienceGained) setExp(experience_ + numOf(reply, "data"));
}

}  // namespace Zelvan
