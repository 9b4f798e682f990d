#include "features/cross_server_realm/escort/tips/ZV_TakebibleRecapture.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "protocol/Module_St_take_bible.h"

namespace Zelvan {

namespace {
enum { cancelTouched = 10, recaptureTouched };
constexpr float lowButtonsY = 14, marginsWithDivider = 80;
}  // namespace

void ZV_TakebibleRecapture::loadUIFace() {
    Dictionary* robber = dictOf(told(), "rob_player");
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setLayoutWidth(textWidth);
    text->setAlignment(ZV_UITextSprite::centre);
    text->addText(textOf(robber, "server_name") + "\n", yellow);
    text->addText(formatText("%s 等级 %d\n", textOf(robber, "nickname").c_str(), numOf(told(), "rob_player_level")),
                  yellow);
    text->addText("夺回获得:\n");
    text->addText(formatText("%d铜钱,%d声望", numOf(told(), "recapture_coin"), numOf(told(), "recapture_fame")), green);
    text->generate();

    const float buttonHeight =
        place(smallButton("夺回", this, recaptureTouched), bottomCenter, width / 4, lowButtonsY, this)->getHeight();
    place(smallButton("取消", this, cancelTouched), bottomCenter, width * 0.75f, lowButtonsY, this);
    ZVUIBase* divider = place(ZVUIBase::object(), bottomCenter, width / 2, buttonHeight + 2 * lowButtonsY, this);
    divider->setContentSize({textWidth, 1});
    divider->setBackgroundColor({grey.r, grey.g, grey.b, 255});
    finishFace(text, {width, text->getHeight() + buttonHeight + marginsWithDivider});
}

void ZV_TakebibleRecapture::ZVOnTouch(Object*, int tag) {
    if (tag == cancelTouched || tag == recaptureTouched) closeWindow();
    if (tag == recaptureTouched) Module_St_take_bible::_instance()->sendRecapture_award();
}

}  // namespace Zelvan
