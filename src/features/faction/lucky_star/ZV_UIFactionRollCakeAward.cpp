#include "features/faction/lucky_star/ZV_UIFactionRollCakeAward.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "engine/text/Label.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCake.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"

namespace Zelvan {

namespace {
constexpr int exitTouched = 20;
constexpr Color3 ink(0, 0, 0), headingColour(187, 68, 62);

constexpr char personalRules[] =
    "1.每周日晚12点按最高单日积分排名发放奖励。\n"
    "2.排名以一周内最高的单日积分为准。\n"
    "3.第一名，获得200万铜钱、5000声望。\n"
    "4.第二名，获得100万铜钱、3000声望。\n"
    "5.第三名，获得50万铜钱、1000声望。\n"
    "6.其他名次，获得50万铜钱、500声望。";
constexpr char factionRules[] =
    "1.帮派总分为所有帮内成员最高单日积分总和。\n"
    "2.每参与一个人，所有参与成员额外增加50声望。\n"
    "3.帮派总分达到2500，全体成员奖励100万铜钱。\n"
    "4.帮派总分达到2000，全体成员奖励50万铜钱。\n"
    "5.帮派总分达到1000，全体成员奖励10万铜钱。";
}  // namespace

ZV_UIFactionRollCakeAward::ZV_UIFactionRollCakeAward() {
    setCloseOnOutsideTouch(true);
}

void ZV_UIFactionRollCakeAward::config() {
    ZVWindows::config();
    setConstants({{"award_title_y", 323}, {"award_text_y", 277}, {"exit_y", 70}});
}

void ZV_UIFactionRollCakeAward::loadUIFace() {
    setBackground("ui_factionrollcake", "帮派吉星高照_奖励框背景.png");
    getCloseButton()->setVisible(false);  // the picture has no cross
    const float middle = getContentSize().width / 2;
    heading_ = place(label("", 21, headingColour), topCenter, middle, getFloatConfig("award_title_y"), this);
    rules_ = place(ZV_UITextSprite::object(), topCenter, middle, getFloatConfig("award_text_y"), this);
    rules_->setFontSize(19.95f);
    place(smallButton("关闭", this, exitTouched), center, middle, getFloatConfig("exit_y"), this);
    scalePanel(this);
}

void ZV_UIFactionRollCakeAward::use_personal_award() {
    show("个人成绩奖励规则", personalRules);
}

void ZV_UIFactionRollCakeAward::use_faction_award() {
    show("帮派成绩奖励规则", factionRules);
}

void ZV_UIFactionRollCakeAward::show(const char* title, const char* rules) {
    heading_->setString(title);
    rules_->removeAllText();
    rules_->addText(rules, ink);
    rules_->generate();
}

void ZV_UIFactionRollCakeAward::ZVOnTouch(Object*, int tag) {
    if (tag == exitTouched) closePanel(panel::factionRollCakeAward);
}

void ZV_UIFactionRollCakeAward::onExit() {
    const auto* game = openPanel<ZV_UIFactionRollCake>(panel::factionRollCake);
    if (game && game->isRunning() && !game->getArea()->getIsRolling()) game->getArea()->animate_start();
    ZVWindows::onExit();
}

}  // namespace Zelvan
