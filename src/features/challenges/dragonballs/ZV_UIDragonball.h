// The dragon's altar: offerings win balls, which wait in six cells until they are collected or sold.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

#include <array>
#include <vector>

namespace Zelvan {

class ZVLeftProArea;
class ZV_UICDTime;
class ZV_UIDragonball_cell;

class ZV_UIDragonball : public ZVWindows, public AsksServer {
public:
    ZV_UIDragonball();
    ~ZV_UIDragonball() override;

    // For the cards of an offering.
    bool getLocked() const { return locked_; }
    void setLocked(bool locked) { locked_ = locked; }
    void show_shine_ani(bool on);
    void show_cells();

    void getInfo();

    void config() override;
    void loadUIFace() override;
    void askServer() override { getInfo(); }
    void onEnterTransitionDidFinish() override;
    void appearDidFinish() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Offering {
        ZVButton* button = nullptr;
        Label* count = nullptr;
        int left = 0;
        void setLeft(int offerings);
    };

    void addTopRow();
    void addDragon();
    void addOfferings();
    Offering addOffering(ZVUIBase* stand, ZVButton* button, float countX);
    void addCells();
    ZV_UIDragonball_cell* find_first_empty_cell(int skipped) const;

    void event_sacrifice(int type);
    void event_collect();
    void event_sell();

    void async_handle_basicinfo(Dictionary* reply);
    void async_handle_sacrifice(Dictionary* reply);
    void async_handle_collect(Dictionary* reply);
    void async_handle_sell(Dictionary* reply);
    void update_buff_cd(int seconds, int buffId);
    void show_sacrifice_ball_ani(Object* ball, int index, const Point& at);
    void show_collect_ani(Dictionary* balls);
    void flyToBag(ZV_UIDragonball_cell* cell);

    // Children.
    std::array<ZV_UIDragonball_cell*, 6> cells_{};
    ZVUIBase *buffIcon_ = nullptr, *shineHolder_ = nullptr;
    ZV_UICDTime* buffCountdown_ = nullptr;
    ZVButton* entranceButton_ = nullptr;
    Offering normal_, high_;

    Ref<ZVLeftProArea> moneyBar_;                // borrowed from the screen
    std::vector<Ref<Object>> pendingCardBalls_;  // their cells stay hidden until the cards have landed
    bool locked_ = false;                        // by a card that grows or flies
};

}  // namespace Zelvan
