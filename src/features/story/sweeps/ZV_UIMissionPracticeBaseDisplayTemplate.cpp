#include "features/story/sweeps/ZV_UIMissionPracticeBaseDisplayTemplate.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/story/sweeps/SweepInks.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float adviceWidth = 480;
}

void ZV_UIMissionPracticeBaseDisplayTemplate::loadUIFace() {
    advice_ = place(ZV_UITextSprite::object(), bottomLeft, 0, 0, this);
    advice_->addText("\n挂机小提示：", sweepInk::heading);
    advice_->addText("\n\n请保证背包有足够空间来拾取战利品", sweepInk::note);
    advice_->setFixedWidth(adviceWidth);
    advice_->generate();
    advice_->setVisible(false);
    entries_ = place(ZVUIBase::object(), bottomLeft, 0, 0, this);
}

Size ZV_UIMissionPracticeBaseDisplayTemplate::clear(bool placeholder) {
    entries_->removeAllChildren();
    advice_->setVisible(placeholder);
    filled_ = {};
    return placeholder ? advice_->getSize() : filled_;
}

Size ZV_UIMissionPracticeBaseDisplayTemplate::add(ZVUIBase* entry) {
    advice_->setVisible(false);
    place(entry, topLeft, 0, -filled_.height, entries_);
    filled_ = {std::max(filled_.width, entry->getWidth()), filled_.height + entry->getHeight()};
    entries_->setY(filled_.height);
    return filled_;
}

}  // namespace Zelvan
