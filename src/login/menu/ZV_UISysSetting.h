// The screen of this phone's settings.
#pragma once

#include "login/menu/SystemScreen.h"

namespace Zelvan {

class ZV_UISysSetting : public SystemScreen {
public:
    ZV_UISysSetting();

    void config() override;
};

}  // namespace Zelvan
