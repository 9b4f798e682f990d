#include "battle/strip/ZV_FightMetaStatus.h"

#include "UI/Build.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UILink.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/RepeatForever.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr float iconScale = 2, textSize = 21;
}

ZV_FightMetaStatus::ZV_FightMetaStatus(Type type)
    : icon_(place(ZVUIBase::object(), center, 0, 0, this)),
      text_(place(Outlined<ZV_UILink>::object(), centerLeft, 0, 0, this)),
      type_(type) {
    ZV_FightMetaStatus::config();
}

void ZV_FightMetaStatus::config() {
    ZVUIBase::config();
    setConstants({{"text_x_off", 5}});
}

void ZV_FightMetaStatus::set_direction(bool left) {
    const Size size = icon_->getContentSize();
    const float gap = getFloatConfig("text_x_off");
    setContentSize(size);
    icon_->setPosition(size.width / 2, size.height / 2);
    text_->setAnchorPoint(left ? centerLeft : centerRight);
    text_->setPosition(left ? size.width + gap : -gap, size.height / 2);
}

void ZV_FightMetaStatus::set_icon_effect(const std::string& file) {
    Animation* animation = ZVRoleHelper::_instance()->createAnimationWithPlistNew(file);
    if (!animation) return;
    icon_->stopAllActions();
    icon_->run(RepeatForever::create(Animate::create(animation)));
    icon_->setScale(iconScale);
    icon_->setDisplayFrame(animation->firstFrame());
}

void ZV_FightMetaStatus::show(const std::string& iconFile, const std::string& text) {
    show(iconFile, text, yellow);
}

void ZV_FightMetaStatus::show(const std::string& iconFile, const std::string& text, const Color3& colour) {
    set_icon_effect(iconFile);
    text_->removeAllText();
    text_->addText(text, colour, textSize);
    text_->generate();
}

}  // namespace Zelvan
