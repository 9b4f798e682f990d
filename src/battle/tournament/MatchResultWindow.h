// The end of a replayed match: the winning and the losing faction, each with its fighters ranked by their kills.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <string>
#include <vector>

namespace Zelvan {

class ZVScroll;
class ZV_UITextSprite;

class MatchResultWindow : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onCloseWindows(Object* data) override;

protected:
    // Leaving closes the stage beneath and opens the bracket.
    MatchResultWindow(int stageType, int bracketType);

    struct Killer {
        std::string name;
        Ref<ZVUIBase> head;  // may be null
        int kills;
    };
    void showFaction(bool winner, const std::string& name, const std::string& figures);
    void showFighters(bool winner, std::vector<Killer> fighters);
    void showNoResult();

private:
    ZVUIBase* add_player(int rank, const Killer& fighter) const;
    void open_view_dialog();

    const int stageType_, bracketType_;
    // Children.
    ZV_UITextSprite *winnerText_ = nullptr, *loserText_ = nullptr;
    ZVScroll *winnerList_ = nullptr, *loserList_ = nullptr;
};

}  // namespace Zelvan
