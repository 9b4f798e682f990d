// The arena of the tournament "雄霸天下": the pairing under way with its stakes and times, the factions, the podium,
// and the ways to everything else. Two presenters speak before it shows itself.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "engine/objects/Dictionary.h"
#include "features/world_faction_war/TournamentState.h"

#include <array>
#include <map>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIWorldFactionWar : public ZVWindows, public TournamentState {
public:
    static constexpr int betStands = 27;  // a bet's result; the arena then shows it

    ZV_UIWorldFactionWar();

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

    void setRaceStep(Dictionary* reply) { raceStep_ = reply; }
    bool getInWar() const { return inWar_; }
    void exitFight() { inWar_ = false; }

    void event_view(const CupGame& game);  // asks for its reports, which then play
    void plot_end();                       // the commentary is over

private:
    enum class Rank { none, first, second, third };
    struct Plate {
        ZVButton* button;
        ZV_UITextSprite* text;
    };

    void buildBoard();
    Plate addPlate(float x, float y, const char* figure, const Point& anchor);
    void buildMiddle();
    void refresh_race_info();
    void refreshRegularly(float);

    void event_bet();
    void event_member(int applyId);

    void async_handle_get_race_step(Dictionary* reply);
    void async_handle_get_race_list(Dictionary* reply);
    void async_handle_get_all_race_list(Dictionary* reply);
    void async_handle_get_player_bet(Dictionary* reply);
    void async_handle_now_figth_faction(Dictionary* reply);
    void async_handle_get_plot(Dictionary* reply);
    void async_handle_world_faction_war_report(Dictionary* reply);

    void showFactions();
    void showPodium();
    void showPairing();
    void showPlate(const Plate& plate, const TournamentFaction* faction);
    void showControls();
    void create_team_cell(const TournamentFaction* faction, bool inFight, Rank rank);
    void askForPlot();

    int step() const;
    int team() const;
    bool isFinished() const;  // the pairing under way

    std::vector<int> stakes_;
    std::map<std::pair<int, int>, std::string> backed_;  // the faction's name, by war step and team
    bool inWar_ = false;
    CupGame watched_;  // the pairing as the buttons offer it, and its latest game

    // The board is a child, all else stands on it.
    ZVUIBase *board_ = nullptr, *versus_ = nullptr, *badge_ = nullptr;
    Plate leftPlate_{}, rightPlate_{};
    ZVButton *bet_ = nullptr, *watch_ = nullptr;
    Label *support_ = nullptr, *championName_ = nullptr;
    std::array<ZV_UITextSprite*, 3> rounds_{};
    std::multimap<int, ZVButton*> cells_;  // by apply id
};

ZV_UIWorldFactionWar* openTournament();  // or null

}  // namespace Zelvan
