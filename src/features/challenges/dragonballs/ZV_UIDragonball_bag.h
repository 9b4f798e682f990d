// The collected dragonballs: five that the pet dragon wears and sixteen in store. They move and merge by dragging.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "features/challenges/dragonballs/DragonballRules.h"

#include <array>

namespace Zelvan {

class ZVDataObject;
class ZV_UIDragonball_cell;
class ZV_UITextSprite;

class ZV_UIDragonball_bag : public ZVWindows, public AsksServer {
public:
    ~ZV_UIDragonball_bag() override;

    // The first cell with a ball of this kind other than that one, or null.
    ZV_UIDragonball_cell* is_contain_ball(int kind, int exceptBallId) const;

    void load();  // the balls and the dragon

    void config() override;
    void loadUIFace() override;
    void askServer() override { load(); }
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addInner();
    void addCell(int index);
    int find_empty_grid_from(int first, int last) const;  // or -1
    void requestBalls();

    void event_btn_sacrifice();
    void event_btn_onekeymerge();
    void event_cell_DBtouch(int index);

    ZVDataObject* event_cell_allowDrag(Touch* touch, Node* cell);
    void event_cell_dragStart(ZVDataObject* drag);
    void event_cell_dragDone(ZVDataObject* drag);
    void event_cell_dragEnd(ZVDataObject* drag);
    void moveBall(ZV_UIDragonball_cell* from, ZV_UIDragonball_cell* to);
    void askToMerge(Dictionary* dragged, Dictionary* target);
    void endMerge();

    void async_handle_ball_list(Dictionary* list);
    void async_handle_petanimalinfo(Dictionary* reply);
    void async_handle_merge(Dictionary* reply);
    void async_handle_move(Dictionary* reply);
    void async_handle_onekeymerge(Dictionary* reply);

    // Children.
    std::array<ZV_UIDragonball_cell*, dragonballs::bagCellCount> cells_{};
    ZV_UITextSprite* dragonText_ = nullptr;
    ZVUIBase* dragonIcon_ = nullptr;

    int moves_ = 0;
    Ref<ZVUIBase> droppedImage_;  // stays where it was dropped until its merge is settled
};

}  // namespace Zelvan
