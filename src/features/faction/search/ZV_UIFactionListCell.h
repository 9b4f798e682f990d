// A faction in the list, with the link to its details. The link tells whether the player has asked to join.
#pragma once

#include "features/faction/common/FactionRow.h"

namespace Zelvan {

class ZVButton;

class ZV_UIFactionListCell : public FactionRow {
public:
    ZV_UIFactionListCell();
    bool set_custom_request_status(Dictionary* update);  // false when it is about another faction

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void fill(Dictionary* entry) override;
    void showLink(int requestId);
    void event_view();

    // Children.
    Label *rank_, *name_, *master_, *level_, *members_;
    ZVButton *view_, *pending_;
};

}  // namespace Zelvan
