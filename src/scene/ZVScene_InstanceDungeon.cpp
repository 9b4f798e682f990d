// The way through a dungeon, and its stories. In places/ stand its fights (DungeonFights.cpp) and its end
// (DungeonAwards.cpp).
#include "scene/ZVScene_InstanceDungeon.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParallaxNode.h"
#include "game/bag/RoleList.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Mission.h"
#include "protocol/Module_Pet_animal.h"
#include "scene/Effects.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVDelayNotification.h"
#include "scene/places/SceneFile.h"
#include "scene/places/SceneOrder.h"
#include "scene/seams/Stories.h"
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float patrolSeconds = 0.2f, bannerSeconds = 2, goHintSeconds = 1.2f;
constexpr Point usualStart(100, 160);

int missionTown() {
    const int heroTown = worldNum(key::mission_hero_town_id);
    return heroTown != 0 ? heroTown : worldNum(key::town_id);
}

std::string missionName(int mission, int town) {
    Dictionary* map = worldBool(key::has_hero_mission) ? heroMissionMap(town) : missionMap();
    Dictionary* row = dictOf(map, std::to_string(mission));
    const std::string name = textOf(row, "origin_name");
    return name.empty() ? textOf(row, "name") : name;
}

// Where the usual place is blocked: the first free one near the left end.
Point startOn(const ZVCollisionDetect* ground) {
    const Point usual = usualStart * uiScale();
    if (!ground || !ground->collisionCheck(usual)) return usual;
    for (int x = 20; x <= 240; x += 20)
        for (int y = int(Director::getWindowSize().height * 2 / 5); y > 0; y -= 10)
            if (!ground->collisionCheck(Point(x, y))) return Point(x, y);
    return usual;
}

void showNews(const UILayer_Main* hud, bool shown) {
    if (Node* news = hud ? dynamic_cast<Node*>(hud->getDelayNotifyArea()) : nullptr) news->setVisible(shown);
}
}  // namespace

ZVScene_InstanceDungeon::ZVScene_InstanceDungeon()
    : missionId_(worldNum(key::mission_id)),
      townId_(missionTown()),
      skipsStories_(worldBool(key::the_mission_status) && !worldBool(key::is_star)) {
    setSceneType(kind);
    plistSuffix_ = formatText("%d_%s", missionId_, missionName(missionId_, townId_).c_str());
    world()->set(box(false), key::in_town);
}

ZVScene_InstanceDungeon::~ZVScene_InstanceDungeon() = default;

void ZVScene_InstanceDungeon::loadingScene() {
    ZVScene::loadingScene();
    showNews(getSystemUI(), false);
    showBanner("tips");
    start_ = startOn(getCollisionDetect());
    loadMonsters();
    setPlayerMainRole(start_);
    showFigures(false);
    addGoHint();
}

void ZVScene_InstanceDungeon::loadMonsters() {
    for (Object* entry : listOf(memberOf(sceneInfo(), "monster"))) {
        const int id = numOf(entry, "id");
        const std::string name = textOf(entry, "name");
        const Point home = fromServerMap(numOf<short>(entry, "position_x"), numOf<short>(entry, "position_y"));
        ZVRoleSprite* monster = monsters_.has(id) ? nullptr : setRole(npcTag(id), name, textOf(entry, "plist"), home);
        if (!monster) continue;
        monster->setFit(true);
        monster->setNickName(name, red, "", white);
        monster->setCanTouch(touchMonster);
        monster->setStand(false);
        barriers_.push_back(int(home.x));
        monsters_.add(id, home);
    }
}

void ZVScene_InstanceDungeon::addGoHint() {
    const Size window = Director::getWindowSize();
    goHint_ = place(autoreleased(new Sprite), centerLeft, window.width * 0.65f, window.height / 2, this, layer::goHint);
    goHint_->setScale(2 * uiScale());
    goHint_->setVisible(false);
    playLoop(goHint_, "特效_gogogo.plist", goHintSeconds);
}

void ZVScene_InstanceDungeon::onEnterTransitionDidFinish() {
    ZVScene::onEnterTransitionDidFinish();
    Module_Mission::_instance()->sendEnter_mission(box(missionId_));
    back_ = addBackButton(this);
    growTouchArea(back_);
    back_->setVisible(false);
    showHud(false);
    tell("enter", [this] { completePlayDrama(); });
    requestRoleList();
    if (isFunctionOpen(function::pet))
        Module_Pet_animal::_instance()->sendPet_animal_info(box(worldNum(key::main_player_id)));
}

void ZVScene_InstanceDungeon::onExit() {
    for (const char* old : {key::mainRole_avatar_id, key::mainRole_transport_id, key::autoQuest}) world()->del(old);
    forgetFigures();
    ZVScene::onExit();
}

void ZVScene_InstanceDungeon::setRoleList(Dictionary* roles) {
    roleList_ = roles;
}

void ZVScene_InstanceDungeon::showBanner(const char* key) {
    displaySceneLogo(textOf(sceneInfo(), key), bannerSeconds);
}

// Walking

void ZVScene_InstanceDungeon::showFigures(bool shown) {
    if (ZVRoleLayer* figures = getRoleLayer()) figures->setVisible(shown);
}

void ZVScene_InstanceDungeon::letWalk(bool allowed) {
    if (ZVRoleLayer* figures = getRoleLayer()) figures->setIgnoreTouchEvent(!allowed);
    if (!allowed && getParallax()) getParallax()->stopAllActions();  // the camera
}

void ZVScene_InstanceDungeon::walkOn() {
    showFigures(true);
    letWalk(true);
    showHud(true);
    goHint_->setVisible(getMainRole() != nullptr);
    back_->setVisible(true);
    schedule(&ZVScene_InstanceDungeon::autoMove, patrolSeconds);
}

Point ZVScene_InstanceDungeon::MoveCondition(const Point& target) {
    if (goHint_) goHint_->setVisible(false);
    if (isCleared()) return target;
    return {std::min(target.x, float(barriers_[beaten_])), target.y};
}

void ZVScene_InstanceDungeon::autoMove(float seconds) {
    ZVRoleSprite* player = getMainRole();
    if (!player || findPanel(panel::fightStage) || !getRoleLayer()->isVisible()) return;
    if (beaten_ == 0) goHint_->setVisible(player->getPosition() == start_);
    if (const int caught = monsters_.patrol(player, seconds, !fightPending_)) fightMonster(caught);
}

// Stories

// The file of the story for "enter", "start" or "end"; "" when there is none. The server notes that it was seen.
std::string ZVScene_InstanceDungeon::loadDramaFile(const std::string& occasion) {
    Object* monster = itemAt(listOf(memberOf(sceneInfo(), "monster")), beaten_);
    if (skipsStories_ || !monster) return "";
    const bool isEntry = occasion == "enter";
    const std::string prefix = isEntry ? "" : occasion + "_";
    const std::string idKey = prefix + "video_id", fileKey = prefix + "video_file";
    const bool isScenes = isEntry && memberOf(sceneInfo(), idKey) && memberOf(sceneInfo(), fileKey);
    Object* source = isScenes ? sceneInfo() : monster;
    const int id = numOf(source, idKey);
    const std::string file = textOf(source, fileKey);
    warFromStoryId_ = storyMonsterId_ = 0;
    if (id < 1 || file.empty()) return "";
    Module_Mission::_instance()->sendSign_play_mission_video(box(id));
    storyMonsterId_ = numOf(monster, "id");
    return file;
}

void ZVScene_InstanceDungeon::tell(const std::string& occasion, std::function<void()> then) {
    const std::string file = loadDramaFile(occasion);
    if (file.empty()) return then();
    playStory(this, {.file = file}, std::move(then));
}

void ZVScene_InstanceDungeon::setDramaToWar(bool toWar) {
    if (toWar) warFromStoryId_ = storyMonsterId_;
}

void ZVScene_InstanceDungeon::completePlayDrama() {
    if (warFromStoryId_ <= 0 || !monsters_.has(warFromStoryId_)) return walkOn();
    showFigures(false);
    fightMonster(warFromStoryId_);
}

// Such a story counts as one more monster beaten.
void ZVScene_InstanceDungeon::playCustomNextDrama() {
    unschedule(&ZVScene_InstanceDungeon::watchStage);
    const std::string name = std::exchange(nextDrama_, "");
    const std::string file = formatText("story_%s.plist", name.c_str());
    if (name.empty() || !canPlayStory(file)) return checkAfterFight();
    playStory(this, {.file = file}, [this] { advance(); });
}

}  // namespace Zelvan
