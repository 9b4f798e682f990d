// Where a bet is placed: one of two sides, one of three stakes, and a question before it goes out.
// Constants: "cell_left_x", "cell_right_x", "cell_y", "tick_x", "tick_y", "option_x", "option_x_off", "option_y",
// "label_s", "button_y".
#pragma once

#include "game/contest/ContestWindow.h"

#include <array>

namespace Zelvan {

class BetWindow : public ContestWindow {
public:
    static constexpr int stakeCount = 3;

    void set_bet_coin(int coin, int index);  // nothing beyond the three
    void ZVOnTouch(Object* data, int tag) override;

protected:
    enum Side { left, right };

    void buildChoices(const Color3& stakeColour);
    void setCandidate(Side side, int id, const std::string& name);
    ZVUIBase* pictureOf(Side side) const { return sides_[side].picture; }

    struct Match {
        int step = 0;  // 0: there is none
        int team = 0;  // where a step has several pairings that the server tells apart
    };
    void setMatch(const Match& match) { match_ = match; }
    virtual void block_send_bet(const Match& match, int candidateId, int coin) = 0;

private:
    enum Touched { cellTouched = 20, optionTouched, betTouched };

    void addCell(Side side, float x);
    void addOption(int index, const Color3& colour);
    void event_cell(Side side);
    void event_option(int index);
    void event_button();

    // The widgets are children.
    struct Candidate {
        int id = 0;
        std::string name;
        ZVUIBase *picture = nullptr, *mark = nullptr;
    };
    struct Stake {
        int coin = 0;
        Label* label = nullptr;
    };
    std::array<Candidate, 2> sides_;
    std::array<Stake, stakeCount> stakes_;
    std::vector<ZVButton*> options_;
    Match match_;  // on show; the contest may have gone on since
    Side side_ = left;
    int stake_ = 0;
};

}  // namespace Zelvan
