// The quest log: what the player has accepted and what he may accept, under two tabs.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIQuestContent;
class ZV_UIQuestNavBar;

class ZV_UIQuest : public ZVContentPlaneBase {
public:
    ZV_UIQuest();

    void loadUIFace() override;
    void appearDidFinish() override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void async_handle_giveup_quest(Dictionary* reply);

    ZV_UIQuestNavBar* bar_;  // children
    ZV_UIQuestContent* content_;
};

}  // namespace Zelvan
