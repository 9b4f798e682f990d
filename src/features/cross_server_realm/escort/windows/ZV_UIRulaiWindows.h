// Rulai's shrine. Incense, once a day, raises the fame of the player's escorts; when all players together have burnt
// enough, Rulai shows himself and shortens the way.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVProgressBar;
class ZVScroll;
class ZV_UITextSprite;

class ZV_UIRulaiWindows : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void cleanUp() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    // The children of one kind of incense.
    struct Stall {
        ZV_UITextSprite* text;
        ZVButton *usable, *spent;
    };

    void addShrine();
    void addState();
    void addStalls();

    void schedule_refresh_rulai_info(float = 0);
    void open_incense(bool usable);
    void refresh_incense_additionbyRulailvl(int level);

    void protect_add_tip();
    void rulai_show_tip();
    void event_incense(Object* type);

    void async_handle_rulai_info(Dictionary* reply);
    void async_handle_player_incense_records(Dictionary* reply);
    void async_handle_incense(Dictionary* reply);
    void async_handle_manifestation(Dictionary* notice);

    // Children.
    Label *levelLabel_ = nullptr, *experienceLabel_ = nullptr, *incenseLabel_ = nullptr;
    ZVButton *bonusIndicator_ = nullptr, *manifestationIndicator_ = nullptr;
    ZVProgressBar* incenseBar_ = nullptr;
    ZVScroll* records_ = nullptr;
    std::vector<Stall> stalls_;

    std::vector<std::pair<int, std::string>> shownRecords_;  // times and names
};

}  // namespace Zelvan
