// The stage's queue of reports, and how one of them becomes two sides, a course and the marks of the status strip.
#include "battle/Launch.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"
#include "scene/SceneAccess.h"

namespace Zelvan {

namespace {
// The teams of the third to fifth heaven, against whom the bouts are counted.
bool is_3to5chongtian(int team) {
    // Both ranges include their ends: 2078 and 2509 belong to them, 2079 and 2508 don't.
    return (team >= 2074 && team <= 2078) || (team >= 2509 && team <= 2518);
}

// How the name of a role's action file begins.
const char* prefixOf(int playerId, int roleId, bool left) {
    // A negative player id marks a side of monsters. On the left a negative role id is enough, so
    // player 5 with role -3 there gets "monster_", while the same pair on the right gets "role_".
    if (playerId >= 0 && !(left && roleId < 0)) return "role_";
    const bool isBossScene = sceneByKind(sceneWorldBoss) || sceneByKind(sceneFairyLandBoss);
    return isBossScene && !left ? "boss_" : "monster_";
}

// Copies, since a replay needs the report as it came.
void addRoles(Records& roles, const Records& holders, bool areSubstitutes) {
    for (const auto& holder : holders) {
        // A holder without a role record adds nothing, so the result may be shorter than the list.
        const Dictionary* given = dictOf(holder.get(), "mission.class_role_info");
        if (!given) continue;
        // The copy's ownership passes to the reference, which frees it if nobody else holds it.
        const auto role = Ref<Dictionary>::adopt(given->copy());
        role->set(box(!areSubstitutes), "in_stage");
        role->set(box(areSubstitutes), "is_tibu");
        roles.push_back(role);
    }
}

// Null for players; many teams have none either.
Dictionary* monsterGroup(int team) {
    if (team == 0) return nullptr;
    const std::string file = formatText("monster_group_%d.plist", team);
    log("Read monster_group: %s", file.c_str());
    // The file is asked for before the table is read, as a missing one is an ordinary case here.
    Dictionary* group = Files::exists(file) ? gameTable(file) : nullptr;
    if (!group) log("status_info == NULL!");
    return group;
}

// These marks all go to the right side, where the monsters stand.
void showConditions(ZV_FightMeta* strip, Dictionary* group) {
    strip->add_bout_max(numOf(group, "max_bout_number"), false);
    strip->add_bout_req(numOf(group, "request_bout_number"), false);
    strip->add_fuhuo(numOf(group, "fuhuo_mission_monster_id"), numOf(group, "fuhuo_bout_number"), false);
    strip->add_dead(numOf(group, "attack_can_not_dead_number"), false);
    strip->add_team_buff_type(numOf(group, "team_buff_type"), false);
}
}  // namespace

// A single report is wrapped as a list of one, so that it takes the same way as a series.
void ZV_FightStage::set_war_result(Dictionary* report, const std::string& leftKey, const std::string& rightKey) {
    Array* waves = Array::create();
    waves->append(waveOf(report, leftKey, rightKey));
    set_war_result_multi(waves);
}

void ZV_FightStage::set_war_result_multi(Array* waves) {
    waves_.clear();
    if (waves)
        for (Object* wave : *waves) waves_.emplace_back(dictOf(wave));
    // One before the first, since set_next_war_result steps forward before it reads. With no list,
    // or an empty one, it returns false at once and the stage stays as it was.
    waveIndex_ = -1;
    set_next_war_result();
}

bool ZV_FightStage::set_next_war_result() {
    if (waveIndex_ + 1 >= std::ssize(waves_)) return false;
    Dictionary* wave = waves_[++waveIndex_].get();
    Dictionary* report = dictOf(wave, "war_result");
    Dictionary* sides = dictOf(report, "player_data");

    // The strip must be emptied before the sides are loaded, because load_player already puts the
    // pets on it.
    statusStrip_->clear();
    load_player(dictOf(sides, textOf(wave, "left")), true);
    load_player(dictOf(sides, textOf(wave, "right")), false);
    course_ = BattleCourse(report);
    winnerPlayerId_ = numOf(report, "winner_player_id");
    // This needs both sides and the winner's id, so it comes after they have been read.
    winnerIsMine_ = isMyVictory();
    // Monster teams are negative player ids: -2075 becomes team 2075, while player 5 becomes -5
    // and is raised to 0, which means no team.
    set_monster_team(std::max(withinInt(0LL - right_.getPlayerID()), 0));
    return true;
}

bool ZV_FightStage::isMyVictory() const {
    // A "winner_is_mine" property set from outside overrules the comparison of ids.
    if (Object* told = get("winner_is_mine")) return boolOf(told);

    // The realm's id outlasts the stay there, so the report has the first word on which id is meant.
    const int homeId = worldNum(key::main_player_id), realmId = worldNum(key::st_main_player_id);
    if (realmId == 0) return winnerPlayerId_ == homeId;
    const auto takesPart = [&](int id) { return id == left_.getPlayerID() || id == right_.getPlayerID(); };
    // If just one of the two ids takes part, that one is meant: with home 7, realm 9 and a fight
    // of 9 against -2075, it is 9. If both or neither do, only the fairy land boss scene speaks
    // for home.
    const bool meansHome =
        takesPart(homeId) != takesPart(realmId) ? takesPart(homeId) : sceneByKind(sceneFairyLandBoss) != nullptr;
    return winnerPlayerId_ == (meansHome ? homeId : realmId);
}

void ZV_FightStage::load_player(Dictionary* side, bool left) {
    ZV_FightPlayerInfo& player = left ? left_ : right_;
    player.parse(side);
    if (showsPets_)
        statusStrip_->add_pet_animal(player.getPlayerLevel(), player.getPetLevel(), player.getPetStep(), left);

    Records roles;
    addRoles(roles, player.getRoleList(), false);
    addRoles(roles, player.getTibuRoleList(), true);
    std::set<int> placed;
    for (const auto& role : roles) {
        // A role without a place on the field isn't loaded or noted as placed, so an actor left
        // from the wave before under his id is dismissed below.
        if (!BattleField::isPosition(numOf<unsigned char>(role.get(), "role_position"))) continue;
        const int id = numOf(role.get(), "role_id");
        placed.insert(id);
        ZV_FightRole* actor = field_->load_player_single(role.get(), prefixOf(player.getPlayerID(), id, left), left);
        actor->setStage(this);
        if (id == player.getMainPlayerRoleID()) actor->set_main_player(side);
    }
    // Actors of this side whom the new report doesn't place are removed. This must follow the
    // loading, when the set of ids is complete.
    for (const auto& [id, actor] : field_->getPlayers())
        if (actor->getFace() == left && !placed.contains(id)) field_->dismiss(actor.get());
}

void ZV_FightStage::set_monster_team(int team) {
    if (Dictionary* group = monsterGroup(team)) {
        if (is_3to5chongtian(team)) statusStrip_->show_bout_num(true);
        showConditions(statusStrip_, group);
    }
    statusStrip_->add_tibu(int(left_.getTibuRoleList().size()), true);
    statusStrip_->add_tibu(int(right_.getTibuRoleList().size()), false);
    // The waves still to come: of three, the first shows 2 and the last 0.
    statusStrip_->add_n_monster(int(waves_.size()) - 1 - waveIndex_, false);
}

}  // namespace Zelvan
