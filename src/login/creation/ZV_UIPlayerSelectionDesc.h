// One column of a job's description, which unrolls from the top.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/changes/TweenTarget.h"

namespace Zelvan {

class ZV_UIPlayerSelectionDesc : public ZVUIBase, public TweenTarget {
public:
    static ZV_UIPlayerSelectionDesc* object();

    // Rolls the picture up and lets it down after the delay. Answers when it will hang whole.
    float unroll(float delay);

    float getHeightVisible() const { return textureH(); }
    void setHeight_visible(float height) { setTextureH(height); }
    void updateTweenAction(float value, const char*) override { setHeight_visible(value); }
};

}  // namespace Zelvan
