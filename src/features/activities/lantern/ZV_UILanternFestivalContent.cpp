#include "features/activities/lantern/ZV_UILanternFestivalContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "game/tables/LanternAwards.h"
#include "protocol/Module_Lantern_festival.h"
#include "scene/figures/ZVRoleHelper.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr const char* figures[] = {"月饼", "月亮", "女人", "兔子", "荷花", "中秋"};  // by level, from 1
constexpr float animationSeconds = 1;

Animation* animationOf(const char* figure) {
    if (!figure) return nullptr;
    return ZVRoleHelper::_instance()->createAnimationWithPlist(formatText("特效_花灯_%s.plist", figure),
                                                               animationSeconds);
}
}  // namespace

ZV_UILanternFestivalContent::ZV_UILanternFestivalContent() {
    ZV_UILanternFestivalContent::config();
}

ZV_UILanternFestivalContent* ZV_UILanternFestivalContent::object() {
    return autoreleased(new ZV_UILanternFestivalContent);
}

void ZV_UILanternFestivalContent::config() {
    setConstants({{"lantern_y", 10}});
}

void ZV_UILanternFestivalContent::loadUIFace() {
    lantern_ = place(picture("ui_lanternfestival", "lantern.png"), bottomLeft, 0, getFloatConfig("lantern_y"), this);
    setContentSize(lantern_->getContentSize());
    placeInMiddle(blankButton(getContentSize(), this, 0), this);
    if (const Animation* atRest = animationOf("荷花")) fitTo(atRest);
}

void ZV_UILanternFestivalContent::fitTo(const Animation* figure) {
    lantern_->setDisplayFrame(figure->lastFrame());
    fitNode(lantern_, getContentSize().width, getContentSize().height);
}

void ZV_UILanternFestivalContent::ZVOnTouch(Object*, int) {
    if (!tellAward_) lantern_start_rolling();
}

void ZV_UILanternFestivalContent::lantern_start_rolling() {
    if (awaits(this, reply::lantern_festival::info)) return;
    const auto spin = [] { Module_Lantern_festival::_instance()->sendGet_award(); };
    if (freeSpins_ != 0) return spin();
    const auto question = [this] { return price_ ? formatText("花费%d元宝转动走马灯？", price_) : ""; };
    askSpend({this, question}, "ZV_UILanternFestivalContent", spin);
}

void ZV_UILanternFestivalContent::async_handle_getaward(Dictionary* award, std::function<void()> stopped) {
    tellAward_ = [text = parse_award_info(award), stopped = std::move(stopped)] {
        showHint(text, successIcon);
        stopped();
    };
    lantern_->stopAllActions();
    Animation* figure = animationOf(itemAt(figures, numOf<long long>(award, "level") - 1));
    Animation* turning = animationOf("通用");
    if (!figure || !turning || !isRunning()) return stop();

    fitTo(figure);
    lantern_->setDisplayFrame(turning->firstFrame());
    lantern_->run(
        Sequence::create({Animate::create(turning), Animate::create(figure), callClosure([this] { stop(); })}));
}

void ZV_UILanternFestivalContent::stop() {
    if (const auto tell = std::exchange(tellAward_, {})) tell();
}

void ZV_UILanternFestivalContent::onExit() {
    ZVContentPlaneBase::onExit();
    stop();
}

}  // namespace Zelvan
