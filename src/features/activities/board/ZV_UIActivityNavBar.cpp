#include "features/activities/board/ZV_UIActivityNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Clock.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/activities/Sparkle.h"
#include "features/activities/board/Schedules.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Red_envelopes.h"

namespace Zelvan {

namespace {
constexpr int tabTouched = 15;
constexpr const char* captions[] = {"世界活动", "帮派活动", "日常任务", "圣诞活动"};
}  // namespace

ZV_UIActivityNavBar::ZV_UIActivityNavBar() {
    ZV_UIActivityNavBar::config();
}

ZV_UIActivityNavBar* ZV_UIActivityNavBar::object() {
    return autoreleased(new ZV_UIActivityNavBar);
}

void ZV_UIActivityNavBar::config() {
    ZV_UITopNavBarEx::config();
    setConstants({{"x_offset", 20}, {"y_offset", 10}});
}

void ZV_UIActivityNavBar::loadUIFace() {
    ZV_UITopNavBar::loadUIFace();
    setLeftButton("ui_activity_common", "活动.png");
    setCloseButton("ui_common", "关闭.png");
    for (int index = 0; index < tabCount; ++index) {
        ZVButton* tab = pictureButton("ui_common", "切换.png", "切换按下.png", this, tabTouched, box(index));
        tab->setString(captions[index], 21);
        tab->setTag(index);
        tab->setVisible(false);
        tabs_.push_back(tab);
        addNavCell(tab);
    }
    selectOnly(tabs_, tabs_[worldTab]);
    if (!isFunctionOpen(function::faction)) showTabs(false);
}

void ZV_UIActivityNavBar::appearDidFinish() {
    if (isFunctionOpen(function::faction)) Module_Faction::_instance()->sendMy_faction_info();
    Module_Red_envelopes::_instance()->sendIs_red_envelope_on();
}

// The world's tab shows only beside another one.
void ZV_UIActivityNavBar::showTabs(bool inFaction) {
    const bool hasAssistant = isFunctionOpen(function::assistant);
    if (inFaction || hasAssistant) showNavCell(worldTab, true);
    if (inFaction) showNavCell(factionTab, true);
    if (hasAssistant) showNavCell(assistantTab, true);
    refresh_particle();
}

void ZV_UIActivityNavBar::refresh_particle() {
    const ZV_UIActivityArea* strip = ZV_UIActivityArea::current();
    if (!strip) return;
    set_particle(worldTab, strip->getParticleWorld());
    set_particle(factionTab, strip->getParticleFaction());
    set_particle(assistantTab, strip->getParticleAssistant());
}

void ZV_UIActivityNavBar::set_particle(Tab tab, bool on) {
    setSparkle(itemAt(tabs_, tab), on && tab != selected_, Sparkle::topAndBottom,
               {getFloatConfig("x_offset"), getFloatConfig("y_offset")});
}

void ZV_UIActivityNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == tabTouched) return event_button(numOf(data));
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIActivityNavBar::onTouchClose(void*) {
    ZVUIController::_instance()->close(true, 1);
}

void ZV_UIActivityNavBar::event_button(int index) {
    auto* board = openPanel<ZV_UIActivityBoard>(panel::activityBoard);
    if (board && index != selected_ && board->change_content(index)) selected_ = index;
    selectOnly(tabs_, itemAt(tabs_, selected_));
    refresh_particle();
}

void ZV_UIActivityNavBar::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction::my_faction_info_activityBoard) async_handle_navbar_my_faction_info(reply);
    if (tag == reply::red_envelopes::is_red_envelope_on) async_handle_is_red_envelope_on(reply);
}

void ZV_UIActivityNavBar::async_handle_navbar_my_faction_info(Dictionary* reply) {
    showTabs(!entriesOf(dictOf(reply, "faction_list")).empty());
}

void ZV_UIActivityNavBar::async_handle_is_red_envelope_on(Dictionary* reply) {
    setIsRedEnvelopeOn(numOf(reply, "status"));
    showNavCell(festivalTab, redEnvelopeStatus_ != 0 && hasFestivalBegun(serverNow()));
    refresh_particle();
}

}  // namespace Zelvan
