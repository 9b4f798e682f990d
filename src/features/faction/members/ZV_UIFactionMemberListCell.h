// A member in the list. In the player's own faction a touch offers what he may do with that member.
#pragma once

#include "features/faction/common/FactionRow.h"
#include "features/faction/members/MemberStyle.h"

#include <functional>

namespace Zelvan {

class ZV_UIFactionMemberListCell : public FactionRow {
public:
    explicit ZV_UIFactionMemberListCell(MemberStyle style);

    void setHideOtherCellHightCallback(std::function<void()> hideOthers) { hideOthers_ = std::move(hideOthers); }
    void show_highlight(bool isShown);

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void fill(Dictionary* entry) override;
    void event_button();

    const MemberStyle style_;
    std::function<void()> hideOthers_;

    // Children.
    ZVUIBase* highlight_;
    Label *name_, *level_, *job_, *rank_, *contribution_, *login_;
};

}  // namespace Zelvan
