#include "UI/tips/ZVConfirmTipTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/input/Touch.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10;
constexpr float margin = 32, buttonY = 20, textSize = 31.5f, lineSpacing = 3.5f;
}  // namespace

ZVConfirmTipTemplate::ZVConfirmTipTemplate() {
    setEnableTouch(true);
}

void ZVConfirmTipTemplate::setDialogInfo(ZV_DLG_INFO* info) {
    set(info->getAppendData(), "template_data");
}

void ZVConfirmTipTemplate::loadUIFace() {
    setBackground("ui_letter_notification", "提示信息框.png");
    showConfirmTxt(textOf(get("template_data"), "message"));
    scalePanel(this);
}

void ZVConfirmTipTemplate::showConfirmTxt(const std::string& markup) {
    const Size face = getContentSize();
    auto* text = ZV_UITextSprite::object();
    text->setRichText(markup);
    text->setFontSize(textSize);
    text->setFixedWidth(face.width - 2 * margin);
    text->setLineSpacing(lineSpacing);
    text->generate();
    place(text, topLeft, margin, face.height - margin, this);
    place(smallButton("确定", this, okTouched), bottomCenter, face.width / 2, buttonY, this);
}

IntervalAction* ZVConfirmTipTemplate::appearAnimate(UIAnimateTag_) {
    coverWindow(this);
    return Delay::create(0);
}

void ZVConfirmTipTemplate::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) closePanel();
}

void ZVConfirmTipTemplate::touchEnded(Touch* touch) {
    if (!boundingBox().contains(touch->location())) closePanel();
}

}  // namespace Zelvan
