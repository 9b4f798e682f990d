// A partner's card in the garden's dialogs: portrait, name, level and, for planting, attributes.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <optional>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFarmlandPlantPage : public ZVContentPlaneBase {
public:
    static constexpr AsyncDataTag_ partnerGiven = 1;
    static constexpr int innState = 6;  // of a partner who waits at the inn

    void showLevel(int level);

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* partner, AsyncDataTag_ tag) override;

private:
    void async_handle_get_player_roleinfo_list(Dictionary* partner);
    void showPortrait(const std::string& sign);

    // Children.
    ZVUIBase *frame_ = nullptr, *portrait_ = nullptr;
    ZV_UITextSprite* text_ = nullptr;

    std::optional<int> shownRole_;
    int shownLevel_ = 0;
};

}  // namespace Zelvan
