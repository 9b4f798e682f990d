#include "features/partners/inn/ZV_UIPartners.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/inn/ZV_UIPartnerFlipContentTemplate.h"
#include "features/partners/inn/ZV_UIPartnerPanel.h"
#include "features/partners/inn/ZV_UIPartnersTopBar.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Partners.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int unlistedFameLevel = -100;  // and below
constexpr int invitedResult = 2;
constexpr int marksTag = 905;  // the tutorial counts from the pages

int fameLevelOf(Object* partner) {
    return numOf(partner, "fame_level_for_role");
}
}  // namespace

ZV_UIPartners::ZV_UIPartners() {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
}

ZV_UIPartners::~ZV_UIPartners() = default;

void ZV_UIPartners::config() {
    ZVContentPlaneBase::config();
    setConstants({{"indi_y", 40}});
}

void ZV_UIPartners::loadUIFace() {
    const Size screen = getContentSize();
    bar_ = autoreleased(new ZV_UIPartnersTopBar);
    addContent(bar_);

    auto* plane = place(ZVFlipPlane::object(), topCenter, screen.width / 2, screen.height - bar_->getHeight(), this);
    plane->setBackground("ui_bg_921_546", "背景_921_546.png");
    shrinkToScreen(plane);
    plane->setTag(marksTag);
    const float dotsY = heightBeside(plane, getFloatConfig("indi_y"));
    dots_ = place(ZV_UIIndicator::object(), bottomCenter, screen.width / 2, dotsY, this);
    pages_ = make<PagedList>(plane, dots_, panel::partnerFlipContentTemplate,
                             ZV_UIPartnerFlipContentTemplate::ParterPerPage(),
                             [this](auto* page, int first, int count) { updatePartersInfo(page, first, count); });
    scalePanel(this);
}

void ZV_UIPartners::appearDidFinish() {
    ZVGuide::_instance()->openPartnersDialog();
    askServer();
}

void ZV_UIPartners::askServer() {
    Module_Partners::_instance()->sendPartners_list(box(0));
}

void ZV_UIPartners::onExit() {
    ZVContentPlaneBase::onExit();
    ZVGuide::_instance()->closePartnersDialog();
}

std::vector<Ref<Object>> ZV_UIPartners::sortRoleByFameLevel(Dictionary* partners) {
    std::vector<Ref<Object>> sorted;
    for (const Entry& partner :
         sortedEntries(partners, [](Object*a, Object*b) { return fameLevelOf(a) > fameLevelOf(b); }))
        if (fameLevelOf(partner.value) > unlistedFameLevel) sorted.emplace_back(partner.value);
    return sorted;
}

void ZV_UIPartners::updatePartersInfo(ZVContentPlaneBase* page, int first, int count) {
    auto* cards = dynamic_cast<ZV_UIPartnerFlipContentTemplate*>(page);
    if (cards) cards->updatePartnerList(std::span(partners_).subspan(first, partners_.empty() ? 0 : count));
}

void ZV_UIPartners::invite(ZV_UIPartnerPanel* card) {
    if (Module_Partners::_instance()->sendPartners_invite(box(card->getRoleId()))) noteWithRequest("card", card);
}

void ZV_UIPartners::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::partners::partners_list) async_handle_partners_list(reply);
    if (tag == reply::partners::partners_invite) async_handle_partners_invite(reply);
}

void ZV_UIPartners::async_handle_partners_list(Dictionary* reply) {
    Dictionary* partners = dictOf(reply, "partners");
    if (!partners) return;
    std::vector<Ref<Object>> listed = sortRoleByFameLevel(partners);
    // Who has joined keeps his place, or another one would move under the finger.
    for (std::size_t i = 0; i < partners_.size(); ++i)
        if (memberOf(partners_[i].get(), joinedMark))
            listed.insert(listed.begin() + std::min(i, listed.size()), partners_[i]);
    partners_ = std::move(listed);
    pages_->setCount(std::max(int(partners_.size()), 1));  // an empty inn has a page that says so, but no dot
    if (partners_.empty()) dots_->setCount(0);

    roles_ = numOf<short>(reply, "curr_count");  // a short leaves room to count on
    mostRoles_ = numOf(reply, "max_count");
    bar_->updateTopbarInfo(roles_, mostRoles_);
}

void ZV_UIPartners::async_handle_partners_invite(Dictionary* reply) {
    const int result = showResult(reply, {{invitedResult, "邀请成功", successIcon},
                                          {3, "招募失败"},
                                          {4, "费用不足"},
                                          {5, "声望不足"},
                                          {6, "人数上限无法招募"}});
    if (result != invitedResult) return;
    ZVGuide::_instance()->doPartners();
    bar_->updateTopbarInfo(++roles_, mostRoles_);
    for (const Ref<Object>& partner : partners_)
        if (numOf(partner.get(), "rold_id") == numOf(asked(), "role_id"))
            dictOf(partner.get())->set(box(1), joinedMark);
    auto* card = dynamic_cast<ZV_UIPartnerPanel*>(memberOf(asked(), "card"));
    if (card && card->isRunning())
        card->showInvited();
    else
        pages_->setCount(int(partners_.size()));  // a list that didn't know it yet has made new ones
    requestRoleList();
}

}  // namespace Zelvan
