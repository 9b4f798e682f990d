#include "features/story/missions/ZV_UIMissionCell.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UINumber.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/text/Label.h"
#include "features/story/missions/Provisions.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/sweeps/SweepOpeners.h"
#include "game/tables/MissionMaps.h"

namespace Zelvan {

namespace {
enum { faceTouched = 1, sweepTouched = 2 };
constexpr Color3 nameColour(245, 228, 158);
constexpr Point monsterAnchor(0.46f, 0.4f);

int starsOf(int rank) {
    return rank == '#' ? 3 : rank == '$' ? 2 : rank == '%' ? 1 : 0;
}

std::string listedTownName() {
    const int shown = ZV_UIMission::shownTown();
    return townName(shown != 0 ? shown : worldNum(key::town_id));
}
}  // namespace

ZV_UIMissionCell::ZV_UIMissionCell()
    : button_(place(ZVButton::object(), center, 0, 0, this)),
      number_(place(ZV_UINumber::object(), center, 0, 0, button_)),
      monster_(place(ZVUIBase::object(), monsterAnchor, 0, 0, button_)),
      name_(place(label("", 21, nameColour), center, 0, 0, button_)),
      stars_(place(ZVUIBase::object(), center, 0, 0, button_)) {
    ZV_UIMissionCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

ZV_UIMissionCell* ZV_UIMissionCell::object() {
    return autoreleased(new ZV_UIMissionCell);
}

void ZV_UIMissionCell::config() {
    ZVUIBase::config();
    setConstants({{"width", 166}, {"height", 168}, {"monster_scale", 3}});
    setConstants({{"index_y", 115}, {"name_y", 72}, {"star_y", 43}, {"practice_y", 14}});
}

void ZV_UIMissionCell::initControls() {
    button_->bindOnTouchWithTarget(this, nullptr, faceTouched);
    button_->setNeedsReading();  // the way in costs stamina
    button_->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    number_->useMissionRes();
    monster_->setScale(getFloatConfig("monster_scale") / 2);

    // It reaches into the tile, where one tap would both sweep the dungeon and enter it.
    sweep_ = place(smallButton("扫荡", this, sweepTouched), topCenter, 0, 0, button_);
    sweep_->changeTouchPriority(touchBase::button - 1);
    sweep_->setSwallowsTouches(true);
    sweep_->setVisible(false);
}

void ZV_UIMissionCell::useNormalBg() {
    useBackground("副本对话框_副本_其它.png", "副本对话框_副本_其它_高亮.png");
}

void ZV_UIMissionCell::useMainBg() {
    useBackground("副本对话框_副本_主.png", "副本对话框_副本_主_高亮.png");
}

void ZV_UIMissionCell::useLockedBg() {
    useBackground("副本对话框_副本_已上锁.png", "副本对话框_副本_已上锁.png");
}

void ZV_UIMissionCell::useBackground(const std::string& frame, const std::string& pressedFrame) {
    button_->setFrame(sheet, frame, pressedFrame);
    refreshPosition();
}

void ZV_UIMissionCell::refreshPosition() {
    const float middle = getContentSize().width / 2;
    number_->setPosition(middle, getFloatConfig("index_y"));
    monster_->setPosition(middle, getContentSize().height / 2);
    name_->setPosition(middle, getFloatConfig("name_y"));
    stars_->setPosition(middle, getFloatConfig("star_y"));
    sweep_->setPosition(middle, getFloatConfig("practice_y"));
}

void ZV_UIMissionCell::setIndex(int number) {
    number_->setNumber(number);
}

void ZV_UIMissionCell::setName(const std::string& name) {
    name_->setString(name);
}

void ZV_UIMissionCell::setStar(int rank) {
    stars_->removeAllChildren();
    Size row;
    for (int i = 0; i < starsOf(rank); ++i) {
        const ZVUIBase* star = place(picture(sheet, "副本选择_星.png"), bottomLeft, row.width, 0, stars_);
        row = {row.width + star->getWidth(), star->getHeight()};
    }
    stars_->setContentSize(row);
}

void ZV_UIMissionCell::setPractice(bool visible) {
    sweep_->setVisible(visible);
}

void ZV_UIMissionCell::setMonster(std::string town, const std::string& picture) {
    if (town.empty()) town = listedTownName();
    if (!isPlainName(town) || picture.empty()) return;
    const std::string bosses = "ui_boss_" + town;
    runOnWorker(
        this, [bosses] { Files::fullPath(bosses + ".plist"); },  // fetches it
        [this, bosses, picture] {
            if (isRunning()) monster_->set_frame(bosses, picture + ".png");
        });
}

void ZV_UIMissionCell::ZVOnTouch(Object*, int tag) {
    if (tag == sweepTouched) event_practice();
}

void ZV_UIMissionCell::event_practice() const {
    askBeforeSweep([mission = mission_.id] { openSweep(mission); });
}

}  // namespace Zelvan
