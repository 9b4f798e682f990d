// The realm's vote: each player supports one of three candidates, once.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZV_UIStVoteCell;

class ZV_UIStVote : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZV_UIStVoteCell* candidateOf(int option) const;  // null without such an option
    void askForVotes();

    void async_handle_getvotinginfo(Dictionary* reply);
    void async_handle_voting(Dictionary* reply);

    std::vector<ZV_UIStVoteCell*> candidates_;  // children
};

}  // namespace Zelvan
