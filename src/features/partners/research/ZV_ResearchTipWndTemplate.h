// The tip of an art: what it does and what its next level needs. Its data: "research_list_tip_info" (the page's
// ResearchAddListInfo by research id) and "cur_research_id".
#pragma once

#include "game/tips/TipBody.h"

#include <string>

namespace Zelvan {

class ZV_ResearchTipWndTemplate : public TipBody {
public:
    void config() override;
    void loadUIFace() override;
    bool touchBegan(Touch* touch) override;

private:
    ZV_UITextSprite* addLine(const std::string& words, const Color3& color, float y, float width = 0);
};

}  // namespace Zelvan
