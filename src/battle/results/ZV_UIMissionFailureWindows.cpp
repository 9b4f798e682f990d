#include "battle/results/ZV_UIMissionFailureWindows.h"

#include "UI/Build.h"
#include "UI/Panels.h"

namespace Zelvan {

void ZV_UIMissionFailureWindows::config() {
    ZVWindows::config();
    setConstants(
        {{"close_w", 0}, {"close_h", 0}, {"text_bg_y", 142}, {"ok_y", 60}, {"playback_x", 444}, {"playback_y", 60}});
}

void ZV_UIMissionFailureWindows::loadUIFace() {
    setBackground("ui_mission_failure", "副本_战斗失败_背景.png");
    place(picture("ui_mission_failure", "战场_失败提示.png"), center, getContentSize().width / 2,
          getFloatConfig("text_bg_y"), this);
    addButtons(getFloatConfig("ok_y"), getFloatConfig("playback_y"));
    scalePanel(this);
}

}  // namespace Zelvan
