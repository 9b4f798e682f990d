// A player of the server contest: level, worth, partners and dragon. Tell it all, then layout(), then show it.
#pragma once

#include "game/floating/ZV_UITip.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UITipServerWar : public ZV_UITip {
public:
    ZV_UITipServerWar();

    void set_basic(int level, long long worth);
    void set_role(const std::vector<int>& roleIds);
    void set_pet(int level, int stage);
    void layout();
    void show(Node* anchor) override;  // a name that is a text sprite stays lit while the tip is open

    void config() override;
    void initControls() override;
    void onExit() override;

private:
    void colourAnchor(const Color3& colour);

    // Children.
    ZV_UITextSprite *basic_ = nullptr, *partnersCaption_ = nullptr, *pet_ = nullptr;
    ZVUIBase* line_ = nullptr;
    std::vector<ZVUIBase*> heads_;

    Ref<Node> anchor_;
};

}  // namespace Zelvan
