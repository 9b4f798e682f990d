// The page on which a player founds a faction: he names it, and sees what that costs.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/text/ZVKeyBoardSelector.h"

namespace Zelvan {

class ZVButton;
class ZVTextField;
class ZV_UITextSprite;

class ZV_UIFactionCreate : public ZVContentPlaneBase, public ZVKeyBoardSelector {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void onExit() override;
    void change_dialog_pos(const KeyboardInfo& info) override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addNameField();
    void event_create();
    void event_cancel();
    void async_handle_found_faction_coin(Dictionary* reply);

    // Children.
    ZVTextField* name_ = nullptr;
    ZV_UITextSprite* description_ = nullptr;
    ZVButton* create_ = nullptr;
};

}  // namespace Zelvan
