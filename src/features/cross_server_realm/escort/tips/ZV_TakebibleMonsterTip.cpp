#include "features/cross_server_realm/escort/tips/ZV_TakebibleMonsterTip.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "protocol/Module_Take_bible.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float wideText = 380, sideMargins = 26;
}

void ZV_TakebibleMonsterTip::loadUIFace() {
    const int kingsLeft = std::max(numOf(told(), "max_can_kill_times") - numOf(told(), "kill_times"), 0);
    ZV_UITextSprite* text = lines(wideText);
    text->addText("金角大王\n", orange);
    text->addText("拦截目标：", white);
    text->addText(textOf(told(), "nickname") + "\n", yellow);
    text->addText(formatText("剩余攻击次数：%d\n", numOf(told(), "rob_times")), white);
    text->addText(formatText("剩余怪物数量：%d\n", kingsLeft), white);
    text->addText(formatText("击杀获得：%d铜钱，%d声望\n", numOf(told(), "kill_award_coin"),
                             numOf<unsigned short>(told(), "kill_award_fame")),
                  white);
    text->addText("金角大王等级和护送者的等级相等\n", grey);
    text->generate();

    const float wholeWidth = text->getWidth() + sideMargins;
    const ZVButton* kill = place(smallButton("击杀", this, 0, memberOf(told(), "player_id")), bottomCenter,
                                 wholeWidth / 2, buttonsY, this);
    finishFace(text, {wholeWidth, text->getHeight() + kill->getHeight() + margins});
}

void ZV_TakebibleMonsterTip::ZVOnTouch(Object* data, int) {
    if (data) Module_Take_bible::_instance()->sendRob(box(numOf(data)));
    closeWindow();
}

}  // namespace Zelvan
