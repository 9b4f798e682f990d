// The player's own record in a contest: a row for each opponent, and a line about how he stands.
#pragma once

#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class StandingsWindow : public ContestWindow {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    struct Knockout {
        std::string name;
        int survivors;  // so many go on
        int lives;      // so many lost games end it
    };
    // From a standings reply: "player_status", "war_round", "player_number" and the games of "war_list".
    void showKnockout(Dictionary* reply, const Knockout& knockout);
    virtual void event_eliminate_report(int reportId) = 0;

    struct Row {
        std::string title, opponent;
        int wins, losses;
        int tag;  // and data of its button
        Object* data;
    };
    void showRows(const std::vector<Row>& rows);  // the last one on top
    void showStatus(const std::string& text, const Color3& colour);

private:
    static constexpr int gameTouched = 21;

    void showKnockoutStatus(Dictionary* reply, const Knockout& knockout);
    ZVUIBase* faceOf(const Row& row);

    // Children.
    ZVScroll* list_ = nullptr;
    ZV_UITextSprite* status_ = nullptr;
};

}  // namespace Zelvan
