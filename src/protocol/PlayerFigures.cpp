#include "protocol/PlayerFigures.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/ForeignTexts.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Quest.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"

#include <string_view>

namespace Zelvan {

namespace {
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
    if (isHigher) requestRoleList();
    if (scene == sceneCity && worldNum(key::limit_main_quest_id) > 0) Module_Quest::_instance()->sendTown_quest_show();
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

constexpr struct {
    int id;
    const char* field;  // in the whole
    const char* key;
} figures[] = {
    {figure::level, "level", key::player_level},
    {figure::ingots, "ingot", key::player_ingot},
    {figure::coins, nullptr, key::player_coins},
    {figure::maxHealth, nullptr, key::player_max_health},
    {figure::power, "power", key::player_power},
    {figure::maxPower, nullptr, key::player_max_power},
    {figure::experience, "experience", key::player_experience},
    {figure::maxExperience, "max_experience", key::player_max_experience},
    {figure::emptyGrids, nullptr, key::player_pack_empty_num},
    {figure::camp, "camp_id", key::player_cmp_id},
    {figure::fame, "fame", key::player_fame},
    {figure::vipLevel, "vip_level", key::vip_level},
    {figure::skill, nullptr, key::player_skill},
    {figure::statePoints, nullptr, key::player_state_points},
    {figure::townKey, "town_key", key::town_key},
    {figure::extraPower, "extra_power", key::player_extra_power},
    {figure::maxExtraPower, "max_extra_power", key::player_max_extra_power},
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
    if (id == figure::mount) return showMount(value);
    if (id == figure::transformation) return showTransformation(value);
    const int oldLevel = worldNum(key::player_level);
    for (const auto& figure : figures)
        if (figure.id == id) world()->set(value, figure.key);
    if (id == figure::level) showLevel(numOf(value) > oldLevel);
}

}  // namespace Zelvan
