// One soul that a town's merchant trades for jade tokens.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UIGetSoulCell : public ZVUIBase {
public:
    explicit ZV_UIGetSoulCell(int soulId);  // one that the table lacks leaves the cell empty

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_exchange() const;

    const int soulId_;
};

}  // namespace Zelvan
