// The cup of the server contest, in a scene of its own: the pairings of one group and stage, and the times of its
// bouts. While it is open, its cells and the windows above it ask it about players, steps and bets.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/faction_war/contest/cup/Bracket.h"

namespace Zelvan {

class ZVButton;
class ZVScroll;
class ZV_UIServerWarCupCellBase;
class ZV_UIServerWarCupRaceType;
class ZV_UIServerWarCupTimeLine;
class ZV_UITextSprite;

class ZV_UIServerWarCup : public ZVContentPlaneBase {
public:
    static constexpr int betStands = 32;  // a bet's result; the cup then shows it

    ZV_UIServerWarCup();
    ~ZV_UIServerWarCup() override;

    Dictionary* getRaceStep() const { return raceStep_.get(); }  // the latest reply, or null
    int getRaceType() const;
    Dictionary* getPlayer(int id) const { return bracket_.player(id); }
    Dictionary* getPlayerBet() const { return bets_.get(); }  // by the step bet on
    const std::vector<int>& getCanBetList() const { return bracket_.stakes(); }
    int getCurGroup() const { return group_; }
    void request_race_list();
    static void show_role_tip(int playerId, Node* anchor);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override { refresh(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addTopBar();
    void addBottomButtons();
    void addStageViews();
    void refresh();

    void event_group(int group);
    void event_race_type(int stage);
    void async_handle_get_race_step(Dictionary* reply);
    void async_handle_get_race_list(Dictionary* reply);
    void async_handle_get_player_bet(Dictionary* reply);
    void async_handle_bet(Dictionary* reply);

    void change_pk_list();
    void buildCells(int stage);
    void fillCell(ZV_UIServerWarCupCellBase* cell, const Bracket::Pairing& pairing, int stage) const;
    bool mayBetOn(int stage) const;

    std::optional<RaceSteps::TimeInfo> time_info_by_race_step(int step) const;
    void change_race_type(int stage);
    void set_notice();

    // Children.
    ZVUIBase* title_ = nullptr;
    ZVButton *heavenTab_ = nullptr, *earthTab_ = nullptr;
    ZVScroll* view_ = nullptr;
    ZV_UITextSprite* notice_ = nullptr;
    ZV_UIServerWarCupTimeLine* timeLine_ = nullptr;
    ZV_UIServerWarCupRaceType* selector_ = nullptr;
    std::vector<ZV_UIServerWarCupCellBase*> cells_;  // one for each of shown_

    Ref<Dictionary> raceStep_, bets_;
    Bracket bracket_;
    std::vector<Bracket::Pairing> shown_;
    int group_ = RaceSteps::noGroup;
    bool rebuild_ = true;  // else the cells and the scrolled place stay
};

ZV_UIServerWarCup* openCup();  // or null

}  // namespace Zelvan
