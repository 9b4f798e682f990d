// A bar that fills from left to right, in one of the game's skins. The caller sets its size. "progress" can be tweened.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/changes/TweenTarget.h"

#include <array>

namespace Zelvan {

class ZV_UIStyleBox;

class ZVProgressBar : public ZVUIBase, public TweenTarget {
public:
    static ZVProgressBar* getGreenOldProgressBar();
    static ZVProgressBar* getGreenProgressBar();
    static ZVProgressBar* getBlueProgressBar();
    static ZVProgressBar* getBloodBar();  // has its size already
    static ZVProgressBar* getRedSmallProgressBar();
    static ZVProgressBar* getOrangeSmallProgressBar();
    static ZVProgressBar* getYellowSmallProgressBar();
    static ZVProgressBar* getFarmlandGrowBar();
    static ZVProgressBar* getFactionBlueProgressBar();
    static ZVProgressBar* getWorldBossProgressBar();
    static ZVProgressBar* getFairyLandBossRedProgressBar();
    static ZVProgressBar* getFairyLandBossYellowProgressBar();

    // Left, middle and right of the background, the same of the fill, and the marker at its end; "" for none.
    using Skin = std::array<const char*, 7>;
    ZVProgressBar(const char* sheet, const Skin& frames);

    float getProgress() const { return progress_; }
    void setProgress(float share);  // 0 to 1

    // For work of unknown length: creeps on by itself until the work is done, and then is full.
    void startTick();
    void stopTick();

    void setContentSize(const Size& size) override;
    void update_layout() override;
    void updateTweenAction(float value, const char* key) override { setProgress(value); }
    void onExit() override;

private:
    ZVUIBase* addSlice(const char* sheet, const char* frame);
    void progressTick(float);
    void tweenTo(float share, float seconds);

    // Children.
    ZV_UIStyleBox* frame_;
    ZVUIBase *left_, *middle_, *right_, *marker_;
    Rect leftPicture_, rightPicture_;  // whole; a short fill shows parts of them
    float progress_ = 0;
    bool ticking_ = false;
};

}  // namespace Zelvan
