#include "scene/hud/UILayer_Main.h"

#include "UI/Build.h"
#include "core/FunctionIds.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Array.h"
#include "protocol/Module_Assistant.h"
#include "protocol/Module_Chaos_pk.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Faction_war.h"
#include "protocol/Module_Friend.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Quest.h"
#include "protocol/Module_Roll_cake.h"
#include "protocol/Module_Worship_mars.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/ChatTicker.h"
#include "scene/hud/ZVDelayNotification.h"
#include "scene/hud/ZVLeftGoodsArea.h"
#include "scene/hud/ZVLeftProArea.h"
#include "scene/hud/ZVMenuBarSystem.h"
#include "scene/hud/ZV_UITipGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int hudTag = 1000;
constexpr float practiceDelay = 1;
constexpr int unofferedFunction = 6;
constexpr int functionsWithoutTip[] = {function::worldMap, 18, 31, 32, 33};
constexpr std::size_t mostTips = 2;  // more new functions than this join the menu without a word
constexpr int unreadFigure = 23;     // asked for with the others; nothing shows it

ActivityStrip* (*makeStrip)() = nullptr;
ChatTicker* (*makeTicker)() = nullptr;

bool hasTip(int id) {
    return std::ranges::count(functionsWithoutTip, id) == 0;
}

void askWhatIsWaiting() {
    if (isFunctionOpen(function::rollCake)) Module_Roll_cake::_instance()->sendGet_count();
    if (isFunctionOpen(function::worship)) Module_Worship_mars::_instance()->sendGet_remain_incense_times();
    if (isFunctionOpen(function::assistant)) Module_Assistant::_instance()->sendInfo();
    if (isFunctionOpen(function::faction)) {
        Module_Faction_war::_instance()->sendNotify_status();
        Module_Faction_war::_instance()->sendGet_faction_war_gift_detail();
    }
    Module_Player::_instance()->sendReceive_player_delay_notify_message();
}
}  // namespace

void UILayer_Main::registerActivityStrip(ActivityStrip* (*make)()) {
    makeStrip = make;
}

void UILayer_Main::registerChatTicker(ChatTicker* (*make)()) {
    makeTicker = make;
}

UILayer_Main::UILayer_Main()
    : base_(ZVUIBase::object()),
      menuBar_(ZVMenuBarSystem::object()),
      resourceBar_(ZVLeftProArea::object()),
      sideCells_(ZVLeftGoodsArea::object()),
      strip_(makeStrip ? makeStrip() : nullptr),
      ticker_(makeTicker ? makeTicker() : nullptr),
      notices_(ZVDelayNotification::object()) {
    setTag(hudTag);
    base_->setScale(uiScale());
    base_->addChild(menuBar_);
    for (Node* piece : std::initializer_list<Node*>{base_, resourceBar_.get(), sideCells_, strip_, ticker_, notices_})
        addChild(piece);
    placeLeftPieces();
    scheduleOnce(&UILayer_Main::handle_show_practice, practiceDelay);
}

UILayer_Main::~UILayer_Main() = default;

UILayer_Main* UILayer_Main::object() {
    return autoreleased(new UILayer_Main);
}

void UILayer_Main::placeLeftPieces() {
    constexpr float barMargin = 5, cellsGap = 50, cellsShareOfWidth = 30 / designWidth;
    const Size window = Director::getWindowSize();
    const float top = window.height - barMargin * uiScale();
    resourceBar_->setAnchorPoint(topLeft);
    resourceBar_->setPosition(0, top);
    if (isPhone())
        sideCells_->setPosition(window.width * cellsShareOfWidth,
                                top - resourceBar_->getFloatConfig("icon_height") - cellsGap * uiScale());
    else
        sideCells_->setPosition(20, top - resourceBar_->getHeight() - 3);
}

// A player who left while practising finds himself so again.
void UILayer_Main::handle_show_practice(float) {
    Module_Player::_instance()->sendGet_practice_data();
}

void UILayer_Main::get_affiche_list() {
    if (!worldValue(key::main_player_id)) return;
    if (!worldBool(key::noticesSeen(worldNum(key::main_player_id)).c_str()))
        Module_Player::_instance()->sendGet_affiche_list();
    else if (ticker_)
        ticker_->show_record();
}

bool UILayer_Main::android_functionid_filter(int id) {
    return id != unofferedFunction;
}

void UILayer_Main::handle_get_player_function(Dictionary* reply) {
    const int kind = currentScene() ? currentScene()->getSceneType() : sceneNone;
    const bool inTown = kind == sceneCity;
    const std::vector<int> fresh = takeFunctions(dictOf(reply, "function_list"), inTown);
    if (inTown) addTownItems();
    if (inTown || kind == sceneInstanceDungeon || kind == sceneFairyLand) refreshFigures();
    if (ticker_) ticker_->refresh_control_pos();
    introduce(fresh, inTown);
    get_affiche_list();
    askWhatIsWaiting();
    if (strip_) strip_->refresh_particle();
    if (!menuBar_->isExpand()) menuBar_->handlePopup();  // it shows what is new, and stays when it is out
}

// Keeps the list in the world and fills the menu. Returns the functions that the player has yet to be shown.
std::vector<int> UILayer_Main::takeFunctions(Dictionary* list, bool inTown) {
    Array* open = Array::create();
    std::vector<int> fresh;
    for (const Entry& entry : entriesOf(list)) {
        const int id = numOf(entry.value, "game_function_id");
        if (!dictOf(entry.value) || !android_functionid_filter(id)) continue;
        open->append(box(id));
        const bool isSeen = boolOf(entry.value, "is_played") || std::ranges::count(introduced_, id) > 0;
        if (!isSeen) {
            introduced_.push_back(id);
            Module_Player::_instance()->sendSign_play_player_function(box(id));
        }
        // The map belongs to the town, where it appears from the visit after its opening.
        if (!isSeen && hasTip(id))
            fresh.push_back(id);
        else if (id != function::worldMap || isSeen == inTown)
            menuBar_->addMenuItem(id);
    }
    world()->set(open, key::mod_player_function_list);
    return fresh;
}

void UILayer_Main::addTownItems() {
    if (isFunctionOpen(function::melee)) Module_Chaos_pk::_instance()->sendGet_chaos_pk_open_time();
    menuBar_->addMenuItem(menuItem::system);
    menuBar_->addMenuItem(menuItem::quests);
}

void UILayer_Main::refreshFigures() {
    if (isFunctionOpen(function::upgrade)) Module_Item::_instance()->sendEquip_upgrade_stat_list();

    for (const int type : {figure::maxPower, figure::power, figure::transformation, unreadFigure})
        Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(type));
    if (isFunctionOpen(function::worship)) Module_Worship_mars::_instance()->sendGet_blessing_times_and_exp_add();
    if (isFunctionOpen(function::faction)) Module_Faction::_instance()->sendGet_blessing_count();
    if (isFunctionOpen(function::chat)) Module_Friend::_instance()->sendGet_unreceive_friend_list();
}

// The tips start with the town's list of quests, which comes after the functions.
void UILayer_Main::introduce(const std::vector<int>& fresh, bool inTown) {
    if (inTown && !fresh.empty() && fresh.size() <= mostTips) {
        for (const int id : fresh) ZV_UITipGuide::_instance()->add_tip(id);
        world()->set(box(true), key::show_tip_guide);
        const bool cameLate = !worldBool(key::is_handle_function_list) && !isOut("quest.town_quest_show");
        if (cameLate) Module_Quest::_instance()->sendTown_quest_show();
        return;
    }
    for (const int id : fresh) menuBar_->addMenuItem(id);
    ZV_UITipGuide::resumeTutorial();
}

}  // namespace Zelvan
