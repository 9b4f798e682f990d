// One oil on offer in the exchange, with its price.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIOilExchangeCell : public ZVUIBase {
public:
    ZV_UIOilExchangeCell();

    void setOilID(int oilId);  // stays blank for an unknown one

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_bg();
    void event_exchange();

    int oilId_ = 0;

    // Children.
    ZVButton* frame_ = nullptr;
    ZVUIBase* icon_ = nullptr;
    ZV_UITextSprite* text_ = nullptr;
};

}  // namespace Zelvan
