#include "game/alerts/ZV_IngotAlertTemplate.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVOption.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/files/UserDefaults.h"

namespace Zelvan {

namespace {
constexpr int boxTouched = 30;
constexpr float boxWithCaption = 170;  // the caption takes touches too
constexpr Color3 captionColour(150, 110, 60);

Answer answerOf(CallAction* action) {
    if (!action) return {};
    return [held = Ref(action)] { held->execute(); };
}
}  // namespace

void ZV_IngotAlertTemplate::showIngotAlert(const std::string& message, CallAction* ok, const std::string& tag) {
    showIngotAlert(message, ok, nullptr, tag);
}

void ZV_IngotAlertTemplate::showIngotAlert(const std::string& message, CallAction* ok, CallAction* cancel,
                                           const std::string& tag) {
    askSpend(message, tag, answerOf(ok), answerOf(cancel));
}

void ZV_IngotAlertTemplate::forgetTicks() {
    UserDefaults::Texts settings = UserDefaults::all();
    std::erase_if(settings, [](const auto& one) { return one.first.starts_with(spendSetting("")); });
    UserDefaults::replaceAll(settings);
    UserDefaults::flush();
}

void ZV_IngotAlertTemplate::loadUIFace() {
    ZV_AlertOKWndTemplate::loadUIFace();
    const float gap = getFloatConfig("h_off");
    tickBox_ = ZVOption::object();
    tickBox_->setSelCanTouch(true);
    tickBox_->setFrame("ui_common", "勾选框.png", "勾选框选中.png");
    tickBox_->bindOnTouchWithTarget(this, nullptr, boxTouched);
    place(tickBox_, bottomLeft, getFloatConfig("width") / 4, getOKBtn()->getY() + getOKBtn()->getHeight() + gap, this);

    const Size box = tickBox_->getContentSize();
    tickBox_->setTouchSize({boxWithCaption, box.height});
    place(label("下次不再提示", 21, captionColour), centerLeft, box.width, box.height / 2, tickBox_);
    makeRoom(box.height + gap);
}

void ZV_IngotAlertTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == boxTouched) return onTouchCheckBox();
    ZV_AlertOKWndTemplate::ZVOnTouch(data, tag);
}

void ZV_IngotAlertTemplate::onTouchCheckBox() {
    asksNoMore_ = !tickBox_->getStateNormal();
}

// The tick counts whatever closed the window, the cancel button too.
void ZV_IngotAlertTemplate::onExit() {
    UserDefaults::setBool(spendSetting(textOf(templateData(), "fn_tag")), asksNoMore_);
    UserDefaults::flush();
    ZV_AlertOKWndTemplate::onExit();
}

}  // namespace Zelvan
