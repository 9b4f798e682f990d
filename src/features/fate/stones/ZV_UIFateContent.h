// The body of the fate window: the roles with their slots on the left, the bag on the right. A move is shown at once;
// when the server refuses it, the lists are fetched anew.
#pragma once

#include "features/fate/stones/FateCellPanel.h"
#include "features/fate/stones/FateMerge.h"

namespace Zelvan {

class RolePages;
class ZVFlipPlane;
class ZV_UIFateRolePage;
class ZV_UITextSprite;

class ZV_UIFateContent : public FateCellPanel {
public:
    ZV_UIFateContent();
    ~ZV_UIFateContent() override;

    int shownRole() const;
    void showRole(int playerRoleId);                   // also before the roles have come
    ZV_UIFateCell* findStone(int playerFateId) const;  // in the bag or on any role
    void reload();                                     // roles and bag

    bool isMerging() const;  // no stone moves meanwhile
    void event_drop(ZV_UIFateCell* source, ZV_UIFateCell* target, ZVDataObject* drag);
    void wear_off_fate(ZV_UIFateCell* slot, ZV_UIFateCell* bagCell);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    void addLabels();
    ZVButton* addButton(const char* caption, const char* picture, int tag, const Point& at);
    void addBag();
    void addRolePages();
    ZV_UIFateRolePage* pageOf(int playerRoleId) const;

    void event_role_flip(Dictionary* role);
    void event_merge_all();
    void askForSlots();
    void askForPower();
    void showPower(Dictionary* reply);

    void async_handle_role_list(Dictionary* roles);
    void async_handle_role_fate_list(Dictionary* reply);

    // Moves and merges (ZV_UIFateContent_moves.cpp).
    void wear_on_fate(ZV_UIFateCell* bagCell, ZV_UIFateCell* slot);
    void moveWithin(ZV_UIFateCell* source, ZV_UIFateCell* target);
    void moveStone(bool isSent, ZV_UIFateCell* from, ZV_UIFateCell* to);
    bool knowsAllMoves();  // a list that has just come
    void finishMove();
    void merge_two_cell(ZV_UIFateCell* dragged, ZV_UIFateCell* target, ZVDataObject* drag);
    bool isMergeAt(FateMerge::Step step) const;
    void watchMerge(float);
    void endMerge();
    void async_handle_change_fate_grid(Dictionary* reply);
    void async_handle_change_position(Dictionary* reply);
    void async_handle_wear_on(Dictionary* reply);
    void async_handle_wear_off_fate(Dictionary* reply);
    void finishWearing(int result);
    void refresh();
    void async_handle_get_merge_data(Dictionary* reply);
    void async_handle_merge(Dictionary* reply);

    ZV_UITextSprite* const name_;  // children
    ZVFlipPlane* const flip_;
    Ref<RolePages> roles_;
    int namedRole_ = 0;
    bool missedLists_ = false;
    Ref<FateMerge> merge_;  // the last one
};

}  // namespace Zelvan
