// The gold-oil exchange: oils for realm points, one more kind for each heaven of the zodiac that the player has passed.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZVFlipPlane;
class ZV_UIIndicator;
class ZV_UITextSprite;

class ZV_UIOilExchange : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void event_flip();
    void showPoints(int points);

    void async_handle_zodiac_info(Dictionary* reply);
    void async_handle_get_gold_oil(Dictionary* reply);

    std::vector<int> offered_;
    std::vector<std::vector<int>> oilsOfPage_;

    // Children.
    ZVFlipPlane* pages_ = nullptr;
    ZV_UIIndicator* dots_ = nullptr;
    ZV_UITextSprite* points_ = nullptr;
};

}  // namespace Zelvan
