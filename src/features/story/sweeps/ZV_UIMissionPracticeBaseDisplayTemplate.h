// The log of a sweep: a page that grows with every entry, the newest at its bottom. Its owner tells the scroll.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIMissionPracticeBaseDisplayTemplate : public ZVContentPlaneBase {
public:
    // Both give the size that the page needs now.
    Size clear(bool placeholder);  // the placeholder is a word of advice
    Size add(ZVUIBase* entry);

    void loadUIFace() override;

private:
    ZV_UITextSprite* advice_ = nullptr;  // child
    ZVUIBase* entries_ = nullptr;        // child; its origin is their top left corner
    Size filled_;
};

}  // namespace Zelvan
