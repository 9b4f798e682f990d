// The tribulation, the battle that takes a role to its next state: who assists it, and which of the two stands in
// front.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "game/bag/RoleList.h"

#include <string>

namespace Zelvan {

class ZVFlipPlane;

class ZV_UIDuJie : public ZVWindows, public Tribulation, public AsksServer {
public:
    void set_player_role_id(int playerRoleId) override;

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZVButton* addOption(const std::string& name, const std::string& caption, int tag);
    void event_arrow(int step);
    void event_start();
    void async_handle_role_list(Dictionary* reply);
    void async_handle_go_dujie(Dictionary* reply);

    int playerRoleId_ = 0;
    ZVFlipPlane* pages_ = nullptr;  // children
    ZVButton *front_ = nullptr, *back_ = nullptr;
};

}  // namespace Zelvan
