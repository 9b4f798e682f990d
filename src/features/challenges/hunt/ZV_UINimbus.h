// The demon hunt: each strike at the monster gathers martial souls. Some a day are free, more cost ingots.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UINimbus : public ZVWindows, public AsksServer {
public:
    void askState();

    void config() override;
    void loadUIFace() override;
    void askServer() override { askState(); }
    void onCloseWindows(Object* data) override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    enum Hunt : unsigned char { normalHunt, ingotHunt };
    struct HuntButton {  // children
        ZVButton* button = nullptr;
        Label* tries = nullptr;
    };

    Point middle() const;
    Point fromTop(const char* constant) const;  // in the middle
    Point monsterPlace() const;
    void addTotal();
    HuntButton addButton(const std::string& frame, int tag, const Point& anchor, float x);

    void showTotal(int souls);
    void update_button_times(Dictionary* reply);
    void update_buff_times(int times);

    void event_button_ingot();
    static void hunt(Hunt kind);

    void async_handle_nimbus_info(Dictionary* reply);
    void async_handle_nimbus_gathernimbus(Dictionary* reply);

    void gather_nimbus_animate(Dictionary* reply);
    IntervalAction* nimbus_monster_beAttacked();
    void show_critical_strike();
    void block_nimbus_animate(Dictionary* reply);
    void update_nimbus_num(int award, int total);
    void flySpark();
    void update_buff_times_animate(int times);

    // Children.
    Label* total_ = nullptr;
    HuntButton normal_, ingot_;
    ZVUIBase* buffBar_ = nullptr;
    Sprite* monster_ = nullptr;

    int ingotTries_ = 0, ingotPrice_ = 0;
};

}  // namespace Zelvan
