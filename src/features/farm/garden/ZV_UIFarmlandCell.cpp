#include "features/farm/garden/ZV_UIFarmlandCell.h"

#include "UI/Build.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/Tween.h"
#include "features/farm/garden/GardenRules.h"
#include "features/farm/garden/ZV_UIFarmland.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float growSeconds = 0.7f, barHeight = 22, countdownGap = 2, countdownLift = 3;
constexpr int ripePicture = 2;
}  // namespace

ZV_UIFarmlandCell::ZV_UIFarmlandCell() {
    ZV_UIFarmlandCell::config();
    ZV_UIFarmlandCell::initControls();
}

void ZV_UIFarmlandCell::config() {
    ZVButton::config();
    setConstants({{"width", 128}, {"height", 66}});
}

void ZV_UIFarmlandCell::initControls() {
    const Size size(getFloatConfig("width"), getFloatConfig("height"));
    setContentSize(size);
    setTouchSize(size);
    const Point at = middle();
    land_ = place(ZVUIBase::object(), center, at.x, at.y, this);
    plant_ = place(ZVUIBase::object(), bottomCenter, at.x, 0, this);
    growing_ = place(label("成长中..."), bottomCenter, at.x, at.y + barHeight / 2 + 1, this);
    growth_ = place(ZVProgressBar::getFarmlandGrowBar(), center, at.x, at.y, this);
    growth_->setContentSize({size.width * 1.2f, barHeight});
    growth_->setProgress(0);
    countdown_ = place(ZV_UICDTime::object(), centerLeft, 0, at.y + countdownLift, this);
    countdown_->bind(callClosure([this] {
        if (garden() && !isFairyGarden()) setNormal();  // a fairy tree yields first
    }));
    // It does nothing itself: the same touch reaches the plot under it.
    clearButton_ = place(pictureButton("ui_common", "按钮_清除CD_正常.png", "按钮_清除CD_高亮.png", nullptr, 0),
                         centerLeft, 0, at.y + countdownLift, this);
    setNormal();
    state_ = unset;
}

void ZV_UIFarmlandCell::take(Object* fields, std::initializer_list<const char*> names) {
    for (const char* name : names)
        if (Object* value = memberOf(fields, name)) set(value, name);
}

int ZV_UIFarmlandCell::num(const char* name) const {
    return numOf(get(name));
}

int ZV_UIFarmlandCell::secondsLeft() const {
    return std::max(countdown_->getCurTime(), 0);
}

// The second that is on show counts too.
int ZV_UIFarmlandCell::clearingPrice() const {
    return cooldownPrice(secondsLeft() + 1);
}

Point ZV_UIFarmlandCell::middle() const {
    return {getContentSize().width / 2, getContentSize().height / 2};
}

// States

void ZV_UIFarmlandCell::setWell() {
    land_->set_frame(gardenSheet, "药园_土地_井.png");
    state_ = well;
}

void ZV_UIFarmlandCell::setLocked() {
    land_->set_frame(gardenSheet, "药园_土地_锁住.png");
    state_ = locked;
}

void ZV_UIFarmlandCell::setNormal() {
    land_->set_frame(gardenSheet, farmland_cell_level_res());
    showPlant(nullptr);
    state_ = vacant;
    showGrowProgress(false);
    showCD(false);
}

void ZV_UIFarmlandCell::setPlant() {
    if (num("herbs_id") == 0) return;
    state_ = planted;
    showGrowProgress(true);
    showCD(false);
}

void ZV_UIFarmlandCell::setRipe() {
    if (num("herbs_id") == 0) return;
    const std::string sheet = textOf(herbRow(num("herbs_id")), "plist");
    // A herb that the table lacks must still be seen, to be harvested.
    showPlant(sheet.empty() ? sheetFrame(gardenSheet, "药园_仙树.png")
                            : sheetFrame(sheet, formatText("png_output_%s_%d.png", sheet.c_str(), ripePicture)));
    state_ = ripe;
    showGrowProgress(false);
    showCD(false);
}

void ZV_UIFarmlandCell::setCD() {
    showPlant(nullptr);
    showCD(true);
    if (!growsAgain()) showGrowProgress(false);
    state_ = coolingDown;
}

void ZV_UIFarmlandCell::setFairyTree() {
    showPlant(sheetFrame(gardenSheet, "药园_仙树.png"));
    showGrowProgress(false);
}

void ZV_UIFarmlandCell::setFairyTreeCD() {
    if (!garden()) return;
    showsHarvest_ = true;
    setCD();
}

// Looks

const char* ZV_UIFarmlandCell::farmland_cell_level_res() const {
    return level() == redLand ? "药园_土地_红.png" : level() == blackLand ? "药园_土地_黑.png" : "药园_土地_黄.png";
}

bool ZV_UIFarmlandCell::growsAgain() const {
    return showsHarvest_ && isFairyGarden();
}

void ZV_UIFarmlandCell::showPlant(SpriteFrame* frame) {
    if (frame) plant_->setDisplayFrame(frame);
    plant_->setVisible(frame != nullptr);
}

void ZV_UIFarmlandCell::showCD(bool shown) {
    if (!shown) {
        countdown_->stop();
        return setCountdownVisible(false);
    }
    countdown_->setTime(num("cd"));
    countdown_->start();
    const float digits = countdown_->boundingBox().size.width;
    countdown_->setX((getContentSize().width - digits - clearButton_->getWidth() - countdownGap) / 2);
    clearButton_->setX(countdown_->getX() + digits + countdownGap);
    if (growsAgain()) return showGrowProgress(true);
    setCountdownVisible(true);
}

void ZV_UIFarmlandCell::setCountdownVisible(bool visible) {
    countdown_->setVisible(visible);
    clearButton_->setVisible(visible);
}

void ZV_UIFarmlandCell::showGrowProgress(bool shown) {
    growth_->setVisible(shown);
    growing_->setVisible(shown);
    if (!shown) return;
    growth_->stopAllActions();
    growth_->setProgress(0);
    growth_->run(
        Sequence::create({Tween::create(growSeconds, "progress", 0, 1), callClosure([this] { block_progress(); })}));
}

void ZV_UIFarmlandCell::block_progress() {
    if (!garden() || state_ == locked) return;
    if (!isFairyGarden()) return setRipe();
    setCountdownVisible(state_ == coolingDown && countdown_->getCurTime() > 0);
    setFairyTree();
}

}  // namespace Zelvan
