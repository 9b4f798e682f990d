#include "protocol/PlayerFigures.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/ForeignTexts.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "protocol/FigureWatchers.h"
#include "protocol/MainScreen.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Quest.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/ZVLeftExtraPowerCell.h"
#include "scene/hud/ZVLeftProArea.h"

#include <string_view>

namespace Zelvan {

namespace {
ZVLeftProArea* moneyBar() {
    return partOf(currentHud(), &UILayer_Main::getLeftPro);
}

WealthWatcher* dragonFish() {
    return openPanel<WealthWatcher>(panel::findImmortal);
}

void tell(const char* field, Object* value, std::initializer_list<Target> panels) {
    forwardReply(record({{field, value}}), panels);
}

// A battle on the stage hides the figure: the dungeon shows the effect afterwards.
void levelUp() {
    if (mainRole() && findPanel(panel::fightStage))
        world()->set(box(true), key::_fight_update_role_lv);
    else
        currentScene()->mainRoleUpEffect(worldNum(key::main_player_id));
}

void showLevel(bool isHigher) {
    const int scene = currentScene() ? currentScene()->getSceneType() : sceneNone;
    if (isHigher && (scene == sceneCity || scene == sceneInstanceDungeon)) levelUp();
    if (scene == sceneCity && worldNum(key::limit_main_quest_id) > 0) Module_Quest::_instance()->sendTown_quest_show();
}

void showIngots(Object* ingots) {
    if (moneyBar()) moneyBar()->setIngot(numOf(ingots));
    tell("data_value", ingots, {{panel::propShop, reply::player::update_player_data_ingots_111}});
    tell("player_ingot", ingots, {{panel::luckyShop, reply::player::update_player_data_ingots_112}});
    if (dragonFish()) dragonFish()->notify_ingot(numOf(ingots));
}

void showCoins(Object* coins) {
    if (moneyBar()) moneyBar()->setCoins(numOf<long long>(coins));
    tell("data_value", coins, {{panel::propShop, reply::player::update_player_data_coins_111}});
    tell("player_coins", coins, {{panel::luckyShop, reply::player::update_player_data_coins_112}});
}

void showPower(Object* power) {
    if (moneyBar()) moneyBar()->setPower(numOf(power), worldNum(key::player_max_power));
    constexpr int tag = reply::player::update_player_data_power;
    tell("value", power,
         {{panel::mission, tag}, {panel::normalMissionPractice, tag}, {panel::heroMissionPractice, tag}});
}

void showVipLevel(Object* level) {
    if (moneyBar()) moneyBar()->setVip(numOf(level));
}

void showMount(Object* mount) {
    if (ZVRoleSprite* role = mainRole()) {
        role->setTransport(numOf(mount));
        role->showNewLook();
    }
    world()->del(key::mainRole_transport_id);  // noted by the last town, for the next scene
    keepOwnLook("transport", mount);
}

void showTransformation(Object* look) {
    if (ZVRoleSprite* role = mainRole()) {
        role->setAvatar(numOf(look));
        role->showNewLook();
    }
    world()->del(key::mainRole_avatar_id);
    keepOwnLook("avatar", look);
}

void showFame(Object* fame) {
    if (auto* exchange = openPanel<FameWatcher>(panel::findImmortalExchange)) exchange->notify_fame(numOf(fame));
    if (dragonFish()) dragonFish()->notify_fame(numOf(fame));
}

void showSkill(Object* skill) {
    tell("data_value", skill, {{panel::rollCake, reply::player::update_player_data_skill}});
    if (dragonFish()) dragonFish()->notify_skill(numOf(skill));
}

void showStatePoints(Object* points) {
    tell("data_value", points,
         {{panel::rollCake, reply::player::update_player_data_points_96},
          {panel::oilExchange, reply::player::update_player_data_points_184}});
    if (dragonFish()) dragonFish()->notify_point(numOf(points));
}

void showExtraPower(Object* power) {
    auto* cell = sideCell<ZVLeftExtraPowerCell>(currentHud(), extraPowerCell);
    if (!cell) return;
    ZVLeftGoodsArea* cells = currentHud()->getLeftGoods();
    if (numOf(power) < 1) return cells->hideCell(extraPowerCell);
    cell->setCurPower(numOf(power));
    cells->showCell(extraPowerCell);
}

void showMaxExtraPower(Object* power) {
    if (auto* cell = sideCell<ZVLeftExtraPowerCell>(currentHud(), extraPowerCell)) cell->setMaxPower(numOf(power));
}

// Kept before it is shown: panels read the new value from the world.
constexpr struct {
    int id;
    const char* field;  // in the whole
    const char* key;
    void (*show)(Object* value);
} figures[] = {
    {figure::level, "level", key::player_level, nullptr},
    {figure::ingots, "ingot", key::player_ingot, showIngots},
    {figure::coins, nullptr, key::player_coins, showCoins},
    {figure::maxHealth, nullptr, key::player_max_health, nullptr},
    {figure::power, "power", key::player_power, showPower},
    {figure::maxPower, nullptr, key::player_max_power, nullptr},
    {figure::experience, "experience", key::player_experience, nullptr},
    {figure::maxExperience, "max_experience", key::player_max_experience, nullptr},
    {figure::mount, nullptr, nullptr, showMount},
    {figure::transformation, nullptr, nullptr, showTransformation},
    {figure::emptyGrids, nullptr, key::player_pack_empty_num, nullptr},
    {figure::camp, "camp_id", key::player_cmp_id, nullptr},
    {figure::fame, "fame", key::player_fame, showFame},
    {figure::vipLevel, "vip_level", key::vip_level, showVipLevel},
    {figure::skill, nullptr, nullptr, showSkill},
    {figure::statePoints, nullptr, nullptr, showStatePoints},
    {figure::townKey, "town_key", key::town_key, nullptr},
    {figure::extraPower, "extra_power", key::player_extra_power, showExtraPower},
    {figure::maxExtraPower, "max_extra_power", key::player_max_extra_power, showMaxExtraPower},
};

// In lines of 76 letters.
std::string base64(std::string_view text) {
    constexpr char letters[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
    std::string coded;
    for (std::size_t i = 0; i < text.size(); i += 3) {
        if (i > 0 && i % 57 == 0) coded += '\n';
        const unsigned three = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
        for (int shift = 18; shift >= 0; shift -= 6) coded += letters[three >> shift & 63];
    }
    const std::size_t missing = (3 - text.size() % 3) % 3;
    return coded.replace(coded.size() - missing, missing, missing, '=');
}
}  // namespace

void keepPlayerInfo(Dictionary* reply) {
    for (const auto& figure : figures)
        if (figure.field) world()->set(box(numOf(reply, figure.field)), figure.key);
    world()->set(box(numOf<long long>(reply, "coins")), key::player_coins);
    world()->set(box(numOf(reply, "main_player_role_id")), key::main_player_role_id);
    world()->set(box(numOf(reply, "main_role_id")), key::player_main_role_id);
    for (const char* flag : {key::is_tester, key::is_star}) world()->set(box(boolOf(reply, flag)), flag);
    world()->set(autoreleased(reply->copy()), key::mod_get_player_info);

    const std::string name = textOf(reply, "nickname");
    world()->set(box(name), key::player_nickname);
    const std::string said = saidName(name);  // for the account service and Java
    world()->set(box(said), key::character_name);
    world()->set(String::create(base64(said)), key::encoded_character_name);
    ZVJniCommon::setPropertyOfKey("inMemOnly.character_name", said);
}

void updateFigure(int id, Object* value) {
    const int oldLevel = worldNum(key::player_level);
    for (const auto& figure : figures) {
        if (figure.id != id) continue;
        if (figure.key) world()->set(value, figure.key);
        if (figure.show) figure.show(value);
    }
    if (id == figure::level) showLevel(numOf(value) > oldLevel);
}

}  // namespace Zelvan
