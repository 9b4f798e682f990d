// The replay of one game of the tournament, with the portraits of the two who fight. The tournament panel opens it,
// gives it its race-step reply as the property "get_race_step", which has the reports' address, and then the game.
#pragma once

#include "battle/tournament/MatchStage.h"

#include <map>

namespace Zelvan {

class ZV_UIWorldFactionWarStage : public MatchStage {
public:
    ZV_UIWorldFactionWarStage();

    // The server's template with the id in place of its "%d"; empty when it has none, or any other "%".
    static std::string reportUrl(const std::string& address, int reportId);

    void handle_world_faction_war_report(Dictionary* reply);

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void fight_start() override;

    // Unused.
    int getLeftMembersA() const { return score().side(true).remaining(); }
    int getLeftMembersB() const { return score().side(false).remaining(); }

private:
    struct Corner {  // a child, and its text
        ZVUIBase* frame;
        ZV_UITextSprite* text;
    };

    Corner addCorner(bool left);
    float roomBesidePortrait() const;
    MatchSide enrol(Object* entry);
    std::string reportAddress() const;
    Fetched download(int reportId) override;
    void async_handle_world_faction_war_single_result(Dictionary* reply);
    void set_pre_fight_desc(const Corner& corner, int playerId);
    void set_post_fight_desc(int reportId) override;
    void show_result_dialog() override;

    std::map<int, Ref<Dictionary>> membersById_;
    bool hasFight_ = false;  // that is not counted yet
    Corner leftCorner_{}, rightCorner_{};
};

}  // namespace Zelvan
