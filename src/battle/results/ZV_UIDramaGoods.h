// A message in a story, such as a gift. Whoever opens it binds its button, and closes it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIDramaGoods : public ZVContentPlaneBase {
public:
    void config() override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;

    void setText(const std::string& text);  // adds to what is there
    ZVButton* getOK() const { return ok_; }

private:
    // Children.
    ZVButton* ok_ = nullptr;
    ZV_UITextSprite* text_ = nullptr;
};

}  // namespace Zelvan
