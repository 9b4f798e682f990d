#include "features/activities/board/ZV_UIActivityBoard.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/activities/assistant/ZV_UIAssistant.h"
#include "features/activities/board/ZV_UIActivityFactionContent.h"
#include "features/activities/board/ZV_UIActivityNewYearContent.h"
#include "features/activities/board/ZV_UIActivityWorldContent.h"
#include "game/ActivityBoard.h"
#include "protocol/Module_Assistant.h"
#include "protocol/Module_Chaos_pk.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Find_immortal.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/Module_Roll_cake.h"
#include "protocol/Module_Super_sport.h"
#include "protocol/Module_World_boss.h"
#include "scene/SceneAccess.h"
#include "scene/hud/MenuItems.h"
#include "scene/hud/ZV_UITipGuide.h"

namespace Zelvan {

namespace {
ZVContentPlaneBase* makeTab(int index) {
    switch (index) {
        case ZV_UIActivityNavBar::worldTab: return ZV_UIActivityWorldContent::object();
        case ZV_UIActivityNavBar::factionTab: return ZV_UIActivityFactionContent::object();
        case ZV_UIActivityNavBar::assistantTab: return ZV_UIAssistant::object();
        case ZV_UIActivityNavBar::festivalTab: return ZV_UIActivityNewYearContent::object();
        default: return nullptr;
    }
}

// The pearls open while the dragon is fed, when the board covers the menu.
void flyInDragonballs() {
    if (!currentHud() || !worldValue(key::show_dragonball_open)) return;
    ZV_UITipGuide::_instance()->show_tip(menuItem::dragonball);  // it may wait among the new functions too
    world()->del(key::show_dragonball_open);
}
}  // namespace

void ZV_UIActivityBoard::loadUIFace() {
    bar_ = ZV_UIActivityNavBar::object();
    current_ = tabs_[ZV_UIActivityNavBar::worldTab] = makeTab(ZV_UIActivityNavBar::worldTab);
    fillScreen(this, bar_, current_);
}

void ZV_UIActivityBoard::appearDidFinish() {
    bar_->appearDidFinish();
    for (ZVContentPlaneBase* tab : tabs_)
        if (tab) tab->appearDidFinish();
}

bool ZV_UIActivityBoard::change_content(int index) {
    ZVContentPlaneBase* chosen = itemAt(tabs_, index);
    if (!chosen) chosen = buildTab(index);
    if (!chosen) return false;
    current_->setVisible(false);
    current_ = chosen;
    current_->setVisible(true);
    current_->appearDidFinish();  // another tab may have changed what it shows
    return true;
}

ZVContentPlaneBase* ZV_UIActivityBoard::buildTab(int index) {
    ZVContentPlaneBase* tab = makeTab(index);
    if (!tab) return nullptr;
    addContent(tab);
    tab->setAnchorPoint(topCenter);
    tab->setPosition(getContentWorld()->getPosition());
    tab->setScale(getContentWorld()->getScale());
    return tabs_[std::size_t(index)] = tab;
}

void ZV_UIActivityBoard::asyncProcessData(Dictionary* reply, int tag) {
    if (ZVContentPlaneBase* receiver = receiverOf(tag)) receiver->asyncProcessData(reply, tag);
}

ZVContentPlaneBase* ZV_UIActivityBoard::receiverOf(int tag) const {
    switch (tag) {
        case reply::faction::faction_god_info_activityBoard:
        case reply::faction::seal_satan_info:
        case reply::faction::is_can_join_activity:
        case reply::faction::get_faction_level:
        case reply::faction::call_eat:
        case reply::faction::call_eat_info: return getContentFaction();
        case reply::player::get_game_assistant_info_activityBoard:
        case boardRowChanged:
        case reply::assistant::info:
        case reply::assistant::get_award:
        case reply::assistant::complete_number:
        case reply::player::back_times:
        case reply::find_immortal::open_find_immortal: return getContentAssistant();
        case reply::super_sport::open_super_sport_activityBoard:
        case reply::chaos_pk::get_chaos_pk_open_time:
        case reply::roll_cake::get_count_activityBoard:
        case reply::world_boss::get_world_boss_list: return getContentWorld();
        case reply::faction::my_faction_info_activityBoard:
        case reply::red_envelopes::is_red_envelope_on: return bar_;
        default: return current_;
    }
}

void ZV_UIActivityBoard::onExit() {
    ZVContentPlaneBase::onExit();
    flyInDragonballs();
}

}  // namespace Zelvan
