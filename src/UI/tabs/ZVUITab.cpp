#include "UI/tabs/ZVUITab.h"

#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"

namespace Zelvan {

namespace {
constexpr float labelSize = 21;
constexpr int buttonData = 5;
}  // namespace

ZVUITab::ZVUITab() = default;

ZVUITab::~ZVUITab() = default;

void ZVUITab::addButton(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame,
                        const std::string& label) {
    ZVButton* button = ZVButton::object();
    button->setFrame(sheet, normalFrame, selectedFrame);
    if (!label.empty()) button->setString(label, labelSize);
    button->bindOnTouchWithTarget(this, box(buttonData), int(buttons_.size()));
    addChild(button);
    buttons_.push_back(button);
    if (buttons_.size() == 1) change(0, false);
}

ZVButton* ZVUITab::getButton(int index) const {
    return itemAt(buttons_, index);
}

void ZVUITab::enlarge(float heightFactor, float widthFactor) {
    for (ZVButton* button : buttons_) button->setTouchScale(heightFactor, widthFactor);
}

void ZVUITab::bind(Object* target, Call1 member) {
    if (member) changed_ = weakCallObject(target, member);
}

void ZVUITab::change(int index, bool notify) {
    ZVButton* button = getButton(index);
    if (!button || index == selected_) return;
    if (ZVButton* before = getButton(selected_)) before->switchState();
    button->switchState();
    selected_ = index;
    const Ref<CallAction> changed = changed_;
    if (!notify || !changed) return;
    changed->setObject(box(index + firstTab));
    changed->execute();
}

}  // namespace Zelvan
