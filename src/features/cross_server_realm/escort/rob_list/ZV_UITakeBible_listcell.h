// One escort of the rob list: its owner, its envoy, the loot, and the button to rob it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <optional>

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UITakeBible_listcell : public ZVContentPlaneBase {
public:
    ZV_UITakeBible_listcell();

    void update_withinfo(Dictionary* entry);  // the escort that it shows already keeps its face

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_rob();

    // Children.
    ZV_UITextSprite *info_ = nullptr, *award_ = nullptr;
    ZVUIBase *envoy_ = nullptr, *enemyMark_ = nullptr;
    ZVButton* robButton_ = nullptr;

    std::optional<int> playerId_;
};

}  // namespace Zelvan
