// The stage on which a match between two factions is replayed: report after report is downloaded and played, between
// the two sides' counters and waiting lists and above a log. A war derives its own, which speaks to the server.
#pragma once

#include "battle/stage/ZV_FightStage.h"
#include "battle/tournament/MatchScore.h"
#include "network/WarReport.h"

#include <deque>
#include <optional>

namespace Zelvan {

class ZVScroll;
class ZV_UILink;
class ZV_UITextSprite;

class MatchStage : public ZV_FightStage {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

    using ZV_FightStage::fight_stop;
    void fight_start() override;
    void fight_stop() override;

protected:
    struct Words {
        const char* fighting;  // behind the name of who fights now
        const char* logged;    // before each line of the log
        const char* noReport;
    };
    explicit MatchStage(const Words& words);

    const MatchScore& score() const { return score_; }
    void setSides(MatchSide left, MatchSide right);
    void playReports(std::vector<int> ids);                    // the lowest first
    void countFight(int winnerId, int loserId);                // not unless one of the two is of each side
    void countFightOf(int leftId, int rightId, bool leftWon);  // whoever they are

    // Whether a report that arrives now is the one that was asked for.
    bool awaitsReport() const { return phase_ == Phase::fetching; }

    virtual Fetched download(int reportId) = 0;          // the reply's handler gives the stage the report and starts it
    virtual void set_post_fight_desc(int reportId) = 0;  // that fight is over: countFight
    virtual void show_result_dialog() = 0;

    virtual void event_exit();  // the whole match
    void event_exit_cur();      // this fight

private:
    enum class Phase { unlisted, between, fetching, fighting, over };
    struct SideView {  // children
        Label* name;
        ZV_UITextSprite *counters, *current;
        ZVScroll* waiting;
    };

    SideView addSide(bool left);
    void event_link();
    void play_next_report();
    void refresh_faction_name_info(bool left);
    void refresh_faction_player(bool left);
    void refresh_fight_desc(int leftId, int rightId, bool leftWon);
    const SideView& view(bool left) const { return left ? leftView_ : rightView_; }

    const Words words_;
    MatchScore score_;
    std::deque<int> reports_;
    std::optional<int> report_;  // taken, and not counted yet
    Phase phase_ = Phase::unlisted;
    bool showsLists_ = true;

    SideView leftView_{}, rightView_{};
    ZV_UILink* link_ = nullptr;       // child
    ZV_UITextSprite* log_ = nullptr;  // child
    float logLimit_ = 0;              // the x at which the buttons beside it begin
};

}  // namespace Zelvan
