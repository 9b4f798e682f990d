#include "features/farm/peaches/ZV_UIPeachRole.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "engine/actions/changes/FadeTo.h"

namespace Zelvan {

namespace {
constexpr int bubbleTag = 6;
constexpr float textIndent = 20, textWidth = 200;
constexpr float fadeSeconds = 0.3f, shownSeconds = 3;
constexpr Color3 ink(129, 82, 30);
}  // namespace

ZV_UIPeachRole::ZV_UIPeachRole() {
    ZV_UIPeachRole::config();
}

ZV_UIPeachRole* ZV_UIPeachRole::object() {
    return autoreleased(new ZV_UIPeachRole);
}

void ZV_UIPeachRole::config() {
    ZVUIBase::config();
    setConstants({{"peach_text_y", 16}, {"peach_text_s", 6}, {"main_sprite_x", 10}, {"main_sprite_y", 70}});
}

bool ZV_UIPeachRole::initWithRolePlist(const std::string& name, const std::string& file) {
    const bool isReady = ZVRoleSprite::initWithRolePlist(name, file);
    setDisableAsyncLoadres(true);
    settransport_use_stand_action(true);
    adjustsBody_ = false;
    initControls();
    return isReady;
}

void ZV_UIPeachRole::initControls() {
    bubble_ = picture("ui_peach", "偷仙桃_对话框.png");
    bubble_->setAnchorPoint({0.3f, 0.2f});
    addNodeToTopArea(bubble_, bubbleTag);
    const float scale = getFit() ? uiScale() : 1;
    bubbleText_ = place(ZV_UITextSprite::object(), topLeft, textIndent * scale,
                        bubble_->getHeight() - getFloatConfig("peach_text_y") * scale, bubble_);
    bubbleText_->setFixedWidth(textWidth * scale);
    bubbleText_->setLineSpacing(getFloatConfig("peach_text_s") * scale);
    bubble_->setOpacity(0);
}

void ZV_UIPeachRole::setStand(bool right) {
    ZVRoleSprite::setStand(right);
    if (!adjustsBody_) return;
    bubble_->setAnchorPoint({0.3f, -0.3f});
    const float x = getFloatConfig("main_sprite_x");
    getMainSprite()->setPosition(right ? -x : x, getFloatConfig("main_sprite_y"));
}

void ZV_UIPeachRole::set_msg(const std::string& text) {
    bubbleText_->removeAllText();
    bubbleText_->addText(text, ink);
    bubbleText_->generate();
    show_msg(false);
}

void ZV_UIPeachRole::show_msg(bool shown) {
    for (ZVUIBase* part : std::initializer_list<ZVUIBase*>{bubble_, bubbleText_}) {
        part->stopAllActions();
        part->run(FadeTo::create(fadeSeconds, shown ? 255 : 0));
    }
}

void ZV_UIPeachRole::show_msg_animate() {
    show_msg(true);
    after(this, shownSeconds, [this] { show_msg(false); });
}

}  // namespace Zelvan
