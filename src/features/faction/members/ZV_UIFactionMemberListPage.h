// A page of members. It has no rows until its list has told it the style.
#pragma once

#include "features/faction/common/FactionRowPage.h"
#include "features/faction/members/MemberStyle.h"

namespace Zelvan {

class ZV_UIFactionMemberListPage : public FactionRowPage {
public:
    void setStyle(MemberStyle style);  // the first one stays

private:
    void config_big_style();
    void config_small_style();
    void hideCellHighlight();
};

}  // namespace Zelvan
