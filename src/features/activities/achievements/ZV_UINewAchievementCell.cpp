#include "features/activities/achievements/ZV_UINewAchievementCell.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "features/activities/ActivitiesPanels.h"

namespace Zelvan {

namespace {
constexpr int stripTouched = 1;
constexpr int behindPanels = -50;  // touch priority
constexpr float fadeSeconds = 0.3f, shownSeconds = 3;
}  // namespace

ZV_UINewAchievementCell::ZV_UINewAchievementCell(std::function<void()> disappeared)
    : disappeared_(std::move(disappeared)) {
    ZV_UINewAchievementCell::config();
    use_main_interface_style();
    ZVButton* cover = place(blankButton(getContentSize(), this, stripTouched), bottomLeft, 0, 0, this);
    cover->setTouchPriority(behindPanels);
    cover->setSwallowsTouches(true);
}

void ZV_UINewAchievementCell::config() {
    ZV_UIAchievementCell::config();
    setConstants({{"icon_x", 47}, {"icon_y", 45}, {"name_x", 97}, {"point_x", 431}, {"point_y", 52}});
}

void ZV_UINewAchievementCell::show_animate() {
    setOpacity(0);
    run(Sequence::create({FadeIn::create(fadeSeconds), Delay::create(shownSeconds), FadeOut::create(fadeSeconds),
                          callClosure([this] { removeFromParent(); })}));
}

void ZV_UINewAchievementCell::event_button() {
    openWithBackdrop(panel::achievement);
    removeFromParent();
}

void ZV_UINewAchievementCell::onExit() {
    ZV_UIAchievementCell::onExit();
    disappeared_();
}

}  // namespace Zelvan
