// One of the inn's five hunters: in colour while he is there, grey while he is away, and then perhaps to be summoned.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFateNPC : public ZVButton {
public:
    enum Status { absent, present };

    ZV_UIFateNPC();

    static Dictionary* map_fate_npc(int id);  // his row

    void setFateNPCID(int id);
    void setCanBuyTimes(int times, int price);  // shows with the next status
    void setStatus(int status);

    int getFateNPCID() const { return id_; }  // 0 until the server has told of him
    int getStatus() const { return status_; }
    int getCanBuyTimes() const { return canBuyTimes_; }
    int getBuyPrice() const { return buyPrice_; }

    void config() override;
    void initControls() override;

private:
    ZVUIBase *const grey_, *const coloured_;  // children
    ZVButton* const summon_;                  // only a badge: the touch is the hunter's
    ZV_UITextSprite* const text_;
    int id_ = 0, status_ = absent, canBuyTimes_ = 0, buyPrice_ = 0;
};

}  // namespace Zelvan
