// A white rectangle whose width or height follows a tween, away from its anchor: a mask that reveals a picture.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/changes/TweenTarget.h"

namespace Zelvan {

class ZVAreaGrow : public ZVUIBase, public TweenTarget {
public:
    static constexpr char widthKey[] = "textureW", heightKey[] = "textureH";

    explicit ZVAreaGrow(const Size& size);
    void updateTweenAction(float value, const char* key) override;
};

}  // namespace Zelvan
