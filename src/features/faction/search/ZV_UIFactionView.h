// One faction of the list with its members. Here the player asks to join it, or takes that back.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionView : public ZVWindows, public AsksServer {
public:
    void set_faction_info(Dictionary* row);  // list_faction_info and custom_rank
    void askForMembers();

    void config() override;
    void loadUIFace() override;
    void askServer() override { askForMembers(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void showRequest(int requestId);
    void changeRequest(int requestId);
    void event_join();
    void event_request();
    void event_cancel();
    void async_handle_faction_request(Dictionary* reply);
    void async_handle_cancel_request(Dictionary* reply);

    // Children.
    ZV_UITextSprite *facts_ = nullptr, *description_ = nullptr;
    ZVContentPlaneBase* members_ = nullptr;
    ZVButton *join_ = nullptr, *withdraw_ = nullptr;

    int factionId_ = 0, requestId_ = 0;
};

}  // namespace Zelvan
