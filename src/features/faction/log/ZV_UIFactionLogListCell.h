// A line of the contribution log: the fame that a member gained is experience for his faction.
#pragma once

#include "features/faction/common/FactionRow.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionLogListCell : public FactionRow {
public:
    ZV_UIFactionLogListCell();

    void config() override;
    void initControls() override;

private:
    void fill(Dictionary* entry) override;

    // Children.
    ZV_UITextSprite* event_;
    Label* age_;
};

}  // namespace Zelvan
