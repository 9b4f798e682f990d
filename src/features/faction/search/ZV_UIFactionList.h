// All factions of the server. It gives them ten at a time; the screen shows five.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

class ZVFlipPlane;

class ZV_UIFactionList : public ZVContentPlaneBase {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void event_flip();
    void async_handle_faction_list(Dictionary* reply);
    void refresh_page_num(int serverPage, int serverPages, int count);
    void refresh_faction_list(int screenPage);

    ZVFlipPlane* pages_ = nullptr;  // child
    Ref<Dictionary> lastReply_;
};

}  // namespace Zelvan
