// Idle practice: a small window at the foot of the screen while the player's figure sits and gains experience.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIPlayerPractice : public ZVWindows, public AsksServer {
public:
    ZV_UIPlayerPractice();

    void config() override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZV_UITextSprite* addLine(const char* text, const char* x, const char* y);
    void setTime(int seconds);
    void setExp(long long experience);
    void setCombat(int strength);
    void finishOrCancel();
    void async_handle_get_practice_data(Dictionary* reply);
    void async_handle_practice_notify(Dictionary* reply);

    ZV_UITextSprite *experienceLine_ = nullptr, *strengthLine_ = nullptr;  // children
    long long experience_ = 0;
    long long endsAt_ = 0;  // by the engine's clock; 0 until the server has told it
};

}  // namespace Zelvan
