#include "UI/tips/ZVConfirmTipTemplate.h"

#include "UI/Build.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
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
    ZVButton* ok = place(smallButton("确定", this, okTouched), bottomCenter, face.width / 2, buttonY, this);
    ok->setCloses();
    const Size room(face.width - 2 * margin, face.height - margin - ok->boundingBox().maxY());
    auto* text = ZV_UITextSprite::object();
    text->setRichText(markup);
    text->setFixedWidth(room.width);
    text->setLineSpacing(lineSpacing);
    // The server's news may be long: they shrink, and what is still too long can be scrolled.
    float size = textSize;
    do {
        text->setFontSize(size);
        text->generate();
        size *= 0.9f;
    } while (text->getHeight() > room.height && size > smallestText);
    ZVScroll* view = place(rowScroll(room), topLeft, margin, face.height - margin, this);
    view->setTouchPriority(getTouchPriority() - 1);  // before the box, which takes every touch
    RowList rows(view);
    rows.add(text);
    rows.done();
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

bool ZVConfirmTipTemplate::isBeside(const Touch* touch) {
    return !boundingBox().contains(touch->location());
}

bool ZVConfirmTipTemplate::touchBegan(Touch* touch) {
    beganBeside_ = isBeside(touch);
    return ZVContentPlaneBase::touchBegan(touch);
}

// A finger that scrolls the text may leave the box.
void ZVConfirmTipTemplate::touchEnded(Touch* touch) {
    if (!beganBeside_ || !isBeside(touch) || !mayAct(NextTap::closing)) return;
    close();
}

}  // namespace Zelvan
