#include "login/menu/SystemMenuItems.h"

#include "AccountCenter/AccountCentrePluginBase.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Callbacks.h"
#include "core/Settings.h"
#include "core/Text.h"
#include "core/java/ZVJniCommon.h"
#include "game/VipPanel.h"
#include "game/ZVCommonFunctions.h"

#include <string_view>

namespace Zelvan {

namespace {
constexpr std::string_view ownEdition = "qnta";
constexpr int platformButtonsServed = 4;

// Partners whose account system serves an entry itself, when it is sent this order.
constexpr struct {
    std::string_view platform;
    int itemId, order;
} partnerOrders[] = {
    {"partner1", systemItem::forum, 9092}, {"partner1", systemItem::exit, 9090},
    {"partner2", systemItem::forum, 1005}, {"partner2", systemItem::bugReport, 1004},
    {"partner2", systemItem::exit, 1006},
};
constexpr std::string_view partnerWithRechargeButtons = "partner3";

ZVGameAccountDelegate* account() {
    return ZVGameAccountDelegate::_instance();
}

void addPartnersItems(std::vector<SettingItem>& items) {
    items.push_back({"退出账号.png", "退出账号", systemItem::exit});
    const int count = ZVJniCommon::getSystemPanelExtButtonCount();
    for (int i = 0; i < count; ++i)
        items.push_back({ZVJniCommon::getSystemPanelExtButtonImgFileName(i),
                         ZVJniCommon::getSystemPanelExtButtonText(i), systemItem::firstOfPlatform + i,
                         ZVJniCommon::getSystemPanelExtButtonImgPlist(i)});
}

void openForum() {
    const std::string& platform = account()->getPlatformName();
    const std::string address = settings().forum + (platform == ownEdition ? "" : escapeQuery(platform));
    if (isWebAddress(address)) ZVJniCommon::WebViewOpenExtUrl(address);
}

void openVipLevels() {
    openWithBackdrop(panel::vipLevel);
    if (auto* levels = openPanel<VipPanel>(panel::vipLevel))
        levels->setBlock(callClosure([] { openWithBackdrop(panel::systemPlane); }));
}

void logOut() {
    ZVJniCommon::accountLogout();
    account()->did_logout();
}

void changeRole() {
    AccountCentrePluginBase* centre = account()->accountCentre();
    if (account()->getPlatformName() == ownEdition && !centre->is_loggedin()) return centre->show_account_ui();
    account()->show_server_selection_ui();
}

void pressPlatformButton(int button) {
    if (button < 0 || button >= platformButtonsServed) return;
    if (account()->getPlatformName() == partnerWithRechargeButtons) ZVCommonFunctions::open_recharge_dialog();
    ZVJniCommon::systemPanelExtButtonCallback(button);
}
}  // namespace

std::vector<SettingItem> systemMenuItems() {
    std::vector<SettingItem> items = {{"账号管理.png", "切换角色", systemItem::changeRole}};
    if (account()->is_enable_account_ui()) items.push_back({"成就面板.png", "账号管理", systemItem::accountCentre});
    items.push_back({"系统设置.png", "系统设置", systemItem::settings});
    items.push_back({"论坛交流.png", "论坛交流", systemItem::forum});
    items.push_back({"BUG提交.png", "BUG提交", systemItem::bugReport});
    if (account()->is_assoc_paltform()) addPartnersItems(items);
    if (ZVCommonFunctions::isVipEnabled()) items.push_back({"VIP详情.png", "VIP详情", systemItem::vip});
    return items;
}

void runSystemMenuItem(int itemId) {
    for (const auto& partner : partnerOrders)
        if (partner.itemId == itemId && partner.platform == account()->getPlatformName())
            return ZVJniCommon::sendACOtherOrder(partner.order);
    switch (itemId) {
        case systemItem::accountCentre: return account()->show_account_ui();
        case systemItem::settings: return openWithBackdrop(panel::sysSetting);
        case systemItem::forum: return openForum();
        case systemItem::bugReport: return openWithBackdrop(panel::gm);
        case systemItem::vip: return openVipLevels();
        case systemItem::exit: return logOut();
        case systemItem::changeRole: return changeRole();
        default: return pressPlatformButton(itemId - systemItem::firstOfPlatform);
    }
}

}  // namespace Zelvan
