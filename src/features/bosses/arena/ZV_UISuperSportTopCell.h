// One hero of the arena: ranking and name, level, strength, and which way he is going.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UISuperSportTopCell : public ZVUIBase {
public:
    ZV_UISuperSportTopCell();
    static ZV_UISuperSportTopCell* object();

    void setInfo(Dictionary* hero);  // once

    void config() override;
};

}  // namespace Zelvan
