// The settings: the music's volume, other players in towns, downloads over the mobile network. Each change is stored at
// once.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVSlider;

class ZV_UISysSettingDeepContentTemplateTop : public ZVContentPlaneBase {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addTitle(const std::string& text, const char* x, const char* y);
    ZVUIBase* addSwitch(const std::string& caption, const char* y, int tag, const char* setting);  // answers its tick
    void sliderAction();

    ZVSlider* slider_ = nullptr;
    ZVUIBase *hidePlayersTick_ = nullptr, *mobileNetTick_ = nullptr;
};

}  // namespace Zelvan
