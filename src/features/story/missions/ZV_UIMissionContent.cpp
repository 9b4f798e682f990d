#include "features/story/missions/ZV_UIMissionContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/text/Label.h"
#include "features/story/StoryPanels.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/missions/ZV_UIMissionNavBar.h"
#include "features/story/missions/ZV_UIMissionPage.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Hero_mission.h"
#include "protocol/Module_Mission.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum { previousTouched = 11, nextTouched = 12 };
constexpr int wishForMaterial = 2;
constexpr char townTable[] = "map_城镇.plist";
constexpr float dropsHeadingSize = 23.1f;
constexpr Color3 dropsColour(255, 0, 245);

Dictionary* mapOf(bool hero) {
    return hero ? ZV_UIMission::hero_instance_map_by_townid(ZV_UIMission::shownTown()) : missionMap();
}

void askForHeroMissions(int town) {
    if (town != 0 && townScene()) townScene()->sendInstanceDungeonInfo(true, town, false);
}

bool isSameTown(int mission, int other) {
    const int town = townOfMission(mission).town;
    return town != 0 && town == townOfMission(other).town;
}
}  // namespace

ZV_UIMissionContent::ZV_UIMissionContent() {
    ZV_UIMissionContent::config();
}

ZV_UIMissionContent::~ZV_UIMissionContent() = default;

ZV_UIMissionContent* ZV_UIMissionContent::object() {
    return autoreleased(new ZV_UIMissionContent);
}

void ZV_UIMissionContent::config() {
    setConstants({{"flip_w", 921}, {"flip_h", 483}, {"flip_y", 63}, {"flip_clip_y", -20}, {"flip_clip_h", 523}});
    setConstants({{"indi_y", 34}, {"drop_x", 20}, {"drop_y", 47}});
    setConstants({{"prev_x", 186}, {"next_x", 20}, {"prev_next_y", 17}});
    setConstants({{"prev_next_arrow_x", 16}, {"prev_next_name_x", 40}});
}

// The face

void ZV_UIMissionContent::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    addPages();
    previous_ = addTownButton(previousTouched, "英雄副本_箭头左.png", getFloatConfig("prev_x"));
    next_ = addTownButton(nextTouched, "英雄副本_箭头右.png", getFloatConfig("next_x"));
    drops_ = placeAt(ZV_UITextSprite::object(), centerLeft, "drop", this);
}

void ZV_UIMissionContent::addPages() {
    const float middle = getContentSize().width / 2;
    pages_ = place(ZVFlipPlane::object(), bottomCenter, middle, getFloatConfig("flip_y"), this);
    pages_->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_->setClippingRect({0, getFloatConfig("flip_clip_y"), pages_->getWidth(), getFloatConfig("flip_clip_h")});
    auto* dots = place(ZV_UIIndicator::object(), center, middle, getFloatConfig("indi_y"), this);

    const auto fill = [this](ZVContentPlaneBase* page, int first, int count) {
        const auto shown = std::span(missions_).subspan(std::size_t(first), std::size_t(count));
        static_cast<ZV_UIMissionPage*>(page)->show(shown, first + 1, mapOf(missions_.front().isHero));
    };
    list_ = make<PagedList>(pages_, dots, panel::missionPage, ZV_UIMissionPage::cellCount, fill);
}

// The arrow stands at the end to which it points, the town's name beside it.
ZV_UIMissionContent::TownButton ZV_UIMissionContent::addTownButton(int tag, const char* arrow, float fromRight) {
    ZVButton* button = place(bigButton("", this, tag), bottomRight, getContentSize().width - fromRight,
                             getFloatConfig("prev_next_y"), this);
    button->setVisible(false);
    const Size face = button->getContentSize();
    const bool pointsLeft = tag == previousTouched;
    const Point anchor = pointsLeft ? centerLeft : centerRight;
    const auto inset = [&](const char* name) {
        return pointsLeft ? getFloatConfig(name) : face.width - getFloatConfig(name);
    };
    place(picture("ui_common2", arrow), anchor, inset("prev_next_arrow_x"), face.height / 2, button);
    return {button, place(label(""), anchor, inset("prev_next_name_x"), face.height / 2, button)};
}

void ZV_UIMissionContent::TownButton::leadTo(int townId) {
    town = townId;
    button->setVisible(town != 0);
    if (Dictionary* row = tableRow(townTable, town)) name->setString(textOf(row, "name"));
}

// Touches

void ZV_UIMissionContent::ZVOnTouch(Object*, int tag) {
    if (tag == previousTouched) event_prev();
    if (tag == nextTouched) event_next();
}

void ZV_UIMissionContent::event_prev() const {
    askForHeroMissions(previous_.town);
}

void ZV_UIMissionContent::event_next() const {
    askForHeroMissions(next_.town);
}

void ZV_UIMissionContent::async_handle_custom_buy_hero_challenge() {
    const auto isSpent = [](const Mission& mission) { return mission.id != 0 && !mission.canChallenge; };
    if (std::ranges::none_of(missions_, isSpent)) return showHint("不需要购买");
    if (auto* owner = openPanel<ZV_UIMission>(panel::mission)) owner->buyHeroChallenge();
}

// Replies

void ZV_UIMissionContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::mission::get_sections) async_handle_mission_get_sections(reply);
    if (tag == reply::hero_mission::get_hero_mission_list) async_handle_get_hero_mission_list(reply);
    if (tag == reply::hero_mission::buy_hero_challenge) async_handle_buy_hero_challenge(reply);
    if (tag == reply::mission::get_sections_wish) wish_ = reply;
}

void ZV_UIMissionContent::async_handle_mission_get_sections(Dictionary* reply) {
    showList(dictOf(reply, "missions"), mapOf(false), false);
}

void ZV_UIMissionContent::async_handle_get_hero_mission_list(Dictionary* reply) {
    Dictionary* map = mapOf(true);
    showList(dictOf(reply, "mission_list"), map, true);
    showDrops(map);
    refresh_prev_next();
}

// Cells keep what they were last given, so every list gets new pages.
void ZV_UIMissionContent::showList(Dictionary* list, Dictionary* map, bool hero) {
    list_->setCount(0);
    missions_ = missionsFrom(list, map, hero);
    refresh_current_page();
    async_handle_custom_tip_box();
    if (auto* owner = openPanel<ZV_UIMission>(panel::mission))
        owner->getNavBar()->async_handle_custom_mission_type(hero);
}

void ZV_UIMissionContent::refresh_current_page() {
    list_->setCount(int(missions_.size()));
}

void ZV_UIMissionContent::async_handle_custom_tip_box() {
    const int wanted = numOf(wish_.get(), "mission_id");
    const int at = bubblePlace(missions_, wanted, numOf(wish_.get(), "type") == wishForMaterial);
    if (at < 0) return;
    const Mission& target = missions_[std::size_t(at)];
    if (target.isHero && !isSameTown(wanted, target.id)) return;
    pages_->playFlip(at / ZV_UIMissionPage::cellCount);
    if (auto* page = static_cast<ZV_UIMissionPage*>(pages_->getCurContent()))
        page->async_handle_custom_tip_box(target.id, textOf(wish_.get(), "text"));
}

void ZV_UIMissionContent::showDrops(Dictionary* map) {
    drops_->removeAllText();
    if (const std::string text = dropsText(map); !text.empty()) {
        drops_->addText("副本掉落：\n", white, dropsHeadingSize);
        drops_->addText(text, dropsColour);
    }
    drops_->generate();
}

void ZV_UIMissionContent::refresh_prev_next() {
    const NeighbourTowns towns = neighbourTowns(gameTable(townTable), ZV_UIMission::shownTown(),
                                                worldNum(key::player_cmp_id), ZVCommonFunctions::high_town_id());
    previous_.leadTo(towns.previous);
    next_.leadTo(towns.next);
}

void ZV_UIMissionContent::async_handle_buy_hero_challenge(Dictionary* reply) {
    constexpr int bought = 3;
    if (showResult(reply, {{4, "元宝不足"}, {5, "购买次数已满"}}) != bought) return;
    if (!isAbout("town_id", ZV_UIMission::shownTown())) return;
    for (Mission& mission : missions_) mission.canChallenge = true;
    refresh_current_page();
}

}  // namespace Zelvan
