// The library's meridian chart: a strip of nine pictures with ten points each. The levels bought are lit; a touch on
// the next point buys it.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <optional>
#include <vector>

namespace Zelvan {

class LoopedIcon;
class ZVButton;
class ZVUIScroll;
class ZV_UILibrary;
class ZV_UITextSprite;

class ZV_UILibraryGraph : public ZVUIBase {
public:
    static constexpr int pointTouched = 3;  // to the parent, with the point's index

    explicit ZV_UILibraryGraph(ZV_UILibrary& window);
    void config() override;
    void initControls() override;  // once it has its parent

    bool getLocked() const { return isLighting_; }  // from the touch on a point until its level is bought

    void refresh();
    void refreshNextTip();
    void limit_pos(bool animated);  // the next point comes to the middle, and the strip goes no further
    void event_point(int index);

private:
    struct ChartPoint {  // children
        ZVButton* button;
        LoopedIcon* holder;
        ZVUIBase* tipLine;
        ZV_UITextSprite* tipText;
    };
    struct Spot;

    void addPoint(ZVUIBase* picture, const Spot& spot);
    float levelsHeight() const;
    void set_indicator();
    void set_tip_by_index(int index, float seconds = 0);
    void unlock_level_effect(int index);
    void callbackEventPoint(float);

    ZV_UILibrary& window_;
    ZVUIScroll* scroll_ = nullptr;
    ZVUIBase *area_ = nullptr, *indicatorDot_ = nullptr;
    std::vector<ChartPoint> points_;
    std::optional<int> next_;  // the first point that isn't lit; none before the levels are known
    bool isLighting_ = false;
};

}  // namespace Zelvan
