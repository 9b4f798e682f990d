// A small menu of what can be done with a player.
//
//     auto* menu = pushPanel<ZV_UITipFaction>(panel::tipFaction);
//     menu->add_menu("赠送鲜花", call(this, &Card::block_flower));
//     menu->layout();
//     menu->hangFrom(toWorld(corner));
#pragma once

#include "game/floating/ZV_UITip.h"

namespace Zelvan {

class ZV_UITipFaction : public ZV_UITip {
public:
    ZV_UITipFaction();
    ~ZV_UITipFaction() override;

    void add_menu(const std::string& title, CallAction* callback);  // the first stands on top
    void set_block(CallAction* whenClosed);
    void layout();

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onExit() override;

private:
    void event_button(CallAction* callback);

    std::vector<ZVButton*> buttons_;  // children
    Ref<CallAction> whenClosed_;
};

}  // namespace Zelvan
