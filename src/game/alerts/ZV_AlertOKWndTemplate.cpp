#include "game/alerts/ZV_AlertOKWndTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10, cancelTouched = 20;
constexpr float textMargin = 10;
}  // namespace

void ZV_AlertOKWndTemplate::showOKAlert(const std::string& message, CallAction* ok, CallAction* cancel) {
    showOKAlert(message, ok, "", cancel, "");
}

void ZV_AlertOKWndTemplate::showOKAlert(const std::string& message, CallAction* ok, const std::string& okLabel,
                                        CallAction* cancel, const std::string& cancelLabel) {
    openTip(panel::alertOKWndTemplate, record({{"msg", box(message)},
                                               {"fn_block", ok},
                                               {"cancel_block", cancel},
                                               {"ok_btn_string", box(okLabel)},
                                               {"cancel_btn_string", box(cancelLabel)}}));
}

void ZV_AlertOKWndTemplate::config() {
    ZV_TplTouchMask::config();
    setConstants({{"width", 350}, {"h_off", 14}});
}

void ZV_AlertOKWndTemplate::loadUIFace() {
    const float width = getFloatConfig("width");
    message_ = place(ZV_UITextSprite::object(), topCenter, width / 2, 0, this);
    message_->setFixedWidth(width - 2 * textMargin);
    message_->setAlignment(ZV_UITextSprite::centre);
    said_ = textOf(templateData(), "msg");
    message_->showRichText(said_);
    if (memberOf(templateData(), "wording")) schedule(&ZV_AlertOKWndTemplate::keepTrue);

    ok_ = addButton("ok_btn_string", "确定", okTouched, bottomRight);
    cancel_ = addButton("cancel_btn_string", "取消", cancelTouched, bottomLeft);
    makeRoom(0);
    scalePanel(this);
}

ZVButton* ZV_AlertOKWndTemplate::addButton(const char* labelKey, const char* usualLabel, int tag, const Point& anchor) {
    const std::string label = textOf(templateData(), labelKey);
    return place(smallButton(label.empty() ? usualLabel : label, this, tag), anchor, getFloatConfig("width") / 2,
                 getFloatConfig("h_off"), this);
}

void ZV_AlertOKWndTemplate::makeRoom(float height) {
    const float gap = getFloatConfig("h_off");
    setContentSize({getFloatConfig("width"), 3 * gap + message_->getHeight() + height + ok_->getHeight()});
    message_->setY(getContentSize().height - gap);
}

// A price may change beneath the question. Who was about to agree reads the new one first.
void ZV_AlertOKWndTemplate::keepTrue(float) {
    const std::string now = valueOf<std::function<std::string()>>(memberOf(templateData(), "wording"))();
    if (now == said_) return;
    if (now.empty()) return onTouchCancel();
    said_ = now;
    message_->showRichText(now);
    ok_->standsForNew();
}

void ZV_AlertOKWndTemplate::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) onTouchOK();
    if (tag == cancelTouched) onTouchCancel();
}

void ZV_AlertOKWndTemplate::onTouchOK() {
    const std::string read = said_;
    if (memberOf(templateData(), "wording")) keepTrue(0);
    if (said_ == read) answer("fn_block");
}

void ZV_AlertOKWndTemplate::onTouchCancel() {
    answer("cancel_block");
}

// The window closes first, so that the action may ask the next question.
void ZV_AlertOKWndTemplate::answer(const char* actionKey) {
    if (!window()) return;  // answered or replaced, and about to leave the screen
    const Ref<CallAction> action = dynamic_cast<CallAction*>(memberOf(templateData(), actionKey));
    closeWindow();
    if (action) action->execute();
}

}  // namespace Zelvan
