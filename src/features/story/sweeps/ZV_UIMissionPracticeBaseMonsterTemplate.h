// What a sweep is up against: the monsters of a mission, or the hero missions that are left.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIMissionPracticeBaseMonsterTemplate : public ZVContentPlaneBase {
public:
    Size show(const std::string& lines);  // gives the size that the page needs now

    void loadUIFace() override;

private:
    ZV_UITextSprite* text_ = nullptr;  // child
};

}  // namespace Zelvan
