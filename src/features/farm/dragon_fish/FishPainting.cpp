#include "features/farm/dragon_fish/FishPainting.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/platform/Log.h"
#include "features/farm/peaches/ZV_UIPeachRole.h"
#include "scene/Effects.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr float painterY = 170, painterScale = 1.5f, brushScale = 1.92f, fishScale = 1.5f;
constexpr float fishLevel = 0.6f, middleLevel = 0.5f;  // shares of the height
constexpr Point brushOffset(-5, -5), nameOffset(29, -17), paintedOffset(-50, 0);
constexpr float brushSeconds = 3, swimSeconds = 0.7f, burstDelay = 3;
constexpr EffectLook painted{.scale = fishScale, .delay = 1, .seconds = 2.5f};
constexpr EffectLook growing{.delay = 1, .seconds = 2}, bursting{.delay = 3.1f, .seconds = 2};

struct FishKind {
    const char* colour = "";
    Point offset;
};
constexpr FishKind kinds[] = {{"绿", {-16, 31}}, {"蓝", {-8, 59}}, {"紫", {-17, 41}}, {"金", {-18, 41}}};

const char* fish_category_by_image_id(int imageId) {
    return itemAt(kinds, imageId - 1).colour;
}

float scaleOfStage(int stage) {
    return ((stage - 1) * 0.09f + 0.64f) * fishScale;
}
}  // namespace

FishPainting::FishPainting(const Size& face) : painter_(ZV_UIPeachRole::object()) {
    setContentSize(face);
    painter_->initWithRolePlist("画师燕", "npc_HuaShiYan1");
    painter_->setFit(false);
    place(painter_, bottomCenter, face.width / 2, painterY, this);
    painter_->setStand(true);
    painter_->setSymbol("shadow", underFeet, false);
    painter_->setScale(painterScale);

    const Point brush = painter_->getPosition() + brushOffset, name = fromMiddle(nameOffset, middleLevel);
    painterAction_ = place(ZVUIBase::object(), bottomCenter, brush.x, brush.y, this);
    painterAction_->setScale(brushScale);
    name_ = place(ZVUIBase::object(), center, name.x, name.y, this);
    fish_ = place(ZVUIBase::object(), center, 0, 0, this);
}

Point FishPainting::fromMiddle(const Point& offset, float shareOfHeight) const {
    return Point(getContentSize().width / 2, getContentSize().height * shareOfHeight) + offset;
}

void FishPainting::set_image_id(int imageId, int stage) {
    const bool hasFish = imageId != 0 && stage != 0;
    fish_->setVisible(hasFish);
    name_->setVisible(hasFish);
    if (!hasFish) return;
    const char* colour = fish_category_by_image_id(imageId);
    fish_->setScale(scaleOfStage(stage));
    fish_->setPosition(fromMiddle(itemAt(kinds, imageId - 1).offset, fishLevel));
    fish_->stopAllActions();
    fish_->setDisplayFrame(nullptr);
    playLoop(fish_, formatText("特效_龙鱼_%s_待机.plist", colour), swimSeconds);
    name_->setDisplayFrame(
        sheetFrame("ui_find_immortal", formatText("喜从天降_龙鱼名称_%s龙鱼_%d.png", colour, stage)));
}

void FishPainting::paint(int imageId, Then then) {
    swingBrush();
    hideFish();
    playOnce(this, formatText("特效_龙鱼_%s_成功.plist", fish_category_by_image_id(imageId)),
             fromMiddle(paintedOffset, fishLevel), painted, std::move(then));
}

void FishPainting::grow(Then then) {
    swingBrush();
    playOnce(this, "特效_龙鱼_变大.plist", fromMiddle({}, middleLevel), growing, std::move(then));
}

// The burst has the colour of the stage, whichever the fish had.
void FishPainting::burst(int stage, Then then) {
    swingBrush();
    if (stage == 0) return then();
    playOnce(this, formatText("特效_龙鱼_%s_失败.plist", fish_category_by_image_id(stage)), fromMiddle({}, middleLevel),
             bursting);
    after(this, burstDelay, std::move(then));
}

void FishPainting::swingBrush() {
    Animation* strokes =
        ZVRoleHelper::_instance()->createAnimationWithPlist("特效_龙鱼_画师燕.plist", brushSeconds, false);
    Animate* swing = Animate::create(strokes);
    if (!swing) return;
    showPainterAtWork(true);
    painterAction_->setDisplayFrame(strokes->firstFrame());
    log("stand:%f,action:%f", painter_->getContentSize().height, painterAction_->getContentSize().height);
    painterAction_->stopAllActions();
    painterAction_->run(Sequence::create({swing, callClosure([this] { showPainterAtWork(false); })}));
}

void FishPainting::showPainterAtWork(bool isAtWork) {
    painter_->setVisible(!isAtWork);
    painterAction_->setVisible(isAtWork);
}

}  // namespace Zelvan
