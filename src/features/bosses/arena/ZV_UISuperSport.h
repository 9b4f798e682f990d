// The arena: a ladder climbed by duels, which the server fights. It stands alone in the empty scene.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "battle/ZV_BattleDelegate.h"

#include <deque>
#include <functional>

namespace Zelvan {

class ArenaAwardLine;
class ZVButton;
class ZV_UISuperSportBottom;
class ZV_UISuperSportReport;

class ZV_UISuperSport : public ZVContentPlaneBase, public ZV_BattleDelegate {
public:
    ZV_UISuperSport();

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;

private:
    void build_basic();

    void event_start_challenge(int ranking);
    void event_clear_cd();
    void event_buy_challenge();
    void event_view_war(int reportId);
    void event_deploy();
    void askToClearCooldown(std::function<void()> ok);

    void async_handle_open_super_sport(Dictionary* reply);
    void async_handle_start_challenge(Dictionary* reply);
    void async_handle_clear_cd_time(Dictionary* reply);
    void async_handle_buy_challenge_times(Dictionary* reply);
    void async_handle_notify_new_sport_war_report(Dictionary* push);

    void setChallengesLeft(int challenges);
    void refreshMultiReport(Dictionary* reports);
    void refreshSingleReport(Dictionary* report);
    void enterFight(Dictionary* fight, bool isReplay);

    // Children.
    ZVButton* closeButton_ = nullptr;
    ArenaAwardLine* awardLine_ = nullptr;
    ZV_UISuperSportBottom* bottomBar_ = nullptr;
    std::deque<ZV_UISuperSportReport*> reports_;  // the newest first

    int challengesLeft_ = 0;
    int buyPrice_ = 0;
};

}  // namespace Zelvan
