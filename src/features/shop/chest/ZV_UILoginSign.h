// The daily chest: it is claimed as the window opens, drops, spills what it holds, and shows what the next days bring.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

struct ChestRewards;

class ZV_UILoginSign : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZVUIBase* addLayer(const ZVUIBase* base, int zOrder);
    Point restingPlace() const;
    void show_box(int kind);

    void async_handle_open_login_sign(Dictionary* reply);
    void async_handle_login_sign_award(Dictionary* reply);

    void showChestAtRest();
    void play_drop_animation();
    void play_open_animation(const ChestRewards& rewards);
    IntervalAction* eruption(const std::vector<int>& types);
    void block_particle();
    void spawn_reward_object_volcano(int type);
    void showRewardPanel(const ChestRewards& rewards);
    void showComingDays();
    void spawn_reward_box(const Point& at, int kind, float scale);
    void show_combo_info();

    ZVButton *chest_ = nullptr, *ok_ = nullptr;  // these four are children
    ZVUIBase *animationLayer_ = nullptr, *comboLayer_ = nullptr;
    int continueDay_ = 0;
    bool isOpened_ = false;
};

}  // namespace Zelvan
