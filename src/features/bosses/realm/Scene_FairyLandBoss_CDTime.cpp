#include "features/bosses/realm/Scene_FairyLandBoss_CDTime.h"

#include "UI/Build.h"
#include "UI/text/ZV_UINumber.h"
#include "engine/platform/Clock.h"

#include <algorithm>

namespace Zelvan {

Scene_FairyLandBoss_CDTime::Scene_FairyLandBoss_CDTime() {
    Scene_FairyLandBoss_CDTime::config();
    Scene_FairyLandBoss_CDTime::initControls();
}

Scene_FairyLandBoss_CDTime* Scene_FairyLandBoss_CDTime::object() {
    return autoreleased(new Scene_FairyLandBoss_CDTime);
}

void Scene_FairyLandBoss_CDTime::config() {
    ZVUIBase::config();
    setConstants({{"time_y", 8}, {"time_space", 10}});
}

void Scene_FairyLandBoss_CDTime::initControls() {
    set_frame("ui_fairyland_boss", "st_countdown_bg.png");
    const float middle = getContentSize().width / 2, y = getFloatConfig("time_y"), space = getFloatConfig("time_space");
    place(picture("ui_fairyland_boss", "st_countdown_des.png"), topCenter, middle, getContentSize().height, this);
    place(picture("ui_fairyland_boss", "st_timesep.png"), bottomCenter, middle, y, this);
    minutes_ = place(ZV_UINumber::object(), bottomRight, middle - space, y, this);
    seconds_ = place(ZV_UINumber::object(), bottomLeft, middle + space, y, this);
    for (ZV_UINumber* number : {minutes_, seconds_}) {
        number->useStTimeRes();
        number->setNumber(0);
    }
}

// A running tick keeps its beat: the time is told anew after everybody's blows, many times a second.
void Scene_FairyLandBoss_CDTime::setTime(int seconds) {
    left_ = std::max(seconds, 0);
    end_ = Clock::seconds() + left_;
    schedule(&Scene_FairyLandBoss_CDTime::updateTime, 1);
}

// Timers rest in the background, the fight doesn't.
void Scene_FairyLandBoss_CDTime::updateTime(float) {
    left_ = int(std::clamp<long long>(end_ - Clock::seconds() + 1, 0, left_));
    minutes_->setNumber(left_ / 60 % 60);
    seconds_->setNumber(left_ % 60);
    if (--left_ < 0) unschedule(&Scene_FairyLandBoss_CDTime::updateTime);
}

}  // namespace Zelvan
