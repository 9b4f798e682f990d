// Where a new role is made: one of three jobs, a man or a woman, and a name. The server's answer leads on to the town.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/text/ZVKeyBoardSelector.h"
#include "UI/widgets/ZVTouchSelector.h"
#include "scene/ZVScene.h"

#include <string>
#include <vector>

namespace Zelvan {

class ServerNameButton;
class ZVTextField;

class ZVScene_PlayerSelection : public ZVScene, public ZVTouchSelector, public ZVKeyBoardSelector, public AsksServer {
public:
    ZVScene_PlayerSelection();

    void updateCurrentServerName(const std::string& name);

    void onEnter() override;
    void onExit() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void change_dialog_pos(const KeyboardInfo& info) override;

    // Unused.
    void enable_uitextfield();
    void disable_uitextfield();  // empties it too

private:
    void config();
    float getFloatConfig(const char* name) const;
    float scaled(const char* name) const;

    void initControls();
    void addScenery();
    void addStone();
    void addButtons();
    void addNameBox();
    void addJobBar(int index);

    void offerRole();
    void choose_role(int roleId);
    void showFigure();
    float jobBarX(bool isChosen) const;
    void markJobBar(int index, bool isChosen);
    void show_role_desc(bool unrolls);
    void show_role_choose(float);
    void event_dice();
    void event_start();

    ZVUIBase* const root_;
    ZVUIBase* figure_ = nullptr;
    ServerNameButton* serverButton_ = nullptr;
    ZVTextField* nameField_ = nullptr;
    std::vector<ZVUIBase*> jobBars_, columns_;
    std::vector<ZVButton*> options_;  // by role id, from 1
    int roleId_ = 0;
    bool isRoleSent_ = false;  // since the server has said that there is none
};

}  // namespace Zelvan
