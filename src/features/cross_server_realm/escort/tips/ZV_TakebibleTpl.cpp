#include "features/cross_server_realm/escort/tips/ZV_TakebibleTpl.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "game/OwnPlayer.h"
#include "protocol/Module_St_take_bible.h"
#include "protocol/Module_Take_bible.h"

namespace Zelvan {

namespace {
enum { robTouched = 10, cancelTouched };
constexpr Color3 blue(0, 0, 255);
}  // namespace

// On the main server the monk is left to the kings.
bool ZV_TakebibleTpl::isOpenToRobbers() const {
    return (inRealm() || !isOfMonk()) && !boolOf(told(), "is_robbed");
}

bool ZV_TakebibleTpl::isRobbedBare() const {
    return numOf(told(), "be_rob_times") == numOf(told(), "total_can_rob_times");
}

// The realm gives its own reasons when it refuses.
bool ZV_TakebibleTpl::offersRob() const {
    return isOpenToRobbers() && (inRealm() || (boolOf(templateData(), "can_rob") && !isRobbedBare()));
}

ZV_UITextSprite* ZV_TakebibleTpl::describeEscort() const {
    ZV_UITextSprite* text = lines(textWidth);
    if (boolOf(told(), "is_robbed")) text->addText("【已拦劫过该玩家】\n");
    addOwner(text);
    if (isOpenToRobbers()) {
        text->addText(
            formatText("被拦劫次数：%d/%d\n", numOf(told(), "be_rob_times"), numOf(told(), "total_can_rob_times")),
            white);
        text->addText(formatText("拦劫获得：%d声望 %d铜币\n", numOf<unsigned short>(told(), "rob_fame"),
                                 numOf(told(), "rob_coin")),
                      green);
        if (isRobbedBare())
            text->addText("玩家已被劫光\n", blue);
        else
            text->addText("目标等级越低，拦劫获得越少\n", grey);
    }
    text->generate();
    return text;
}

void ZV_TakebibleTpl::loadUIFace() {
    ZV_UITextSprite* text = describeEscort();
    ZVButton* cancel = place(smallButton(isOfMonk() && !inRealm() ? "确认" : "取消", this, cancelTouched), bottomCenter,
                             width / 2, buttonsY, this);
    if (offersRob()) {
        ZVButton* rob = smallButton("拦劫", this, robTouched,
                                    valueAt(told(), inRealm() ? "take_bible_player/st_player_id" : "player_id"));
        place(rob, bottomCenter, (width - rob->getWidth()) / 2, buttonsY, this);
        cancel->setX((width + rob->getWidth()) / 2);
    }
    const float buttonHeight = cancel->getHeight();
    const Node* countdown = place(protectionCountdown(), bottomCenter, width / 2, buttonHeight + buttonsY, this);
    const float aboveButtons = countdown ? countdown->getContentSize().height : buttonHeight;
    finishFace(text, {width, text->getHeight() + aboveButtons + buttonHeight + margins});
}

void ZV_TakebibleTpl::ZVOnTouch(Object* data, int tag) {
    if (tag != robTouched && tag != cancelTouched) return;
    if (data && inRealm()) Module_St_take_bible::_instance()->sendRob(box(numOf(data)));
    if (data && !inRealm()) Module_Take_bible::_instance()->sendRob(box(numOf(data)));
    closeWindow();
}

}  // namespace Zelvan
