#include "features/challenges/tower/ZV_UITowerUnitsMgr.h"

#include "engine/actions/changes/MoveTo.h"

#include <algorithm>

namespace Zelvan {

void ZV_UITowerUnitsMgr::reset() {
    if (getCurContent()) slide(getCurContent()->getY(), 0);
}

void ZV_UITowerUnitsMgr::moveUintsTo(int dy, float seconds) {
    if (!getCurContent()) return;
    const float hidden = getCurContent()->getContentSize().height - getContentSize().height;
    slide(std::max(goalY_ - dy, -hidden), seconds);
}

void ZV_UITowerUnitsMgr::slide(float y, float seconds) {
    goalY_ = y;
    strip_->stopAllActions();
    if (seconds <= 0) return strip_->setY(y);
    strip_->run(MoveTo::create(seconds, {strip_->getX(), y}));
}

}  // namespace Zelvan
