#include "UI/tips/ZVConfirmTipTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/input/Touch.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10;
constexpr float margin = 32, buttonY = 20, textSize = 31.5f, smallestText = 18, lineSpacing = 3.5f;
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
    const Node* ok = place(smallButton("确定", this, okTouched), bottomCenter, face.width / 2, buttonY, this);
    auto* text = ZV_UITextSprite::object();
    text->setRichText(markup);
    text->setFixedWidth(face.width - 2 * margin);
    text->setLineSpacing(lineSpacing);
    // The server's news may be long: they end above the button.
    const float room = face.height - margin - ok->boundingBox().maxY();
    float size = textSize;
    do {
        text->setFontSize(size);
        text->generate();
        size *= 0.9f;
    } while (text->getHeight() > room && size > smallestText);
    place(text, topLeft, margin, face.height - margin, this);
}

IntervalAction* ZVConfirmTipTemplate::appearAnimate(UIAnimateTag_) {
    coverWindow(this);
    return Delay::create(0);
}

// Two fingers that go up together would also close the panel beneath.
void ZVConfirmTipTemplate::close() {
    if (findPanel(panel::controller) == this) closePanel();
}

void ZVConfirmTipTemplate::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) close();
}

void ZVConfirmTipTemplate::touchEnded(Touch* touch) {
    if (!boundingBox().contains(touch->location())) close();
}

}  // namespace Zelvan
