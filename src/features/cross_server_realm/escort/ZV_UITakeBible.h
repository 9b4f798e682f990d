// The escort to the west: the road with everybody's envoys on it, and the tools to send, hurry, rob and recapture. It
// stands alone in the empty scene. Its requests go to the realm; on the main server it only listens.
//
// ZV_UITakeBible.cpp has the face and hands out touches and replies; the rest stands in TakeBibleTraffic.cpp,
// TakeBibleRobbing.cpp and TakeBibleToolBar.cpp.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "battle/ZV_BattleDelegate.h"
#include "features/cross_server_realm/escort/EscortRules.h"
#include "features/cross_server_realm/escort/road/Cranes.h"

namespace Zelvan {

class EscortFigure;
class ZVButton;
class ZVOption;
class ZV_UICDTime;
class ZV_UITakeBible_RoadBox;

class ZV_UITakeBible : public ZVContentPlaneBase, public ZV_BattleDelegate, public AsksServer {
public:
    enum RulaiStatus { rulaiAway = 5, rulaiAwaitsIncense = 6, rulaiManifested = 7 };  // the realm counts one higher

    static ZV_UITakeBible* open();  // or null
    static std::string getProtecterName(int grade) { return escort::envoyName(grade); }

    // For the windows above it. Bonuses are in percent.
    int getRulaiAddition() const { return rulaiAddition_; }
    void setRulaiAddition(int bonus) { rulaiAddition_ = bonus; }
    int getHaveBless() const { return haveBless_; }
    void setHaveBless(int bonus) { haveBless_ = bonus; }
    void enable_god_icon();
    void refreshToolBar();
    void refreshRulai(int status, int secondsLeft);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void cleanUp() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;

private:
    enum Touched {
        leaveTouched = 10,
        hideTouched,
        incenseTouched,
        escortButtonTouched,
        clearCdTouched,
        quickTouched,
        superQuickTouched,
        escortTouched,
        deployTouched,
        iconTouched,
        kingTouched,
        robListTouched,
        addRobTouched,
        robberTouched,
        recaptureTouched
    };
    enum Icon { blessingIcon, rulaiIcon };
    enum QuickType { shorten, finishAtOnce };

    // What is said when the stage has closed.
    struct Battle {
        int coins = 0, fame = 0;
        bool won = false, againstKing = false, recapture = false;
    };

    // The face.
    void addHead();
    void addTopButtons();
    void addRealmControls(const ZVButton* deployButton);
    void addBottomBar();
    void addArrows();
    void createBird(float);
    void noteAbsence(float);
    void showPorN(int hiddenSides);
    void onTouchClose();
    void onTouchHideHorse();

    // Traffic.
    void createProtecter(const escort::EscortRecord& record);
    void beginOwnEscort(EscortFigure* figure, bool meetsKings);
    void endOwnEscort(int grade);
    void tellArrival(int grade);
    void drawEscorts(Object* list);
    void removeKing(int id);
    void get_player_award_info();
    void askRecentRobbers();
    void onTouchShowTip(int tag);
    void onTouchShowMonsterTip(int kingTag);
    void async_handle_road(Dictionary* reply);
    void async_handle_start(Dictionary* reply);
    void async_handle_day_counters(Dictionary* reply);
    void async_handle_notify(Dictionary* notice);
    void noteRobbed(Object* list);
    void noteNewEscorts(Object* list);
    void noteQuickFinishes(Object* list);
    void noteArrivals(Object* list);
    void noteRobbedByKings(Object* list);
    void async_handle_escort_info(Dictionary* reply);
    void async_handle_king_info(Dictionary* reply);
    void async_handle_king_killed(Dictionary* notice);
    void showTipAt(int type, Dictionary* data, const Node* node, float aside = 0);

    // Robbing.
    void refreshRecapture(Dictionary* roadReply);
    void addRecaptureButton();
    void hide_recaprute();
    void event_add_rob();
    void onTouchClearRobCD();
    void rob_cd_countdown_reached();
    void async_handle_rob(Dictionary* reply, bool fromRealm);
    void async_handle_recapture(Dictionary* reply);
    void async_handle_rob_cd(Dictionary* reply);
    void async_handle_clear_rob_cd(Dictionary* reply);
    void async_handle_buy_rob_times(Dictionary* reply);
    void async_handle_recent_robbers(Dictionary* reply);
    bool enterFight(Dictionary* reply, Battle battle, int ownIdInReport);
    std::string outcomeText() const;
    void tell(const std::string& notice);

    // The tool bar and the bonuses.
    void enable_ru_icon();
    void onTouchQuick(QuickType type);
    void event_cell(Icon icon);
    void event_rulai_end();
    void showRulai(bool shown);
    void async_handle_quickly(Dictionary* reply);
    void async_handle_incense_type(Dictionary* reply);

    // Children.
    ZV_UITakeBible_RoadBox* roadBox_ = nullptr;
    ZVUIBase *bottomBar_ = nullptr, *rulaiEffect_ = nullptr, *leftArrow_ = nullptr, *rightArrow_ = nullptr;
    ZVOption* hideOption_ = nullptr;
    ZVButton *godIcon_ = nullptr, *ruIcon_ = nullptr, *incenseButton_ = nullptr, *escortButton_ = nullptr;
    ZVButton *quickButton_ = nullptr, *superQuickButton_ = nullptr;
    ZVButton* recaptureButton_ = nullptr;   // once there has been something to recapture
    std::vector<ZVButton*> robberButtons_;  // in the realm
    Label *robTimesLabel_ = nullptr, *escortTimesLabel_ = nullptr;
    ZV_UICDTime *rulaiCountdown_ = nullptr, *escortCountdown_ = nullptr;
    ZV_UICDTime *robCdCountdown_ = nullptr, *recaptureCountdown_ = nullptr;
    Cranes cranes_;

    int ownId_ = 0, vipLevel_ = 0;
    int canRobTimes_ = 0, canTakeBibleTimes_ = 0, cleanIngot_ = 0;
    int rulaiAddition_ = 0, haveBless_ = 0;
    int hideState_ = 0;
    bool isRoadOld_ = false;    // those who arrived meanwhile are still on it
    long long lastSecond_ = 0;  // seen by noteAbsence
    int selectedTag_ = 0;       // of the escort or king whose tip was asked for last

    // The player's own escort.
    bool escorting_ = false, monsterShown_ = false, awardReceived_ = false;
    int awardCoin_ = 0, awardFame_ = 0, quicklyTimes_ = 0;

    Battle battle_;
    std::vector<std::string> noticesAfterBattle_;
};

}  // namespace Zelvan
