#include "game/tips/TipBody.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/tips/ZVTipWindows.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

namespace {
constexpr float textWidth = 214, lineSpacing = 3, belowWindow = 5;
}

TipBody::TipBody() {
    setEnableTouch(true);
}

void TipBody::setContentSize(const Size& size) {
    TipTemplate::setContentSize(size);
    setTouchArea({{}, size});
}

bool TipBody::touchBegan(Touch* touch) {
    if (TipTemplate::touchBegan(touch)) return true;
    closeWindow();
    return false;
}

ZV_UITextSprite* TipBody::textBlock() {
    auto* text = ZV_UITextSprite::object();
    text->setAlignment(ZV_UITextSprite::left);
    text->setLineSpacing(lineSpacing);
    text->setFixedWidth(textWidth);
    return text;
}

// With all the souls that it can hold, a weapon has more to tell than a screen has room for.
void TipBody::refitWindow() {
    ZVTipWindows* frame = window();
    if (!frame) return;
    scalePanel(this);
    const float room = Director::getWindowSize().height - belowWindow;
    if (getHeight() > room) setScale(getScale() * room / getHeight());
    frame->setContentSize(getSize());
    frame->renderTiles();
    if (frame->getAnchorPoint() == topLeft) frame->fixedPosition(frame->getPosition());  // else it stays centred
}

}  // namespace Zelvan
