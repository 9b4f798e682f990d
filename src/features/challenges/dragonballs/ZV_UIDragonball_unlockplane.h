// Shows which balls must still be merged into one before it grows on, and merges them from the bag beneath.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/challenges/dragonballs/DragonballRules.h"

namespace Zelvan {

class ZV_UIDragonball_unlockplane : public ZVWindows {
public:
    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    Object* ball() const { return get("info"); }
    void update_ball_info();
    void update_unlock_info();
    void addRequirement(const dragonballs::Requirement& requirement, float x);
    Dictionary* ingredientInBag(int kind) const;
    void closeWhenUnlocked();

    void event_ball_merge(int kind);

    // Children.
    Label *expLabel_ = nullptr, *nameLabel_ = nullptr;
    ZVUIBase* requirements_ = nullptr;
};

}  // namespace Zelvan
