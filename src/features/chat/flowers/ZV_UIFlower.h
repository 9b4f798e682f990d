// Sends flowers to another player, and shows those he has had.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZVScroll;
class ZV_UITextSprite;

class ZV_UIFlower : public ZVWindows, public AsksServer {
public:
    void set_player_id(int playerId) { playerId_ = playerId; }  // who gets them

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addReceiver();
    void addOffer(int index);

    void event_button_enable(int index);
    void event_button_disable(int index);

    void async_handle_player_send_flower_info(Dictionary* reply);
    void async_handle_send_player_flower(Dictionary* reply);
    void showReceiver(Dictionary* info);
    void showButtons();
    void showLog(Dictionary* info);

    int playerId_ = 0;
    bool canSend_ = false;  // today

    // Children.
    ZVUIBase* portrait_ = nullptr;
    ZV_UITextSprite *name_ = nullptr, *total_ = nullptr;
    ZVScroll* log_ = nullptr;
    std::array<ZVButton*, 3> sendButtons_{}, greyButtons_{};
};

}  // namespace Zelvan
