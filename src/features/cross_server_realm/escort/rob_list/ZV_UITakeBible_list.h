// The escorts that may be robbed, five to a page: those of recent robbers first, then the richest.
#pragma once

#include "UI/lists/PagedList.h"
#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZV_UITakeBible_list : public ZVWindows {
public:
    ZV_UITakeBible_list();
    ~ZV_UITakeBible_list() override;

    int protect_time(int playerId) const;  // seconds in which that escort can't be robbed yet

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Prey {
        int id;
        Ref<Dictionary> entry;
        long long protectedUntil;  // by the server's clock
        bool isRecentRobber = false;
    };
    static bool sort_handle_robplayer(const Prey& a, const Prey& b);

    void async_handle_canrobplayer(Object* list);
    void async_handle_robplayer(Dictionary* reply);
    void async_hanle_notify(Dictionary* notice);
    void event_flip();
    void fillPage(ZVContentPlaneBase* page, int first, int count);

    std::vector<Prey> prey_;  // in the order of the pages
    Ref<PagedList> pages_;
};

}  // namespace Zelvan
