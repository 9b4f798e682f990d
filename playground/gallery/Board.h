// The gallery's full-screen panel: a top bar and a section for each family of controls. Windows open in its middle.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class Board : public ZVContentPlaneBase {
public:
    static constexpr int type = 31;  // no panel of the game has it

    void loadUIFace() override;
    void appearDidFinish() override;
};

}  // namespace Zelvan
