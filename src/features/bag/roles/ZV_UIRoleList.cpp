#include "features/bag/roles/ZV_UIRoleList.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "features/bag/BagPanels.h"
#include "features/bag/roles/ZV_UIRoleListContentTemplate.h"
#include "features/bag/roles/ZV_UIRoleListTopBar.h"
#include "game/ZVCommonFunctions.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Dujie.h"
#include "protocol/Module_Fate.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Role.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
using Page = ZV_UIRoleListContentTemplate;
constexpr int rolesPerPage = 5;
constexpr int marksTag = 904;  // the tutorial counts from the pages

std::pair<int, int> shownOf(Object* role) {
    return {numOf(role, "player_role_id"), numOf(role, "level")};
}
}  // namespace

ZV_UIRoleList::ZV_UIRoleList() {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
}

ZV_UIRoleList::~ZV_UIRoleList() = default;

void ZV_UIRoleList::config() {
    ZVContentPlaneBase::config();
    setConstants({{"flip_width", 920}, {"flip_height", 546}, {"indi_y", 40}});
}

void ZV_UIRoleList::setDialogInfo(ZV_DLG_INFO* info) {
    showsStates_ = isFunctionOpen(function::tribulation);
    barType_ = info->getUIType();
    const int leadsTo = numOf(info->getAppendData(), "dlg_cls");
    if (leadsTo != panel::none && leadsTo != panel::roleListTopBar) rolePanel_ = leadsTo;
}

void ZV_UIRoleList::loadUIFace() {
    addTopBarContent();
    addFlipContent();
    shrinkToScreen(pages_);
    scalePanel(this);
}

// Never without one: it has the way out.
void ZV_UIRoleList::addTopBarContent() {
    ZVContentPlaneBase* named = barType_ != panel::none ? ZVUIController::getUIPlane(barType_) : nullptr;
    topBar_ = autoreleased(named ? named : new ZV_UIRoleListTopBar);
    addContent(topBar_);
    topBar_->setAnchorPoint(topLeft);
    topBar_->setPosition(0, getContentSize().height);
}

void ZV_UIRoleList::addFlipContent() {
    const Size face = getContentSize();
    pages_ = place(ZVFlipPlane::object(), topCenter, face.width / 2, face.height - topBar_->getHeight(), this);
    pages_->setContentSize({getFloatConfig("flip_width"), getFloatConfig("flip_height")});
    pages_->setTag(marksTag);
    pages_->addContentTemplate(panel::roleListContentTemplate);
    auto* dots = place(ZV_UIIndicator::object(), bottomCenter, face.width / 2, getFloatConfig("indi_y"), this);
    list_ = make<PagedList>(pages_, dots, panel::roleListContentTemplate, rolesPerPage,
                            [this](auto* page, int first, int count) { fillPage(page, first, count); });
}

void ZV_UIRoleList::fillPage(ZVContentPlaneBase* page, int first, int count) {
    for (int i = first; i < first + count; ++i) static_cast<Page*>(page)->showRoleInfo(dictOf(roles_->at(i)));
}

ZV_UIRoleListContentTemplate* ZV_UIRoleList::pageAt(int number) const {
    return static_cast<Page*>(pages_->getTemplateByFlipNumber(number));
}

// The one on show, when no page has him.
ZVContentPlaneBase* ZV_UIRoleList::pageFor(int playerRoleId) const {
    for (int number = 0; number < pages_->getTotalFlipNum(); ++number)
        if (pageAt(number)->shows(playerRoleId)) return pageAt(number);
    return pages_->getCurContent();
}

// All his roles are raised from the same points. Only what is told of a next stage is sure to have them.
void ZV_UIRoleList::showPlayersPoints(Dictionary* state) {
    if (!boolOf(state, "function_open") || numOf(state, "next_state") == 0) return;
    for (int number = 0; number < pages_->getTotalFlipNum(); ++number)
        pageAt(number)->setPlayersPoints(numOf(state, "player_state_point"));
}

void ZV_UIRoleList::appearDidFinish() {
    ZVGuide::_instance()->openRoleListDialog(topBar_->getUIType());
    askServer();
}

void ZV_UIRoleList::askServer() {
    topBar_->appearDidFinish();  // some ask for figures of their own
    if (worldNum(key::main_player_id) == 0) return;
    requestRoleList();
    Module_Player::_instance()->sendGet_game_assistant_info();
    for (int number = 0; showsStates_ && number < pages_->getTotalFlipNum(); ++number) pageAt(number)->askForStates();
}

void ZV_UIRoleList::onTouchRole(Dictionary* role) {
    ZVGuide::_instance()->selectRole(topBar_->getUIType());
    openRolePanel(rolePanel_, role);
}

void ZV_UIRoleList::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::fate::get_bag_list: return topBar_->asyncProcessData(reply, tag);
        case reply::role::get_role_list_roleList: return async_handle_roles(reply);
        case reply::dujie::dujie_info: showPlayersPoints(reply); [[fallthrough]];
        case reply::dujie::add_player_role_state_point:
        case reply::dujie::go_dujie_roleList:
            return pageFor(numOf(reply, "player_role_id"))->asyncProcessData(reply, tag);
    }
}

// A cached one hears of changes too. Pages keep whom they were given, so a changed list gets new ones.
void ZV_UIRoleList::async_handle_roles(Dictionary* reply) {
    const Ref<Array> before = std::exchange(roles_, ZVCommonFunctions::sort_role_list(reply));
    if (roles_->count() == 0 || (before && std::ranges::equal(*before, *roles_, {}, shownOf, shownOf))) return;
    if (before) list_->setCount(0);
    list_->setCount(roles_->count());
}

}  // namespace Zelvan
