#include "scene/map/ZV_UIMapBase.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVUIScroll.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/tables/MissionMaps.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/map/ZV_UITownMap.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { entranceTouched = 100, backTouched = 101, townTouched = 102 };
constexpr int walkTimer = 1;
constexpr Size bareMap(1100, 640);  // without its picture: room for every town
constexpr float scrollSeconds = 0.6f, walkerScale = 1.05f, walkerPace = 2;

Dictionary* townRow(int townId) {
    return dictOf(worldDict(key::map_towns), std::to_string(townId));
}

// A key of 0 at login opens everything. Quests may have brought him further since.
bool isLocked(Dictionary* town) {
    const int atLogin = worldNum(key::zv_town_key);
    return atLogin > 0 && std::max(atLogin, worldNum(key::town_key)) < numOf(town, "town_key");
}

bool mayEnter(Dictionary* town) {
    if (!town) return false;
    if (!isLocked(town)) return true;
    const bool isTester = worldBool(key::is_tester);
    const std::string name = textOf(town, "name");
    if (isTester)
        showHint("qvvlalcb，aokld", successIcon);
    else
        showHint(formatText("%s未开启", name.empty() ? "城镇" : name.c_str()));
    return isTester;
}
}  // namespace

ZV_UIMapBase::ZV_UIMapBase(ZV_UITownMap& window) : window_(window) {
    config();
    initControls();
}

void ZV_UIMapBase::config() {
    ZVUIBase::config();
    setConstants({{"back_x", 15}, {"back_y", 15}});
}

void ZV_UIMapBase::initControls() {
    const Size face = getVirtualContentSize();
    setContentSize(face);
    scroll_ = place(ZVUIScroll::object(), center, face.width / 2, face.height / 2, this);
    scroll_->setContentSize(face);
    scroll_->setLock_edge(true);
    scroll_->setSwallowsTouches(false);  // a drag may begin on a town
    scroll_->changeTouchPriority(touchBase::drag);
    place(backButton(this, backTouched), bottomRight, face.width - getFloatConfig("back_x"), getFloatConfig("back_y"),
          this)
        ->setSwallowsTouches(true);
}

Size ZV_UIMapBase::setPicture(const char* sheet, const char* frame) {
    ZVUIBase* area = ZVUIBase::object();
    ZVUIBase* ground = place(picture(sheet, frame), bottomLeft, 0, 0, area);
    ground->setScale(pictureScale);
    if (!ground->getTexture()) ground->setContentSize(bareMap);
    area->setContentSize(ground->getSize());
    scroll_->set_area(area);
    return area->getContentSize();
}

ZVButton* ZV_UIMapBase::addEntrance(const char* sheet, const char* frame, const Point& at) {
    entrance_ = place(ZVButton::object(), center, at.x, at.y, scroll_->getArea());
    entrance_->setFrame(sheet, frame);
    entrance_->bindOnTouchWithTarget(this, nullptr, entranceTouched);
    return entrance_;
}

void ZV_UIMapBase::buildTown(const Towns& towns) {
    for (const TownPlace& town : towns.places) {
        Dictionary* row = townRow(town.town);
        if (row && numOf(row, "town_key") <= worldNum(key::town_key)) addIcon(town.town, town.place, towns);
    }
    const int current = ZV_UITownMap::getCurrentTown();
    addWalker(targetOf(current)->isVisible() ? targetOf(current)->getPosition() : Point());
    adjustTown(current, true);
}

void ZV_UIMapBase::addIcon(int townId, const Point& onPicture, const Towns& towns) {
    const Point at = onPicture * pictureScale;
    ZVButton* icon = place(ZVButton::object(), center, at.x, at.y, scroll_->getArea());
    icon->setFrame(towns.sheet, towns.framePrefix + townName(townId) + ".png");
    icon->setSwallowsTouches(true);
    icon->setNeedsReading();
    icon->bindOnTouchWithTarget(this, box(townId),
                                townId == ZV_UITownMap::getCurrentTown() ? backTouched : townTouched);
    icons_[townId] = icon;
}

void ZV_UIMapBase::addWalker(const Point& at) {
    const ZVRoleSprite* player = mainRole();
    if (!player) return;
    walker_ = place(ZVRoleHelper::getRole(player->getRoleName(), player->getPlistName()), bottomCenter, at.x, at.y,
                    scroll_->getArea());
    walker_->setRoleSign(player->getRoleSign());
    walker_->setScale(walker_->getScale() * walkerScale);
    walker_->setWalkRatio(walkerPace);
    walker_->setStand(true);
    walker_->setSymbol("shadow", underFeet, false);
}

// Touches

void ZV_UIMapBase::ZVOnTouch(Object* data, int tag) {
    if (window_.lockTouch()) return;
    if (tag == entranceTouched) eventEntrance();
    if (tag == backTouched) eventBack();
    if (tag == townTouched) eventTown(numOf(data));
}

void ZV_UIMapBase::eventEntrance() {
    walk(0);
}

void ZV_UIMapBase::eventTown(int townId) {
    enterTown(townId);
}

void ZV_UIMapBase::eventBack() {
    closePanel(panel::townMap);
}

// The walk

void ZV_UIMapBase::enterTown(int townId) {
    if (mayEnter(townRow(townId)))
        walk(townId);
    else
        window_.setFinder(false);
}

ZVButton* ZV_UIMapBase::targetOf(int townId) const {
    return isTownExist(townId) ? icons_.at(townId) : entrance_;
}

void ZV_UIMapBase::walk(int townId) {
    if (!targetOf(townId)->isVisible()) return window_.setFinder(false);
    if (walker_) walker_->stopAllActions();
    after(
        this, adjustTown(townId, false), [=, this] { onTouchTown(townId); }, walkTimer);
}

// Brings the town into view; answers how long that takes.
float ZV_UIMapBase::adjustTown(int townId, bool atOnce) {
    Node* area = scroll_->getArea();
    const Rect view({}, scroll_->getContentSize());
    const Rect icon = area->nodeToParent().apply(targetOf(townId)->boundingBox());
    if (!atOnce && view.contains(icon.origin) && view.contains({icon.maxX(), icon.maxY()})) return 0;
    const float seconds = atOnce ? 0 : scrollSeconds;
    scroll_->move_area(area->getPosition() + Point(view.midX() - icon.midX(), view.midY() - icon.midY()), seconds);
    return seconds;
}

void ZV_UIMapBase::onTouchTown(int townId) {
    const Point end = targetOf(townId)->getPosition();
    if (!walker_ || walker_->getPosition() == end) return callbackWalk(townId);
    walkTo(walker_, end, [=, this] { callbackWalk(townId); });
}

void ZV_UIMapBase::callbackWalk(int townId) {
    if (walker_) walker_->setStand(walker_->getRunningDir());
    if (isTownExist(townId))
        world()->enterTown(townId);
    else
        window_.swap_map(townId);
}

}  // namespace Zelvan
