// What the system menu and the screens behind it share: the whole screen, with a bar and a sunk area under it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class SystemTopBar;

class SystemScreen : public ZVContentPlaneBase {
protected:
    explicit SystemScreen(SystemTopBar* bar);

    // Gives the content the area's picture and size, hangs it under the bar, and lets it build its face.
    void addArea(ZVContentPlaneBase* content);

private:
    SystemTopBar* const bar_;
};

}  // namespace Zelvan
