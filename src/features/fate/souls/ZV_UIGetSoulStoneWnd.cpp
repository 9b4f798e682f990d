#include "features/fate/souls/ZV_UIGetSoulStoneWnd.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "game/ActivityBoard.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Seal_soul.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/UILayer_Main.h"

namespace Zelvan {

namespace {
enum Claim { freeClaim, doubleClaim, tripleClaim };
constexpr int claimTouched = 10, claimed = 1;
constexpr int vipLevelToPay = 3, ingotsPerExtraShare = 100, boardRow = 12;
constexpr Color3 brown(150, 110, 60);

void onTouchGetStone(int type) {
    const auto claim = [type] { Module_Seal_soul::_instance()->sendGet_day_stone(box<unsigned char>(type)); };
    if (type == freeClaim) return claim();
    askSpend(formatText("要消耗%d元宝领取灵石吗?", ingotsPerExtraShare * type),
             type == doubleClaim ? "get_double_stone" : "get_triple_stone", claim);
}

void markAsClaimed() {
    const UILayer_Main* hud = townHud();
    if (ActivityStrip* strip = hud ? hud->getActivityArea() : nullptr) strip->showCell(sealStoneCell, false);
    tellActivityBoard(record({{"type", box(boardRow)}, {"is_can_get_stone", box(1)}, {"get_stone_state", box(2)}}));
}
}  // namespace

void ZV_UIGetSoulStoneWnd::config() {
    ZVWindows::config();
    setConstants({{"tip_string_y", 265}, {"stone_x", 90}, {"stone_y", 130}, {"stone_delta_x", 140}});
}

void ZV_UIGetSoulStoneWnd::loadUIFace() {
    setCloseOnOutsideTouch(true);
    setBackground("ui_windows_464_373", "wnd_464_373.png");
    setTitle("ui_soulcommon", "领取灵石文字.png");
    place(label("每日可领取一次灵石", 21, brown), center, getContentSize().width / 2, getFloatConfig("tip_string_y"),
          this);
    claims_ = {addClaim(freeClaim, "免费"), addClaim(doubleClaim, "两倍"), addClaim(tripleClaim, "三倍")};
    scalePanel(this);
}

ZVUIBase* ZV_UIGetSoulStoneWnd::addClaim(int type, const char* caption) {
    const int shares = type + 1;
    const float x = getFloatConfig("stone_x") + float(type) * getFloatConfig("stone_delta_x");
    ZVUIBase* heap = place(picture("ui_soulcommon", formatText("领取灵石%d.png", shares)), bottomCenter, x,
                           getFloatConfig("stone_y"), this);
    heap->setVisible(false);
    Label* amount = place(label("灵石", 21, orange), topCenter, heap->getWidth() / 2, 0, heap);
    watch(key::soul_stone_count, amount,
          [=](long long stones) { amount->setString(formatText("灵石 %lld", stones * shares)); });
    const auto button = type == freeClaim ? smallButton : spendButton;
    place(button(caption, this, claimTouched, box(type)), topCenter, heap->getWidth() / 2,
          -amount->getContentSize().height, heap);
    return heap;
}

void ZV_UIGetSoulStoneWnd::appearDidFinish() {
    offerClaims();
}

void ZV_UIGetSoulStoneWnd::offerClaims() {
    const bool mayPay = ZVCommonFunctions::getVipLevel() >= vipLevelToPay;
    for (ZVUIBase* claim : claims_) claim->setVisible(mayPay || claim == claims_[freeClaim]);
    if (!mayPay) claims_[freeClaim]->setX(getContentSize().width / 2);
}

void ZV_UIGetSoulStoneWnd::ZVOnTouch(Object* data, int tag) {
    if (tag == claimTouched) return onTouchGetStone(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIGetSoulStoneWnd::asyncProcessData(Dictionary* reply, int tag) {
    if (tag != reply::seal_soul::get_day_stone) return;
    const int state = showResult(reply,
                                 {{0, "领取失败"},
                                  {claimed, formatText("获得%d个灵石", numOf(reply, "stone_coun")), successIcon},
                                  {2, "元宝不足"},
                                  {3, ZVCommonFunctions::isVipEnabled() ? "需要VIP达到3级才能领取" : "该功能已关闭"}},
                                 "state");
    if (state == claimed) markAsClaimed();
    closePanelAround(this);
}

}  // namespace Zelvan
