// The replay of one match of the faction war. The bracket opens it and hands it the two factions.
#pragma once

#include "UI/panels/AsksServer.h"
#include "battle/tournament/MatchStage.h"

#include <map>

namespace Zelvan {

class ZV_UIFactionWarStage : public MatchStage, public AsksServer {
public:
    ZV_UIFactionWarStage();

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Outcome {
        int winnerId, loserId;
    };

    Fetched download(int reportId) override;
    void set_post_fight_desc(int reportId) override;
    void show_result_dialog() override;

    void async_handle_get_faction_war_info(Dictionary* reply);
    void async_handle_get_war_result_list(Dictionary* reply);
    void async_handle_get_faction_war_single_result(Dictionary* reply);

    int round_ = 0;
    std::map<int, Outcome> outcomes_;  // by report
};

}  // namespace Zelvan
