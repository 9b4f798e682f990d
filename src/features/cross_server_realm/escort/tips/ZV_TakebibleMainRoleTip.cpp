#include "features/cross_server_realm/escort/tips/ZV_TakebibleMainRoleTip.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 10;
}

void ZV_TakebibleMainRoleTip::loadUIFace() {
    ZV_UITextSprite* text = lines(textWidth);
    addOwner(text);
    if (!isOfMonk())
        text->addText(
            formatText("被截次数：%d/%d\n", numOf(told(), "be_rob_times"), numOf(told(), "total_can_rob_times")),
            white);
    text->addText(formatText("护送获得：%d铜币 %d声望\n", numOf(told(), "award_coin"), numOf(told(), "award_fame")),
                  green);
    if (!isOfMonk())
        text->addText("目标等级越低，拦劫获得越少\n", grey);
    else if (boolOf(templateData(), "is_show_monster"))
        text->addText("需要击杀前来拦截的金角大王\n", grey);
    text->generate();

    Node* foot = protectionCountdown();
    if (!foot) foot = smallButton("确定", this, okTouched);
    place(foot, bottomCenter, width / 2, buttonsY, this);
    finishFace(text, {width, text->getHeight() + foot->getContentSize().height + margins});
}

void ZV_TakebibleMainRoleTip::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) closeWindow();
}

}  // namespace Zelvan
