// The icon of something from the daily chest: one that flies out of it, or one that counts up to what the player got.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_RewardObject : public ZVUIBase {
public:
    // The type is a ChestRewards::Type. A total of 0 gives an icon without a counter.
    static ZV_RewardObject* get_reward_object(int type, long long total);

    void play_reward_animation();  // hops while it counts
    // From where it is, in an arc of this height; bounces, rests, fades and removes itself.
    void flyTo(const Point& ground, float arc);

    void config() override;

private:
    ZV_RewardObject(int type, long long total);
    void update_reward_text(float);

    Label* counter_ = nullptr;  // child
    const long long total_;
    long long shown_ = 0;
};

}  // namespace Zelvan
