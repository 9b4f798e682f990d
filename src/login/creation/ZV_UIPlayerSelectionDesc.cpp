#include "login/creation/ZV_UIPlayerSelectionDesc.h"

#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/Tween.h"

namespace Zelvan {

namespace {
constexpr float secondsPerUnit = 0.012f;
}

ZV_UIPlayerSelectionDesc* ZV_UIPlayerSelectionDesc::object() {
    return autoreleased(new ZV_UIPlayerSelectionDesc);
}

float ZV_UIPlayerSelectionDesc::unroll(float delay) {
    const float height = getContentSize().height, seconds = secondsPerUnit * height;
    setHeight_visible(0);
    run(Sequence::create({Delay::create(delay), Tween::create(seconds, "height_visible", 0, height)}));
    return delay + seconds;
}

}  // namespace Zelvan
