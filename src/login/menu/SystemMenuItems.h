// The entries of the system menu, which depend on the platform and the server, and what each of them does.
#pragma once

#include <string>
#include <vector>

namespace Zelvan {

namespace systemItem {
enum { accountCentre = 0, settings = 1, forum = 3, bugReport, vip, exit, changeRole, firstOfPlatform = 1001 };
}

struct SettingItem {
    std::string imgFileName, text;
    int itemId;
    std::string imgPlist = "ui_systemplane_common";
};

std::vector<SettingItem> systemMenuItems();
void runSystemMenuItem(int itemId);

}  // namespace Zelvan
