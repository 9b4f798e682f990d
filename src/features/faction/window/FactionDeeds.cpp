#include "features/faction/window/FactionDeeds.h"

#include "UI/Hints.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "game/chat/FriendResults.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Friend.h"

namespace Zelvan {

namespace {
void finish(int result) {
    if (result != factionDone) return;
    showHint("成功", successIcon);
    requestFactionMembers(ownFactionId());
    Module_Faction::_instance()->sendMy_faction_info();  // it counts them
}
}  // namespace

void tellFactionDeed(Dictionary* reply, AsyncDataTag_ tag) {
    using namespace reply::faction;
    if (tag == reply::friend_::add_friend_faction) showAddFriendResult(reply);
    if (tag == found_faction)
        showResult(reply, {{3, "阵营错误"},
                           {4, "铜钱不足"},
                           {5, "已是帮派成员"},
                           {6, "只能创建1个帮派"},
                           {7, "帮派名称已经存在"},
                           {8, "帮派名称不允许"},
                           {9, "帮派描述不允许"}});
    if (tag == appoint_job)
        finish(showResult(
            reply, {{18, "没有管理权限"}, {21, "无此会员"}, {22, "已达到管理员人数上限"}, {23, "玩家已有职务"}}));
    if (tag == dismiss_job) finish(showResult(reply, {{18, "没有管理权限"}, {24, "无此职务"}}));
    if (tag == kickout_member)
        finish(showResult(reply, {{12, "所在帮派参加了帮派战"},
                                  {13, "正在奖励吉星高照"},
                                  {18, "没有管理权限"},
                                  {21, "无此会员"},
                                  {23, "玩家已有职务"}}));
    if (tag == accept_request) {
        const int result = showResult(reply, {{5, "已经加入别的帮派"},
                                              {12, "参加帮派战中"},
                                              {16, "申请不存在"},
                                              {17, "帮派不存在"},
                                              {18, "没有管理权限"},
                                              {19, "帮派人数上限"}});
        if (result == factionDone) Module_Faction::_instance()->sendMy_faction_info();
    }
    if (tag == deny_request) showResult(reply, {{16, "帮派不存在"}, {20, "没有管理权限"}});
    if (tag == clean_faction_request) showResult(reply, {{17, "帮派不存在"}, {18, "没有管理权限"}});
}

}  // namespace Zelvan
