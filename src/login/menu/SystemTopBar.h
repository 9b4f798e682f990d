// The bar of the system menu and the screens behind it: its left end leads to the menu, its cross closes all panels.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class SystemTopBar : public ZV_UITopNavBarEx {
public:
    explicit SystemTopBar(const std::string& leftIcon);

    void onTouchLeft(void*) override;  // nothing, with the property "disable_return"
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
