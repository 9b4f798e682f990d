// Wang Mu's orchard: every peach is a battle for experience, in which the monkey king may help. It stands alone in the
// empty scene.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "battle/ZV_BattleDelegate.h"

#include <vector>

namespace Zelvan {

class ZV_UIPeachRole;
class ZV_UITextSprite;

class ZV_UIPeach : public ZVWindows, public ZV_BattleDelegate {
public:
    ZV_UIPeach();

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;

private:
    void addButtons();
    void addPeaches();
    void addMonkey();
    void addWangMu();
    void requestInfo();

    void event_peach(int index);
    void event_buy();

    void async_handle_peach_info(Dictionary* reply);
    void async_handle_player_info(Dictionary* reply);
    void async_handle_get_peach(Dictionary* reply);
    void async_handle_buy_monkeys(Dictionary* reply);
    void set_peach();
    void set_upgrade();
    bool enterFight(Dictionary* reply);
    void block_peach_hide(ZVButton* peach);
    void endPicking();

    // Children.
    ZV_UITextSprite* description_ = nullptr;
    ZVButton* buyButton_ = nullptr;
    ZV_UIPeachRole* monkey_ = nullptr;
    std::vector<ZVButton*> peaches_;

    ZVButton* pickingPeach_ = nullptr;  // until it has fallen
    int pickedExp_ = 0;
    int treeLevel_ = 0, peachesLeft_ = 0;
    bool droppedPeach_ = false, upgradeTold_ = false;
};

}  // namespace Zelvan
