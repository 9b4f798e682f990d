// The board's tab for the day's chores: the player in figures, the next award for chores done, and their list.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZVScroll;
class ZV_UITextSprite;
struct JadeAward;

class ZV_UIAssistant : public ZVContentPlaneBase {
public:
    ZV_UIAssistant();
    static ZV_UIAssistant* object();
    static ZV_UIAssistant* current();  // of the open board; null until its tab was chosen

    // Comes before each reply that counts the chores, open or not: finds the next award, and tells the strip of
    // entrances whether it can be claimed. The reply, if any, tells which were claimed.
    static void check_can_receive_award(int completed, Dictionary* reply);

    int getAwardId() const { return awardId_; }
    void setAwardId(int id) { awardId_ = id; }
    int getFestivalTimes() const { return festivalTimes_; }
    void setFestivalTimes(int times) { festivalTimes_ = times; }
    void refreshCurrentContentTemplateSize(const Size& size);  // of the list

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object*, int) override { event_receive(); }
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addInfo();
    void addAward();
    void addChores();
    void showAward(const JadeAward& award, int completed);
    void refresh_complete_info(int completed);

    void event_receive();
    void callbackReceive(int awardId);
    void async_handle_get_award(Dictionary* reply);
    void async_handle_get_game_assistant_info(Dictionary* reply);

    // Children.
    ZV_UITextSprite *info_ = nullptr, *award_ = nullptr;
    Label* allDone_ = nullptr;
    ZVButton* claim_ = nullptr;
    ZVScroll* chores_ = nullptr;

    int awardId_ = 0;        // 0: none
    int festivalTimes_ = 1;  // multiplies the dragon-fish tokens
    int fishTokensHeld_ = 0, fishTokensOffered_ = 0;
};

}  // namespace Zelvan
