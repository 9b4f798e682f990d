#include "features/faction/manage/ZV_UIFactionManageBase.h"

#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "core/Values.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
constexpr int optionTouched = 20;
}  // namespace

void ZV_UIFactionManageBase::config() {
    ZVWindows::config();
    setConstants({{"option_x", 45}, {"option_y", 463}, {"option_x_inc", 132}, {"panel_y", 32}});
    setConstants({{"desc_y", 234}, {"desc_s", 28}});
}

void ZV_UIFactionManageBase::loadUIFace() {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setTitle("ui_faction_manage", "帮派管理_标题.png");
    scalePanel(this);
}

// A refusal may mean that it is another's to manage now.
void ZV_UIFactionManageBase::askServer() {
    Module_Faction::_instance()->sendMy_faction_info();
    requestFactionMembers(ownFactionId());
}

void ZV_UIFactionManageBase::add_option(const std::string& caption, ZVUIBase* panel) {
    const int index = int(options_.size());
    const float x = getFloatConfig("option_x") + float(index) * getFloatConfig("option_x_inc");
    ZVButton* option = factionTab(caption, this, optionTouched, index);
    options_.push_back(place(option, bottomLeft, x, getFloatConfig("option_y"), this, 1));
    panels_.push_back(placeMidway(panel, bottomCenter, "panel_y", this));
    event_option(0);
}

ZVUIBase* ZV_UIFactionManageBase::add_option(const std::string& caption, const char* background) {
    ZVUIBase* panel = picture("ui_faction_panel", background);
    add_option(caption, panel);
    return panel;
}

void ZV_UIFactionManageBase::addDescription(ZVUIBase* panel, ZV_UITextSprite* text) {
    text->setAlignment(ZV_UITextSprite::centre);
    text->setLineSpacing(getFloatConfig("desc_s"));
    text->setFixedWidth(panel->getWidth());
    text->generate();
    place(text, center, panel->getWidth() / 2, getFloatConfig("desc_y"), panel);
}

void ZV_UIFactionManageBase::addButton(ZVUIBase* panel, const std::string& caption, int tag, const char* y) {
    place(bigButton(caption, this, tag), center, panel->getWidth() / 2, getFloatConfig(y), panel);
}

void ZV_UIFactionManageBase::ZVOnTouch(Object* data, int tag) {
    if (tag == optionTouched) return event_option(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionManageBase::event_option(int index) {
    selectOnly(options_, itemAt(options_, index));
    for (ZVUIBase* panel : panels_) panel->setVisible(panel == itemAt(panels_, index));
}

}  // namespace Zelvan
