// Shows one fate stone, or an empty or a sealed place for one.
#pragma once

#include "UI/drag/ZV_UIDragDropObject.h"
#include "UI/widgets/ZVDataObject.h"
#include "features/fate/stones/FateStone.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIFateCell : public ZV_UIDragDropObject {
public:
    // A stone of a kind that the tables don't know leaves the cell looking empty.
    enum State { unknown, empty, filled, sealed };

    ZV_UIFateCell();
    static ZV_UIFateCell* object();

    void set_class_player_fate(Dictionary* record);  // null: none. Either way a seal goes.
    void setSeal();
    void addActivation(Dictionary* info);  // what the server tells of a heaven stone on request
    void showDesc(bool visible);

    Dictionary* getRecord() const { return record_.get(); }
    FateStone stone() const { return FateStone(getRecord()); }
    State getState() const { return state_; }
    bool isFree() const { return state_ == empty && stone().kind == 0; }
    ZVButton* getBg() const { return bg_; }  // takes the touches while a stone is shown

    // In the fate window: dragKind::fateBag with its grid, or dragKind::fateRole with its position. Both count from 1.
    void setPlace(e_DragDropType area, int number);
    e_DragDropType getArea() const { return area_; }
    int getPlace() const { return place_; }

    // In the inn.
    void set_temp_fate_id(int id) { tempFateId_ = id; }
    int get_temp_fate_id() const { return tempFateId_; }

    static bool checkFateCanMerge(const ZV_UIFateCell* dragged, const ZV_UIFateCell* target);  // tells why not
    static void showTip(const ZV_UIFateCell* cell, const Color3& colour);

    void config() override;
    void initControls() override;

private:
    void showStone(const FateStone& stone, Dictionary* row);
    void showNothing();

    ZVButton* const bg_;  // children
    ZVUIBase* const picture_;
    ZV_UITextSprite* const label_;
    ZVUIBase* seal_ = nullptr;
    Ref<Dictionary> record_;
    State state_ = unknown;
    e_DragDropType area_ = 0;
    int place_ = 0, tempFateId_ = 0;
};

}  // namespace Zelvan
