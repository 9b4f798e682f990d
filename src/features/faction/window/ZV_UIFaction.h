// The faction window. The server's answer decides its face: the search for a player without a faction, else his own.
// It keeps what its pages share as the properties my_faction_info, faction_id, main_player_is_master and member_list.
#pragma once

#include "features/faction/common/FactionPageHost.h"

namespace Zelvan {

enum FactionTab { searchFactionsTab, foundFactionTab, myFactionTab, otherFactionsTab };

class ZV_UIFaction : public FactionPageHost {
public:
    // What bars and dialogs post to the window: {type}, and {faction_id, faction_request_id}.
    static constexpr AsyncDataTag_ tabChosen = 327, requestStatusChanged = 329;

    ZV_UIFaction();

    bool getMasterNotLoggedLongTime() const { return isMasterAway_; }
    void setMasterNotLoggedLongTime(bool isAway) { isMasterAway_ = isAway; }

    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void showBar(bool isMember);
    void change_navbar(int type);
    void change_content(int type);
    void async_handle_button_click(Dictionary* choice);
    void async_handle_my_faction_info(Dictionary* reply);
    void async_handle_member_list(Dictionary* reply);

    Ref<ZVContentPlaneBase> bar_;
    bool isMasterAway_ = false;
};

// For the pages and dialogs. A push may have closed the window: then values are missing and nothing is sent.
ZV_UIFaction* factionWindow();
Object* factionWindowValue(const char* property);
void postToFactionWindow(Dictionary* data, AsyncDataTag_ tag);
int ownFactionId();  // 0: none
bool isOwnFactionMaster();
void requestFactionMembers(int factionId);

}  // namespace Zelvan
