#include "features/challenges/regions/ZV_UINineRegions.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/challenges/regions/ZV_UINineRegionsDetail.h"
#include "protocol/Module_Nine_regions.h"

namespace Zelvan {

namespace {
constexpr int regionTouched = 10, hiddenBattlesFollow = 7, topButton = 9, topNameBar = 19;
constexpr float nameWidth = 200;

constexpr struct {
    const char* name;
    Point button, nameBar;
} places[regions::last + 1] = {
    {"神秘层", {198, 464}, {192, 422}}, {"厚土界", {619, 144}, {613, 89}},  {"元木界", {438, 181}, {449, 139}},
    {"朔金界", {653, 233}, {652, 223}}, {"蜃沙界", {428, 288}, {445, 267}}, {"虚风界", {196, 235}, {182, 178}},
    {"震雷界", {507, 399}, {557, 377}}, {"离火界", {264, 332}, {257, 310}}, {"柔水界", {794, 277}, {794, 298}},
    {"空明界", {677, 467}, {697, 470}},
};
}  // namespace

std::string ZV_UINineRegions::getNameByType(NineRegionsType type) {
    return type >= 0 && type <= regions::last ? places[type].name : "";
}

ZV_UINineRegions::Level ZV_UINineRegions::getNextRegionLevel() const {
    return passedLevels_ < regions::levels ? Level{region_, passedLevels_ + 1} : Level{region_ + 1, 1};
}

void ZV_UINineRegions::config() {
    ZVWindows::config();
    setConstants({{"close_x", 13}, {"close_y", 37}, {"title_x", 60}, {"title_y", 48}});
}

void ZV_UINineRegions::loadUIFace() {
    regions::unrollScroll(this);
    const Size face = getContentSize();
    auto* map = placeInMiddle(picture(regions::frameSheet, "九空无界_地图背景.png"), this);
    place(picture(regions::frameSheet, "九空无界_地图边界.png"), center, map->getWidth() / 2, map->getHeight() / 2,
          map);
    place(picture(regions::sheet, "九空无界_标题.png"), topLeft, getFloatConfig("title_x"),
          face.height - getFloatConfig("title_y"), this);
    for (NineRegionsType type = regions::last; type >= 0; --type) addSite(type, map);
    regions::fitMap(map);
    scalePanel(this);
    askProgress();
}

void ZV_UINineRegions::addSite(NineRegionsType type, Node* map) {
    auto& [button, nameBar, name] = sites_[type];
    const auto& at = places[type];
    button = place(ZVButton::object(), center, at.button.x, at.button.y, map, topButton - type);
    button->bindOnTouchWithTarget(this, box(type), regionTouched);
    button->setSwallowsTouches(true);
    button->setEnableTouch(false);
    button->setVisible(false);
    nameBar = place(picture(regions::sheet, "九空无界_名字栏.png"), center, at.nameBar.x, at.nameBar.y, map,
                    topNameBar - type);
    nameBar->setVisible(false);
    name = place(ZV_UITextSprite::object(), center, nameBar->getWidth() / 2, nameBar->getHeight() / 2, nameBar);
    name->setFixedWidth(nameWidth);
    name->setAlignment(ZV_UITextSprite::centre);
}

void ZV_UINineRegions::setInfo(NineRegionsType type, bool isVisible, int passedLevels) {
    const auto [button, nameBar, name] = sites_[type];
    const char* title = places[type].name;
    const bool isFinished = passedLevels >= regions::levels;
    button->setVisible(isVisible);
    button->setEnableTouch(!isFinished);
    button->setFrame(regions::sheet, formatText("九空无界_%s.png", title), formatText("九空无界_%s发光.png", title));
    nameBar->setVisible(isVisible);

    name->removeAllText();
    if (type == regions::hidden) {
        name->addText(getNameByType(hiddenLevelId_) + title, yellow);
    } else if (isFinished) {
        name->addText(title);
        name->addText("(完成)", green);
    } else {
        name->addText(title + formatText("(%d/10)", passedLevels));
    }
    name->generate();
}

void ZV_UINineRegions::askProgress() {
    Module_Nine_regions::_instance()->sendOpen_panel();
}

void ZV_UINineRegions::ZVOnTouch(Object* data, int tag) {
    if (tag == regionTouched) return eventRegion(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UINineRegions::onCloseWindows(Object*) {
    ZVUIController::_instance()->closeInSceneEmpty();
}

void ZV_UINineRegions::eventRegion(NineRegionsType type) {
    Module_Nine_regions* module = Module_Nine_regions::_instance();
    const Level next = getNextRegionLevel();
    if (type == regions::hidden) {
        if (hiddenLevelId_ != 0) module->sendChallenge_hidden_level(box(hiddenLevelId_));
    } else if (type == region_ && next.region <= regions::last) {
        module->sendStart_challenge(box(next.region), box(next.level));
    }
}

void ZV_UINineRegions::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::nine_regions::open_panel: return asyncHandleOpenPanel(reply);
        case reply::nine_regions::start_challenge: return asyncHandleStartChallenge(reply);
        case reply::nine_regions::challenge_hidden_level: return asyncHandleChallengeHiddenLevel(reply);
    }
}

void ZV_UINineRegions::asyncHandleOpenPanel(Dictionary* reply) {
    const int region = numOf(reply, "current_region"), passed = numOf(reply, "current_level");
    if (region < 1 || region > regions::last || passed < 0 || passed > regions::levels) return;
    const bool movesOn = passed == regions::levels && region < regions::last;
    region_ = movesOn ? region + 1 : region;
    passedLevels_ = movesOn ? 0 : passed;
    hiddenLevelId_ = numOf(reply, "hidden_level_id");

    setInfo(regions::hidden, hiddenLevelId_ != 0, 0);
    for (NineRegionsType type = 1; type < region_; ++type) setInfo(type, true, regions::levels);
    setInfo(region_, true, passedLevels_);
    if (auto* realm = openPanel<ZV_UINineRegionsDetail>(panel::nineRegionsDetail)) realm->catchUp();
}

void ZV_UINineRegions::asyncHandleStartChallenge(Dictionary* reply) {
    const int result = showResult(reply, {{1, "等级未达到"}, {2, "畜生道未通关"}, {3, "关卡未完成"}, {4, "未开放"}},
                                  "challenge_result");
    if (result == 0 && findPanel(panel::controller) == this) pushPanel(panel::nineRegionsDetail);
}

void ZV_UINineRegions::asyncHandleChallengeHiddenLevel(Dictionary* reply) {
    if (showResult(reply, {{8, "不可挑战"}}) != hiddenBattlesFollow) return;
    regions::startWaves(reply, "war_report", hiddenLevelId_, [=](ZV_FightStage* stage) {
        stage->set_result_nine_regions(numOf(reply, "award_fame"), 0, 0, 0, 0);
    });
}

void ZV_UINineRegions::exitFight() {
    askProgress();
}

}  // namespace Zelvan
