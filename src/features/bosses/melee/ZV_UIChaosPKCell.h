// One fight of the melee: who meets whom, and the time until it begins or how it ended.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/bosses/melee/MeleeFights.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIChaosPKCell : public ZVContentPlaneBase {
public:
    ZV_UIChaosPKCell();

    void async_handle_class_player_chaos_pk_info(const MeleeFight& fight);
    int getReportId() const { return fight_.reportId; }

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void set_start_or_ready_status();
    void set_end_status();
    void setRoleIcon(ZVUIBase* frame, int roleId, bool isDefeated) const;
    void setMiddle(const char* frame);
    void setFinalDesc();
    void update_left_time(float);

    void event_view() const;

    MeleeFight fight_;
    long long secondsLeft_ = 0;

    // Children.
    ZVUIBase *ownFrame_ = nullptr, *foeFrame_ = nullptr, *middle_ = nullptr;
    ZV_UITextSprite* description_ = nullptr;
    ZVButton* viewButton_ = nullptr;
};

}  // namespace Zelvan
