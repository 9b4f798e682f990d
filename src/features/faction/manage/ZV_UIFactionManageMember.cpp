#include "features/faction/manage/ZV_UIFactionManageMember.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
enum { quitTouched = 40, seizeTouched = 41 };
constexpr int seized = 30;

void block_quit() {
    Module_Faction::_instance()->sendQuit_faction();
}

void block_seize() {
    Module_Faction::_instance()->sendSeize_the_throne();
}
}  // namespace

void ZV_UIFactionManageMember::config() {
    ZV_UIFactionManageBase::config();
    setConstants({{"quit_y", 54}, {"seize_y", 54}});
}

void ZV_UIFactionManageMember::loadUIFace() {
    ZV_UIFactionManageBase::loadUIFace();
    ui_quit();
    const ZV_UIFaction* window = factionWindow();
    if (window && window->getMasterNotLoggedLongTime()) ui_seize();
}

void ZV_UIFactionManageMember::ui_quit() {
    ZVUIBase* panel = add_option("退出", "帮派管理_解散退出.png");
    ZV_UITextSprite* warning = ZV_UITextSprite::object();
    warning->addText("离开帮派后，你将无依无靠四处漂泊\n请三思而行");
    addDescription(panel, warning);
    addButton(panel, "退出帮派", quitTouched, "quit_y");
}

void ZV_UIFactionManageMember::ui_seize() {
    ZVUIBase* panel = add_option("弹劾", "帮派管理_弹劾.png");
    ZV_UITextSprite* offer = ZV_UITextSprite::object();
    offer->addText("是否花费");
    offer->addText("100元宝", Color3(252, 151, 0));
    offer->addText("弹劾帮主？\n弹劾帮主后，你将成为新一任帮主！");
    addDescription(panel, offer);
    addButton(panel, "确定", seizeTouched, "seize_y");
}

void ZV_UIFactionManageMember::ZVOnTouch(Object* data, int tag) {
    if (tag == quitTouched) return event_quit();
    if (tag == seizeTouched) return event_seize();
    ZV_UIFactionManageBase::ZVOnTouch(data, tag);
}

void ZV_UIFactionManageMember::event_quit() {
    askOk("确定退出帮派?", block_quit);
}

void ZV_UIFactionManageMember::event_seize() {
    askOk("花费100元宝弹劾帮主?", block_seize);
}

void ZV_UIFactionManageMember::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::quit_faction) async_handle_quit_faction(reply);
    if (tag == reply::faction::seize_the_throne) async_handle_seize_the_throne(reply);
}

void ZV_UIFactionManageMember::async_handle_quit_faction(Dictionary* reply) {
    const int result = showResult(
        reply,
        {{12, "所在帮派参加了帮派战"}, {13, "正在奖励吉星高照"}, {27, "没有加入帮派"}, {28, "帮派会长，不能退出"}});
    if (result == factionDone) closePanelAround(this);
}

void ZV_UIFactionManageMember::async_handle_seize_the_throne(Dictionary* reply) {
    const int result =
        showResult(reply, {{12, "正在进行帮派战"}, {33, "元宝不足"}, {68, "弹劾失败"}, {69, "不能弹劾自己"}});
    if (result != seized) return;
    closePanelAround(this);
    showHint("弹劾成功", successIcon);
}

}  // namespace Zelvan
