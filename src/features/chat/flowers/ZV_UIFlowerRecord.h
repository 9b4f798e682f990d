// The flowers that the player has had, day by day.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVScroll;
class ZV_UITextSprite;

class ZV_UIFlowerRecord : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_view();
    void async_handle_player_send_flower_info(Dictionary* reply);
    ZVUIBase* dayHeader(long long age) const;

    ZV_UITextSprite* total_ = nullptr;  // child
    ZVScroll* list_ = nullptr;          // child
};

}  // namespace Zelvan
