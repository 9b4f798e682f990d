// The lucky star, the faction's weekly contest: a few throws of six dice a day, and a ranking of each member's best
// day.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;
class ZV_UIFactionRollCakeAward;
class ZV_UIRollCakeDiceArea;
class ZV_UITextSprite;

class ZV_UIFactionRollCake : public ZVWindows, public AsksServer {
public:
    ZV_UIRollCakeDiceArea* getArea() const { return bowl_; }
    void reload();  // after a new connection

    void config() override;
    void loadUIFace() override;
    void askServer() override { reload(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addScores();
    void addRanking();
    void addBowl();

    ZV_UIFactionRollCakeAward* openRules();  // or null
    void event_view_personal();
    void event_view_faction();
    void block_send_roll_cake();

    void async_handle_faction_roll_cake_remain_times(Dictionary* reply);
    void async_handle_faction_roll_cake_info(Dictionary* reply);
    void async_handle_roll_cake(Dictionary* reply);
    ZVUIBase* rowOf(int rank, Object* member) const;

    // Children.
    ZV_UITextSprite* scores_ = nullptr;
    ZVScroll* ranking_ = nullptr;
    ZV_UIRollCakeDiceArea* bowl_ = nullptr;
};

}  // namespace Zelvan
