// A member's management dialog: he may quit, and take the place of a master who has long been away.
#pragma once

#include "features/faction/manage/ZV_UIFactionManageBase.h"

namespace Zelvan {

class ZV_UIFactionManageMember : public ZV_UIFactionManageBase {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void ui_quit();
    void ui_seize();
    void event_quit();
    void event_seize();
    void async_handle_quit_faction(Dictionary* reply);
    void async_handle_seize_the_throne(Dictionary* reply);
};

}  // namespace Zelvan
