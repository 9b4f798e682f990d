// A picture with hard pixels: stretched, a smooth one would blur into its neighbours on the sheet. These stay smooth.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class HardPicture : public ZVUIBase {
public:
    static HardPicture* object();
    void draw() override;
};

}  // namespace Zelvan
