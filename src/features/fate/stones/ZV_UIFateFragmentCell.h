// One offer of the exchange: the stone, its name and price, and the button that buys it.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "features/fate/stones/FateOffer.h"

namespace Zelvan {

class ZV_UIFateCell;

class ZV_UIFateFragmentCell : public ZVUIBase {
public:
    explicit ZV_UIFateFragmentCell(const FateOffer& offer);

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addStone();
    void addText();
    void event_exchange() const;

    const FateOffer offer_;
    ZV_UIFateCell* const stone_;  // child
};

}  // namespace Zelvan
