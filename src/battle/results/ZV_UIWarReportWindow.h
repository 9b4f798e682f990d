// The end of a battle that the player has only watched: who beat whom.
#pragma once

#include "battle/results/FightResultWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIWarReportWindow : public FightResultWindow {
public:
    void config() override;
    void loadUIFace() override;

    void set_result(const std::string& winner, const std::string& loser);

private:
    ZV_UITextSprite* text_ = nullptr;  // child
};

}  // namespace Zelvan
