/*
 * Turns a stored reply body into a battle report that belongs to the current player, and shows it
 * on the battle stage. Single files and waves both go through parse_war, which feeds the bytes to
 * the network's reply handler, takes the result back out of the world and overwrites the
 * placeholder ids. The world serves as the channel between handler and reader, so its flag and
 * result must be cleared after each use. play_war then hides the HUD and the figures and hands the
 * start to the ink marks; exit_fight closes the stage the same way.
 */
#include "battle/ZV_UIInteractive.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "network/ZVNetwork.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
// An id field holding any other number is left as recorded.
constexpr int placeholder = 1;
constexpr unsigned missionModule = 4, fightMonsterAction = 2;

void write(Dictionary* entry, std::initializer_list<Member> members) {
    for (const Member& member : members) entry->set(member.value, member.key);
}

// The answer tells callers whether the record is the player's. With a world value of 57, a field
// of 1 becomes 57 and gives true, while a field of 12 stays and gives false.
bool replace(Dictionary* entry, const char* field, const char* worldKey) {
    if (numOf(entry, field) != placeholder) return false;
    entry->set(box(worldNum(worldKey)), field);
    return true;
}

// The side's own fields are overwritten without a test, so the caller must have matched the side
// first. In its role list, roles without the placeholder keep their recorded job, level, name and
// sign.
void writePlayerIntoSide(Dictionary* side) {
    Object* level = box(worldNum(key::player_level));
    Object* nickname = box(worldText(key::player_nickname));
    write(side, {{"equip_item_id", box(worldNum(key::main_player_equip_item_id))},
                 {"main_player_role_id", box(worldNum(key::main_player_role_id))},
                 {"player_id", box(worldNum(key::main_player_id))},
                 {"player_level", level},
                 {"player_nick_name", nickname}});
    for (const auto& holder : recordsOf(side, "role_list")) {
        Dictionary* role = dictOf(holder.get(), "mission.class_role_info");
        if (!replace(role, "role_id", key::main_player_role_id)) continue;
        // The job is looked up by player_main_role_id, whereas role_id was filled from
        // main_player_role_id; these are two separate world keys.
        write(role, {{"role_job_id", box(ZVRoleSprite::roleJobIdByRoleId(worldNum(key::player_main_role_id)))},
                     {"role_level", level},
                     {"role_name", nickname},
                     {"role_sign", box(worldText(key::main_player_role_sign))}});
    }
}

void writePlayerIntoFight(Dictionary* fight) {
    // The attacker's player id is written only when his role was the placeholder; the defender's
    // player id is tested by itself.
    if (replace(fight, "attack_role_id", key::main_player_role_id))
        fight->set(box(worldNum(key::main_player_id)), "attack_player_id");
    replace(fight, "defense_player_id", key::main_player_id);
    for (const char* list : {"be_fight_list", "roles_left_health"})
        for (const auto& entry : recordsOf(fight, list)) replace(entry.get(), "role_id", key::main_player_role_id);
}

void writePlayerInto(Dictionary* report) {
    replace(report, "winner_player_id", key::main_player_id);
    for (const auto& side : recordsOf(report, "player_data")) {
        // The search ends at the first side that matches. The bouts below are rewritten whether or
        // not a side was found.
        if (!replace(side.get(), "main_role_id", key::player_main_role_id)) continue;
        writePlayerIntoSide(side.get());
        break;
    }
    for (const auto& bout : recordsOf(report, "bout_list"))
        for (const auto& fight : recordsOf(bout.get(), "fight_list")) writePlayerIntoFight(fight.get());
}

// While the flag is set, the reply's handler leaves it in the world instead of starting a dungeon's fight.
Ref<Dictionary> unpack(const std::string& body) {
    // The flag must be set before the bytes are processed, and the handler must finish within that
    // call, because its result is read right after.
    world()->set(box(true), key::is_playing_custom_battle);
    ZVNetwork::_instance()->processData(body.data(), unsigned(body.size()), missionModule, fightMonsterAction);
    // The Ref keeps the dictionary alive once the world's entry is deleted below.
    const Ref<Dictionary> result = worldDict(key::custom_battle_result);
    world()->del(key::is_playing_custom_battle);
    // A result left here would be taken for the battle of the next file if that one yields none.
    world()->del(key::custom_battle_result);
    return dictOf(valueAt(result.get(), "war_result/0/class_war_result"));
}
}  // namespace

ZV_UIInteractive* ZV_UIInteractive::_instance() {
    static ZV_UIInteractive instance;
    return &instance;
}

Dictionary* ZV_UIInteractive::parse_war(const std::string& file) {
    std::string body;
    const Ref<Dictionary> report = isPlainName(file) && Files::read(file, body) ? unpack(body) : nullptr;
    if (!report) return nullptr;
    writePlayerInto(report.get());
    // The local Ref gives up its hold on return, so an extra reference goes to the autorelease
    // pool. A caller who keeps the report longer must retain it.
    report->retain();
    return autoreleased(report.get());
}

// All or nothing: one file without a battle makes the whole answer null. The waves keep the order
// of the files, and an empty list gives an empty array.
Array* ZV_UIInteractive::parse_war_multi(const std::vector<std::string>& files) {
    Array* waves = Array::create();
    for (const std::string& file : files) {
        Dictionary* report = parse_war(file);
        if (!report) return nullptr;
        waves->append(waveOf(report));
    }
    return waves;
}

bool ZV_UIInteractive::play_war(const std::string& file) {
    Dictionary* report = parse_war(file);
    // With a stage already open nothing is pushed and the answer is false. The HUD and figures are
    // hidden only after this succeeded, so a failure leaves the scene as it was.
    auto* stage = report && !openStage() ? pushPanel<ZV_FightStage>(panel::fightStage) : nullptr;
    if (!stage) return false;

    if (UILayer_Main* hud = currentHud()) hud->setVisible(false);
    if (ZVRoleLayer* figures = roleLayer()) figures->setVisible(false);
    // The report must be on the stage before fight_start runs from the callback below.
    stage->set_war_result(report);
    stage->set_result_interactive();
    ZV_FightStage::effect_battle_beg();
    ZV_FightStage::effect_ink_marks(ifAlive(stage, [stage] { stage->fight_start(); }));
    return true;
}

void ZV_UIInteractive::exit_fight() {
    ZV_FightStage* stage = openStage();
    if (!stage) return;
    // The stage is closed inside the callback, before the end effect, and the next drama follows
    // only if the scene is an instance dungeon.
    ZV_FightStage::effect_ink_marks(ifAlive(stage, [stage] {
        stage->close_stage();
        ZV_FightStage::effect_battle_end();
        if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>()) dungeon->playCustomNextDrama();
    }));
}

}  // namespace Zelvan
