// The middle of the dragon-fish game: the painter, and her fish as it is painted, grows or bursts. Where an animation
// has no pictures, what follows it runs at once.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <functional>

namespace Zelvan {

class ZV_UIPeachRole;

class FishPainting : public ZVUIBase {
public:
    using Then = std::function<void()>;

    explicit FishPainting(const Size& face);

    void set_image_id(int imageId, int stage);  // no fish when either is 0
    void hideFish() { fish_->setVisible(false); }
    void hideName() { name_->setVisible(false); }

    void paint(int imageId, Then then);
    void grow(Then then);
    void burst(int stage, Then then);

private:
    void swingBrush();
    void showPainterAtWork(bool isAtWork);
    Point fromMiddle(const Point& offset, float shareOfHeight) const;

    // Children.
    ZV_UIPeachRole* painter_;
    ZVUIBase *painterAction_, *name_, *fish_;
};

}  // namespace Zelvan
