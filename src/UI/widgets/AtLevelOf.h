// While this stands, new widgets take their touches at the level of a panel that exists already: for what a reply
// builds, when a tip or a window may lie on top.
#pragma once

#include "UI/Layers.h"
#include "UI/widgets/ZVUIBase.h"

#include <cstdlib>

namespace Zelvan {

class AtLevelOf {
public:
    explicit AtLevelOf(const ZVUIBase* panel) { ZVUIBase::setUIBaseTouchPriority(levelOf(panel->getTouchPriority())); }
    ~AtLevelOf() { ZVUIBase::setUIBaseTouchPriority(before_); }
    AtLevelOf(const AtLevelOf&) = delete;
    AtLevelOf& operator=(const AtLevelOf&) = delete;

private:
    static int levelOf(int priority) { return std::abs(priority) / touchBase::levelStep; }

    const int before_ = levelOf(ZVUIBase::calcTouchPriority(0));
};

}  // namespace Zelvan
