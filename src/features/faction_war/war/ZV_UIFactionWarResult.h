// The result of a match of the faction war, shown when its replay has ended.
#pragma once

#include "UI/panels/AsksServer.h"
#include "battle/tournament/MatchResultWindow.h"

namespace Zelvan {

class ZV_UIFactionWarResult : public MatchResultWindow, public AsksServer {
public:
    ZV_UIFactionWarResult();

    void set_data(int round, int factionA, int factionB);  // asks the server
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void set_faction(bool winner, const std::string& name, int fighters, int left, long long wins);
    void async_handle_get_versus_rank_list(Dictionary* reply);

    int round_ = 0, factionA_ = 0, factionB_ = 0;
};

}  // namespace Zelvan
