// The corner of the main screen with the chat button and the four newest lines of the world.
#pragma once

#include "scene/hud/ChatTicker.h"

#include <vector>

namespace Zelvan {

class ZVButton;
class ZV_UILink;

class ZV_UIMainNotifyArea : public ChatTicker {
public:
    ZV_UIMainNotifyArea();
    static ChatTicker* current();  // null in a scene without one

    void config() override;
    void refresh_control_pos() override;
    void show_record() override;
    void show_particle(bool show) override;
    void show() override;
    void hide() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void clear_record();
    void addRow(Object* line, float y);
    void showSignal();
    void slideTo(float y);
    void event_chat();

    // Children.
    ZVButton* const button_;
    ZVUIBase* const mark_;
    std::vector<ZV_UILink*> rows_;

    bool hasUnread_ = false, isAway_ = false;
};

}  // namespace Zelvan
