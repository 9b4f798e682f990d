#include "features/story/sweeps/ZV_UIMissionPracticeBaseMonsterTemplate.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/story/sweeps/SweepInks.h"

namespace Zelvan {

namespace {
constexpr float textWidth = 280;
}

void ZV_UIMissionPracticeBaseMonsterTemplate::loadUIFace() {
    text_ = place(ZV_UITextSprite::object(), bottomLeft, 0, 0, this);
    text_->setFixedWidth(textWidth);
}

Size ZV_UIMissionPracticeBaseMonsterTemplate::show(const std::string& lines) {
    text_->removeAllText();
    text_->addText(lines, sweepInk::list);
    text_->generate();
    return text_->getSize();
}

}  // namespace Zelvan
