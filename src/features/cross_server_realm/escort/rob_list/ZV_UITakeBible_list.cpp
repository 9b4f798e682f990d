#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_list.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Clock.h"
#include "core/Values.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/EscortRules.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_listpage.h"
#include "protocol/Module_St_take_bible.h"

#include <algorithm>
#include <set>

namespace Zelvan {

namespace {
constexpr char windowSheet[] = "ui_windows_941_626";
constexpr int arrivals = 24;

std::set<int> playerIdsIn(Object* list, const char* field = "player_id") {
    std::set<int> ids;
    for (const Entry& entry : entriesOf(list)) ids.insert(numOf(entry.value, field));
    return ids;
}
}  // namespace

ZV_UITakeBible_list::ZV_UITakeBible_list() = default;
ZV_UITakeBible_list::~ZV_UITakeBible_list() = default;

void ZV_UITakeBible_list::config() {
    ZVWindows::config();
    setConstants({{"black_off", 10}, {"tip_y", 26}, {"flip_w", 840}, {"flip_h", 400}, {"flip_x", 50}, {"flip_y", 100}});
}

void ZV_UITakeBible_list::loadUIFace() {
    setBackground(windowSheet, "windows_941_626.png");
    setTitle(escort::sheet, "打劫列表.png");
    const Size face = getContentSize();
    place(picture(windowSheet, "windows_black.png"), center, face.width / 2,
          face.height / 2 - getFloatConfig("black_off"), this)
        ->setScaleY(0.9f);
    place(label("提示: 红色名字代表近期拦截过你的人", 21, orange), bottomCenter, face.width / 2,
          getFloatConfig("tip_y"), this);

    ZVFlipPlane* plane = ZVFlipPlane::object();
    plane->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    placeAt(plane, bottomLeft, "flip", this);
    pages_ = make<PagedList>(plane, nullptr, panel::takeBibleListpage, ZV_UITakeBible_listpage::cells,
                             [this](ZVContentPlaneBase* page, int first, int count) { fillPage(page, first, count); });
    scalePanel(this);
}

void ZV_UITakeBible_list::appearDidFinish() {
    Module_St_take_bible::_instance()->sendCan_rob_list();
}

int ZV_UITakeBible_list::protect_time(int playerId) const {
    const auto prey = std::ranges::find(prey_, playerId, &Prey::id);
    return prey == prey_.end() ? 0 : int(std::max(prey->protectedUntil - serverNow(), 0LL));
}

void ZV_UITakeBible_list::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_take_bible::can_rob_list) async_handle_canrobplayer(memberOf(reply, "rob_list"));
    if (tag == reply::st_take_bible::get_recent_rob_player) async_handle_robplayer(reply);
    if (tag == reply::st_take_bible::notify) async_hanle_notify(reply);
}

// They are shown once the recent robbers are known, who decide the order.
void ZV_UITakeBible_list::async_handle_canrobplayer(Object* list) {
    // Who arrived while the connection was lost goes at once.
    const std::set<int> ids = playerIdsIn(list, "st_player_id");
    if (std::erase_if(prey_, [&](const Prey& prey) { return !ids.contains(prey.id); })) event_flip();
    for (const Entry& listed : entriesOf(list)) {
        Dictionary* entry = dictOf(listed.value);
        if (!entry) continue;
        const Prey prey{numOf(entry, "st_player_id"), Ref<Dictionary>(entry),
                        serverNow() + numOf(entry, "protect_time")};
        if (const auto known = std::ranges::find(prey_, prey.id, &Prey::id); known != prey_.end())
            *known = prey;
        else
            prey_.push_back(prey);
    }
    Module_St_take_bible::_instance()->sendGet_recent_rob_player();
}

bool ZV_UITakeBible_list::sort_handle_robplayer(const Prey& a, const Prey& b) {
    if (a.isRecentRobber != b.isRecentRobber) return a.isRecentRobber;
    return numOf(a.entry.get(), "rob_fame") > numOf(b.entry.get(), "rob_fame");
}

void ZV_UITakeBible_list::async_handle_robplayer(Dictionary* reply) {
    const std::set<int> robbers = playerIdsIn(memberOf(reply, "player_id_list"));
    for (Prey& prey : prey_) {
        prey.isRecentRobber = robbers.contains(prey.id);
        if (prey.isRecentRobber) prey.entry->set(box(true), "is_enemy");
    }
    std::ranges::stable_sort(prey_, sort_handle_robplayer);
    event_flip();
}

void ZV_UITakeBible_list::async_hanle_notify(Dictionary* notice) {
    if (numOf(notice, "notify_type") != arrivals) return;
    const std::set<int> arrived = playerIdsIn(memberOf(notice, "arrival_data"));
    std::erase_if(prey_, [&](const Prey& prey) { return arrived.contains(prey.id); });
    event_flip();
}

void ZV_UITakeBible_list::event_flip() {
    pages_->setCount(int(prey_.size()));
}

void ZV_UITakeBible_list::fillPage(ZVContentPlaneBase* page, int first, int count) {
    std::vector<Dictionary*> entries;
    for (int i = first; i < first + count; ++i) entries.push_back(prey_[std::size_t(i)].entry.get());
    if (auto* listPage = dynamic_cast<ZV_UITakeBible_listpage*>(page)) listPage->async_handle_current_page(entries);
}

}  // namespace Zelvan
