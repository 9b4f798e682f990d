// The list of the souls that soul stones buy: one more for each of the player's tower keys.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UISoulExchangeTemplate : public ZVContentPlaneBase {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addOffer(int position, int soulId);

    int offers_ = 0;
};

}  // namespace Zelvan
