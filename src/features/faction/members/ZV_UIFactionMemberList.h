// The members of a faction, the master first. It asks for those of the player's own; for another's its host does.
#pragma once

#include "features/faction/common/FactionPagedPanel.h"
#include "features/faction/members/MemberStyle.h"

namespace Zelvan {

class ZV_UIFactionMemberList : public FactionPagedPanel {
public:
    ZV_UIFactionMemberList();

    void config() override;  // big while the faction window shows the player's own faction
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void config_big_style();
    void config_small_style();
    void setHeadingHeight(float y);
    void preparePage(FactionRowPage* page) override;
    void async_handle_member_list(Dictionary* reply);

    MemberStyle style_ = MemberStyle::small;
};

}  // namespace Zelvan
