// The player's VIP level, the way to the next one, and what each level allows.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "game/VipPanel.h"

namespace Zelvan {

class VipStanding;

class ZV_UIVIPLevel : public ZVContentPlaneBase, public VipPanel {
public:
    ZV_UIVIPLevel();
    ~ZV_UIVIPLevel() override;

    void setBlock(CallAction* back) override;
    CallAction* getBlock() const { return back_.get(); }

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void layoutLevelInfo(const VipStanding& standing);
    void addProgress(const VipStanding& standing, Node* parent);
    void addVipPlane(const VipStanding& standing);

    Ref<CallAction> back_;
    ZVUIBase* figures_ = nullptr;  // on the background: all that a reply has brought
};

}  // namespace Zelvan
