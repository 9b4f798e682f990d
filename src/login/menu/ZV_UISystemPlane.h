// The system menu: another role, the settings, the forum and what the platform adds.
#pragma once

#include "login/menu/SystemScreen.h"

namespace Zelvan {

class ZV_UISystemPlane : public SystemScreen {
public:
    ZV_UISystemPlane();
};

}  // namespace Zelvan
