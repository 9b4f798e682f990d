#include "scene/hud/MenuItems.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/ZVWorld.h"
#include "game/bag/RoleList.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

namespace {
void openDeploy() {
    if (!ZVGuide::_instance()->openDeployDialog()) openWithBackdrop(panel::deploy);
}

void openMap() {
    if (ZVScene* scene = currentScene()) scene->displayWorldMap(true, 0);
}

// Standing up ends the practice on the server too.
void togglePractice() {
    ZVRoleSprite* role = mainRole();
    if (!role) return;
    if (!findPanel(panel::playerPractice)) return world()->doPractice();
    role->setStand(role->getRunningDir());
    closeAllPanels();
}

constexpr int noButton = -1;

struct Item {
    e_QNTMenuItemType type;
    int order;
    const char* word;
    void (*open)();
};

constexpr Item items[] = {
    {menuItem::role, 0, "人物", [] { openWithBackdrop(panel::roleList); }},
    {function::deploy, 1, "布阵", openDeploy},
    {function::upgrade, 2, "强化", [] { openRoleList(panel::upgradeTopBar, panel::upgradePlane); }},
    {function::research, 3, "奇术", [] { openWithBackdrop(panel::research); }},
    {function::fate, 4, "命格", [] { openRoleList(panel::fateRoleListNavBar, panel::fateBag); }},
    {function::sealSoul, 5, "封灵", [] { openRoleList(panel::roleListSoulNavBar, panel::soulPlane); }},
    {function::superNatural, 6, "神通", [] { openWithBackdrop(panel::superNatural); }},
    {function::faction, 7, "帮派", [] { openWithBackdrop(panel::faction); }},
    {function::library, 8, "藏经阁", [] { pushPanel(panel::library); }},
    {menuItem::dragonball, 9, "龙珠", [] { pushPanel(panel::dragonballBag); }},
    {function::worldMap, 10, "地图", openMap},
    {menuItem::quests, 11, "任务", [] { openWithBackdrop(panel::quest); }},
    {menuItem::system, 12, "系统", [] { openWithBackdrop(panel::systemPlane); }},
    {menuItem::bag, noButton, "背包", [] { openWithBackdrop(panel::roleBag); }},
    {function::tactics, noButton, "战法", nullptr},
    {function::practice, noButton, "练功", togglePractice},
    {function::farm, noButton, "药园", [] { openWithBackdrop(panel::farmland); }},
};

const Item* itemOf(e_QNTMenuItemType type) {
    for (const Item& item : items)
        if (item.type == type) return &item;
    return nullptr;
}
}  // namespace

int getOrderIdByType(e_QNTMenuItemType type) {
    const Item* item = itemOf(type);
    return item ? item->order : noButton;
}

bool standsInColumn(e_QNTMenuItemType type) {
    return type == function::worldMap || type == function::practice || type == menuItem::quests ||
           type == menuItem::system;
}

std::string getMenuResName(e_QNTMenuItemType type, bool halo) {
    const Item* item = itemOf(type);
    if (!item) return "";
    return halo ? formatText("菜单项_%s_光.png", item->word) : formatText("菜单项_%s.png", item->word);
}

void openMenuItem(e_QNTMenuItemType type) {
    const Item* item = itemOf(type);
    if (item && item->open) item->open();
}

}  // namespace Zelvan
