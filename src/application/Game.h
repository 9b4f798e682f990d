// The application as the engine drives it: start, leaving the screen, coming back.
#pragma once

#include "engine/platform/Application.h"

namespace Zelvan {

class Game : public engine::Application {
public:
    bool launched() override;
    void toBackground() override;
    void toForeground() override;

    // The surface was made anew: what lay on the graphics card is gone.
    static void restoreGraphics();

private:
    void initAccountCentre();
};

}  // namespace Zelvan
