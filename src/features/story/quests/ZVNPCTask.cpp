#include "features/story/quests/ZVNPCTask.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float textWidth = 400;

Color3 colourOfState(const std::string& state) {
    constexpr std::pair<const char*, Color3> colours[] = {
        {"（完成）", green}, {"（可完成）", green}, {"（可接）", yellow}, {"（已接）", white}};
    for (const auto& [words, colour] : colours)
        if (state.find(words) != std::string::npos) return colour;
    return red;
}
}  // namespace

ZVNPCTask::ZVNPCTask() : button_(ZVButton::object()), text_(ZV_UITextSprite::object()) {
    ZVNPCTask::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    addChild(button_);
    addChild(text_);
}

ZVNPCTask* ZVNPCTask::objectWithTask(const std::string& title) {
    auto* row = autoreleased(new ZVNPCTask);
    row->initWithTask(title);
    return row;
}

void ZVNPCTask::config() {
    ZVUIBase::config();
    setConstants({{"width", 457}, {"height", 62}, {"indent", 19}});
}

void ZVNPCTask::initWithTask(const std::string& title) {
    const std::vector<std::string> found = regexMatches("(.+)(（.+）$)()", title);  // all, the name, the state
    const bool hasState = found.size() > 2;
    text_->setAlignment(ZV_UITextSprite::left);
    text_->addText(hasState ? found[1] : title, yellow);
    if (hasState) text_->addText(found[2], colourOfState(found[2]));
    text_->generate(textWidth);

    button_->changeTouchPriority(touchBase::button);
    button_->setSwallowsTouches(true);
    button_->setFrame("ui_npcdialog", "npc任务条_正常.png", "npc任务条_高亮.png");
    initControls();
}

void ZVNPCTask::initControls() {
    const Size size = getContentSize();
    button_->setAnchorPoint(center);
    button_->setPosition(size.width / 2, size.height / 2);
    text_->setAnchorPoint(centerLeft);
    text_->setPosition(getFloatConfig("indent"), size.height / 2);
}

void ZVNPCTask::setTouchArea(float width, float spacing) {
    button_->setTouchArea({0, -spacing / 2, width, getContentSize().height + spacing});
}

}  // namespace Zelvan
