#include "features/partners/pet/ZV_UIPetAnimalWater.h"

#include "UI/Build.h"
#include "scene/Effects.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float waveScaleX = 2.32f, waveScaleY = 2.54f;
}

ZV_UIPetAnimalWater::ZV_UIPetAnimalWater() : wave_(ZVUIBase::object()) {
    ZV_UIPetAnimalWater::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    place(wave_, center, getWidth() / 2, getHeight() / 2, this);
    wave_->setScaleX(waveScaleX);
    wave_->setScaleY(waveScaleY);
    playLoop(wave_, "特效_水波.plist");
    set_mask("ui_pet_animal", "叶公好龙_遮罩.png");
}

void ZV_UIPetAnimalWater::config() {
    ZVUIBase::config();
    setConstants({{"width", 174}, {"height", 174}, {"water_y", 1}, {"water_h", 62}, {"water_off", 7}});
}

void ZV_UIPetAnimalWater::set_percent(float share) {
    const float rise = getFloatConfig("water_h") * std::clamp(share, 0.0f, 1.0f) + getFloatConfig("water_off");
    wave_->setAnchorPoint(topCenter);
    wave_->setY(getFloatConfig("water_y") + waveScaleY * rise);
}

}  // namespace Zelvan
