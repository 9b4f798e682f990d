// One page of the role list: up to five figures to touch, each with his state of cultivation and the way to the next.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <map>

namespace Zelvan {

class ZVButton;
class ZVRoleSprite;

class ZV_UIRoleListContentTemplate : public ZVContentPlaneBase {
public:
    ~ZV_UIRoleListContentTemplate() override;

    void showRoleInfo(Dictionary* role);  // in the next free place
    void askForStates() const;
    bool shows(int playerRoleId) const { return places_.contains(playerRoleId); }
    void setPlayersPoints(int points);  // for the next stage of any of them

    void config() override;
    void loadUIFace() override;
    void ZVOnBegin(Object* data, int tag) override;
    void ZVOnCancel(Object* data, int tag) override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Place {
        Ref<Dictionary> role, stateInfo;
        float x = 0;
        // Children, each null until it is needed.
        ZVRoleSprite* figure = nullptr;
        Label* stateName = nullptr;
        ZVButton* stateButton = nullptr;
        Sprite* readiness = nullptr;
    };

    Place* placeOf(int playerRoleId);
    void showStateName(Place& at);
    void showStateButton(Place& at);
    void set_dujie_animate(Place& at, bool show);

    void onTouchRole(const Place& at);
    void event_dujie(const Place& at);
    void askToSpendPoints(int role);

    void async_handle_dujie_info(Dictionary* reply);
    void async_handle_add_player_role_state_point(Dictionary* reply);
    void async_handle_go_dujie(Dictionary* reply);

    std::map<int, Place> places_;  // by player-role id
};

}  // namespace Zelvan
