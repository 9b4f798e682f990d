// The window at the realm's gate: on which days the realm is open, and the way in.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

struct RealmDay;
class ZV_UICDTime;

class ZV_UIStEnterance : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addCountdown(ZVUIBase* board);
    ZVUIBase* dayCell(const RealmDay& day) const;
    void markToday(ZVUIBase* cell, int year, int month) const;

    void event_enter();

    void async_handle_entrance_info(Dictionary* reply);
    void set_cd_time(int seconds);

    // Children.
    ZVButton* enterButton_ = nullptr;
    ZVUIBase* days_ = nullptr;
    ZV_UICDTime* countdown_ = nullptr;
    Label *leadingText_ = nullptr, *trailingText_ = nullptr;
};

}  // namespace Zelvan
