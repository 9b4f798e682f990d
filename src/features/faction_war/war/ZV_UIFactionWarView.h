// The bracket of the weekly faction war, on a screen of its own. Every decided match can be replayed.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/faction_war/war/CupBracket.h"

#include <array>

namespace Zelvan {

class ZVButton;
class ZV_UICDTime;

class ZV_UIFactionWarView : public ZVContentPlaneBase {
public:
    ZV_UIFactionWarView();

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override { refresh_cup_list(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    // Children. Lines and buttons by level, which is the round less one, and from the top.
    struct Half {
        std::vector<Label*> names;
        std::array<std::vector<ZVUIBase*>, finalRound> lines;
        std::array<std::vector<ZVButton*>, finalRound> buttons;  // the final has none
        ZVButton* emblem = nullptr;
        Label* finalist = nullptr;
    };

    Half& half(bool left) { return left ? left_ : right_; }
    Point placeOf(const char* kind, bool left, int level, int index) const;
    void addHalf(bool left);
    void add_faction_name(bool left, int slot);
    void add_faction_edge(bool left, int level, int index);
    void add_faction_button(bool left, int level, int index);
    void addFinal();

    void refresh_cup_list(float = 0);
    void event_close();
    void event_view(Object* match);

    void async_handle_cup_list(Dictionary* reply);
    void async_handle_get_faction_war_info(Dictionary* reply);
    void clear_edge_view();
    void showWay(const Cup& cup, const CupMatch& match, const CupFaction& faction);
    void offerReplay(const CupMatch& match);
    void showFinalists(const CupMatch& final);
    void showChampion(const CupMatch& final);
    void showRound(const Cup& cup, int secondsLeft);
    void cup_time_reach();

    CupBracket bracket_;

    // Children.
    Half left_, right_;
    ZVButton *championEmblem_ = nullptr, *report_ = nullptr;
    ZVUIBase* championTitle_ = nullptr;
    Label *champion_ = nullptr, *roundLine_ = nullptr;
    ZV_UICDTime* countdown_ = nullptr;
};

}  // namespace Zelvan
