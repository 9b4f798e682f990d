#include "scene/hud/ZV_UITipGuide.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "scene/SceneAccess.h"
#include "scene/guide/ZVGuide.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVMenuBarSystem.h"

#include <algorithm>

namespace Zelvan {

namespace {
// By function id; those below 0 tell of the account.
constexpr struct {
    int id;
    const char* picture;
} pictures[] = {
    {-2, "功能引导_账号安全"},  {-1, "功能引导_充值绑定Rakvi账号"},
    {1, "功能引导_强化"},       {2, "功能引导_培养"},
    {3, "功能引导_布阵菜单"},   {8, "功能引导_奇术"},
    {9, "功能引导_购买坐骑"},   {11, "功能引导_好友"},
    {13, "功能引导_帮派"},      {15, "功能引导_药园"},
    {23, "功能引导_英雄副本"},  {24, "功能引导_命格"},
    {26, "功能引导_招财神符"},  {35, "功能引导_练功"},
    {37, "功能引导_大乱斗"},    {38, "功能引导_副本扫荡"},
    {40, "功能引导_购买体力"},  {41, "功能引导_竞技场"},
    {42, "功能引导_神秘商店"},  {43, "功能引导_发财树"},
    {44, "ui_takebible_guide"}, {46, "功能引导_爬塔"},
    {48, "功能引导_封灵"},      {54, "功能引导_吉星高照"},
    {55, "功能引导_拜关公"},    {72, "功能引导_护送取经"},
};

const char* pictureOf(int id) {
    for (const auto& row : pictures)
        if (row.id == id) return row.picture;
    return nullptr;
}
}  // namespace

ZV_UITipGuide* ZV_UITipGuide::_instance() {
    static ZV_UITipGuide instance;
    return &instance;
}

bool ZV_UITipGuide::filter(int id) {
    return !townScene() || id == function::practice;
}

void ZV_UITipGuide::show_tip() {
    if (!queue_.empty()) show_tip(queue_.front());
}

void ZV_UITipGuide::show_tip(int id) {
    if (!townScene()) return;
    if (const auto queued = std::ranges::find(queue_, id); queued != queue_.end()) queue_.erase(queued);
    if (filter(id)) return showNext();  // it must not hold up those behind it

    const char* picture = pictureOf(id);
    auto* window = picture ? pushPanel<ZV_FunctionTipWnd>(panel::functionTipWnd) : nullptr;
    if (window) {
        window->setTip_menu_type(id);
        window->setTipImage(picture);
    } else if (const UILayer_Main* hud = currentHud()) {
        hud->getMenuBar()->addMenuWithAnimation(id);
    }
}

void ZV_UITipGuide::flyIn(int id) {
    const UILayer_Main* hud = townHud();
    if (hud && id > 0)
        hud->getMenuBar()->addMenuWithAnimation(id);
    else
        _instance()->show_tip();
}

void ZV_UITipGuide::showNext() {
    if (queue_.empty())
        resumeTutorial();
    else
        show_tip();
}

void ZV_UITipGuide::resumeTutorial() {
    ZVGuide::_instance()->ShowGuide();
    world()->set(box(true), key::is_handle_function_list);
}

}  // namespace Zelvan
