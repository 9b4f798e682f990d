#include "features/challenges/regions/ZV_UINineRegionsDetail.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/Tween.h"
#include "features/challenges/regions/ZVAreaGrow.h"
#include "features/challenges/regions/ZV_UINineRegions.h"
#include "game/Openers.h"
#include "protocol/Module_Nine_regions.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
enum Touched { deployTouched = 10, levelTouched };
constexpr int battlesFollow = 5, inFront = 1;
constexpr float passSize = 16.8f, growDelay = 0.2f, growSeconds = 0.9f;

ZV_UINineRegions* regionsMap() {
    return openPanel<ZV_UINineRegions>(panel::nineRegions);
}

std::string refusalOf(int status) {
    switch (status) {
        case 1: return "等级未达到";
        case 2: return "畜生道未通关";
        case 3: return "关卡未完成";
        case 4: return "其他错误";
        case 6: return "已经挑战过";
        default: return formatText("balabala:%d", status);
    }
}

// The corner from which a line grows.
Point originOf(RegionLayout::Growth growth) {
    return growth == RegionLayout::leftwards ? bottomRight : growth == RegionLayout::downwards ? topLeft : bottomLeft;
}
}  // namespace

ZV_UINineRegionsDetail::ZV_UINineRegionsDetail() {
    if (!regionsMap()) return;
    const auto [region, level] = regionsMap()->getNextRegionLevel();
    if (region < 1 || region > regions::last) return;
    region_ = region;
    level_ = level;
    regionName_ = ZV_UINineRegions::getNameByType(region);
    layout_ = layoutOfRegion(region);
}

void ZV_UINineRegionsDetail::config() {
    ZVWindows::config();
    setConstants({{"close_x", 13}, {"close_y", 37}, {"title_x", 78}, {"title_y", 41}});
    setConstants({{"deploy_x", 100}, {"deploy_y", 39}});
}

void ZV_UINineRegionsDetail::loadUIFace() {
    regions::unrollScroll(this);
    if (region_ != 0) addRealm();
    scalePanel(this);
}

void ZV_UINineRegionsDetail::addRealm() {
    const Size face = getContentSize();
    const char* name = regionName_.c_str();
    place(picture(regions::sheet, formatText("九空无界_名称_%s.png", name)), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this, inFront);
    place(pictureButton(regions::sheet, "九空无界_布阵.png", "九空无界_布阵发光.png", this, deployTouched), topRight,
          face.width - getFloatConfig("deploy_x"), face.height - getFloatConfig("deploy_y"), this, inFront);

    ZVUIBase* map = placeInMiddle(picture(realmSheet(), formatText("九空无界_%s_底图.png", name)), this);
    for (int level = 1; level <= regions::levels; ++level) {
        if (level > 1) addEdge(level - 1, map);
        addLevel(level, map);
    }
    regions::fitMap(map);
}

void ZV_UINineRegionsDetail::addEdge(int number, Node* map) {
    const Point at = layout_.edges[number - 1];
    ZVUIBase* edge = picture(realmSheet(), formatText("九空无界_%s_线_%d.png", regionName_.c_str(), number));
    place(edge, center, at.x, at.y, map)->setVisible(number < level_);
    edges_.push_back(edge);
}

void ZV_UINineRegionsDetail::addLevel(int level, Node* map) {
    const Point at = layout_.levels[level - 1], labelAt = layout_.passLabels[level - 1];
    const char* name = regionName_.c_str();
    ZVButton* button = pictureButton(realmSheet(), formatText("九空无界_%s_关卡_%d.png", name, level),
                                     formatText("九空无界_%s_关卡_%d_发光.png", name, level), this, levelTouched);
    place(button, center, at.x, at.y, map, inFront)->setVisible(level <= level_);
    button->setEnableTouch(level == level_);
    levelButtons_.push_back(button);

    auto* passed = place(Outlined<ZV_UITextSprite>::object(), centerLeft, labelAt.x, labelAt.y, button);
    passed->addText("(通关)", green, passSize);
    passed->generate();
    passed->setVisible(level < level_);
    passLabels_.push_back(passed);
}

std::string ZV_UINineRegionsDetail::realmSheet() const {
    return std::string("ui_nine_regions_") + layout_.resourceName;
}

// A level that isn't passed shows when the line to it has grown.
void ZV_UINineRegionsDetail::setLevel(int level, bool isPassed) {
    levelButtons_[level - 1]->setVisible(isPassed);
    levelButtons_[level - 1]->setEnableTouch(!isPassed);
    passLabels_[level - 1]->setVisible(isPassed);
    if (level < 2) return;
    edges_[level - 2]->setVisible(true);
    if (!isPassed) effectEdge(level - 2);
}

void ZV_UINineRegionsDetail::effectEdge(int index) {
    const RegionLayout::Growth growth = layout_.growths[index];
    const bool isSideways = growth == RegionLayout::rightwards || growth == RegionLayout::leftwards;
    const Size whole = edges_[index]->getContentSize();
    const Point origin = originOf(growth);
    auto* mask = autoreleased(new ZVAreaGrow(isSideways ? Size(0, whole.height) : Size(whole.width, 0)));
    mask->setAnchorPoint(origin);
    mask->setPosition(origin.x * whole.width, origin.y * whole.height);
    edges_[index]->set_mask(mask);

    Tween* grow = isSideways ? Tween::create(growSeconds, ZVAreaGrow::widthKey, 0, whole.width)
                             : Tween::create(growSeconds, ZVAreaGrow::heightKey, 0, whole.height);
    mask->run(Sequence::create(
        {Delay::create(growDelay), grow, callClosure([next = levelButtons_[index + 1]] { next->setVisible(true); })}));
}

// The map tells whether a battle without an answer was won.
void ZV_UINineRegionsDetail::askServer() {
    if (regionsMap()) regionsMap()->askProgress();
}

void ZV_UINineRegionsDetail::ZVOnTouch(Object* data, int tag) {
    if (tag == deployTouched) return eventDeploy();
    if (tag == levelTouched) return eventLevel();
    ZVWindows::ZVOnTouch(data, tag);
}

// The formation's bar shows the map again, and opens a new window like this one.
void ZV_UINineRegionsDetail::eventDeploy() {
    openFormation(panel::nineRegionsDetail);
    if (regionsMap() && findPanel(panel::deploy)) regionsMap()->setVisible(false);
}

void ZV_UINineRegionsDetail::eventLevel() {
    Module_Nine_regions::_instance()->sendFight_region(box(region_), box(level_));
}

void ZV_UINineRegionsDetail::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::nine_regions::fight_region) asyncHandleFightRegion(reply);
}

void ZV_UINineRegionsDetail::asyncHandleFightRegion(Dictionary* reply) {
    if (region_ == 0 || openStage()) return;
    const int status = numOf(reply, "status");
    if (status != battlesFollow) return showHint(refusalOf(status));
    const int level = asked() ? numOf(asked(), "challenge_level") : level_;
    const bool hasBegun = regions::startWaves(reply, "war_result", region_, [&](ZV_FightStage* stage) {
        stage->set_result_nine_regions(numOf(reply, "award_fame"), numOf(reply, "award_coin"),
                                       numOf(reply, "award_lingqi"), region_, level);
    });
    const bool isWon = hasBegun && numOf(reply, "winner_id") == worldNum(key::main_player_id);
    wonLevel_ = isWon ? level : 0;
}

void ZV_UINineRegionsDetail::exitFight() {
    const int won = std::exchange(wonLevel_, 0);
    if (won == 0) return;
    askServer();
    if (won == level_) passLevel();  // or the map has told of it meanwhile
}

void ZV_UINineRegionsDetail::passLevel() {
    if (level_ == regions::levels) return closePanel(panel::nineRegionsDetail);
    setLevel(level_, true);
    setLevel(++level_, false);
}

void ZV_UINineRegionsDetail::catchUp() {
    if (region_ == 0 || openStage()) return;
    const auto [region, level] = regionsMap()->getNextRegionLevel();
    if (region != region_ || level < level_) return closePanel(panel::nineRegionsDetail);
    while (level_ < level) passLevel();
}

}  // namespace Zelvan
