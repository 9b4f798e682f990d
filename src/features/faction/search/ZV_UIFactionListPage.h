// One screen of the list of factions.
#pragma once

#include "core/Values.h"
#include "features/faction/common/FactionRowPage.h"

namespace Zelvan {

class ZV_UIFactionListPage : public FactionRowPage {
public:
    static constexpr int rows = 5;

    void showFactions(const std::vector<Entry>& factions, int pageIndex);  // the index gives their ranks

    void config() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void async_handle_custom_request_status(Dictionary* update);
};

}  // namespace Zelvan
