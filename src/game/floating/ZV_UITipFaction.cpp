/*
 * Stacks buttons in a column, each with its own callback, and fits the panel around them. add_menu
 * only collects them and layout gives them their places, so layout comes after the last add_menu.
 * A touched button hands its callback through ZVOnTouch to event_button; the callback for closing
 * is separate and runs when the tip leaves the stage.
 */
#include "game/floating/ZV_UITipFaction.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "engine/actions/CallAction.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

ZV_UITipFaction::ZV_UITipFaction() = default;
ZV_UITipFaction::~ZV_UITipFaction() = default;

void ZV_UITipFaction::config() {
    ZV_UITip::config();
    setConstants({{"margin", 15}});
}

void ZV_UITipFaction::add_menu(const std::string& title, CallAction* callback) {
    Label* caption = label(title);
    ZVButton* button = blankButton(caption->getContentSize(), this, 0, callback);
    place(caption, bottomLeft, 0, 0, button);
    buttons_.push_back(place(button, bottomCenter, 0, 0, this));
}

void ZV_UITipFaction::set_block(CallAction* whenClosed) {
    whenClosed_ = whenClosed;
}

// Filled from the bottom, hence backwards, so that the first button ends on top. Two buttons 30
// high with a margin of 15 stand at 15 and 60, and the panel is 105 high.
void ZV_UITipFaction::layout() {
    const float margin = getFloatConfig("margin");
    Size size(2 * margin, margin);
    for (const ZVButton* button : buttons_) size.width = std::max(size.width, button->getWidth() + 2 * margin);
    for (auto button = buttons_.rbegin(); button != buttons_.rend(); ++button) {
        (*button)->setPosition(size.width / 2, size.height);
        size.height += (*button)->getHeight() + margin;
    }
    setContentSize(size);
    scalePanel(this);
}

void ZV_UITipFaction::ZVOnTouch(Object* data, int) {
    event_button(dynamic_cast<CallAction*>(data));
}

// The panel is closed first, so whatever the callback opens comes after the closing. A null
// callback only closes.
void ZV_UITipFaction::event_button(CallAction* callback) {
    closePanel(panel::tipFaction);
    if (callback) callback->execute();
}

// The member is emptied before the call, so the callback runs once even if it leads back here; the
// local reference keeps it alive meanwhile.
void ZV_UITipFaction::onExit() {
    ZV_UITip::onExit();
    if (const Ref<CallAction> whenClosed = std::exchange(whenClosed_, nullptr)) whenClosed->execute();
}

}  // namespace Zelvan
