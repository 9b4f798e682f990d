/*
 * Handles replies about a greeting's red envelope and about the pets that follow players. A taken
 * envelope is either marked in the world's list of greeting NPCs or reported to the chat panel,
 * depending on the reply's type. Both pet messages end in one helper, which looks up the figure by
 * player id and skips a player who has none.
 */
#include "protocol/Module_Red_envelopes.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "game/chat/GreetingPanel.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

using namespace Zelvan;

namespace {
void showFollower(Object* player, const char* petField) {
    if (ZVRoleSprite* role = roleById(numOf(player, "player_id"))) role->follower_set_pet(numOf(player, petField));
}

// In the list of those to whom the player wishes a happy new year.
void markVisited(int npcId) {
    // Entries that aren't dictionaries are skipped. The search ends at the first match, so a
    // second entry with the same npc_id would stay unmarked.
    const Array* list = arrayOf(worldValue(key::new_year_npc_visit));
    if (!list) return;
    for (Object* npc : *list)
        if (dictOf(npc) && numOf(npc, "npc_id") == npcId) return dictOf(npc)->set(box(true), "visited");
}

void takeEnvelope(int giver, int type) {
    constexpr int fromNpc = 1;
    if (type == fromNpc) {
        markVisited(giver);
        return showHint("领取成功", successIcon);
    }
    // There is one envelope for the greetings of friends.
    if (auto* chat = openPanel<GreetingPanel>(panel::chat)) chat->envelopeTaken();
}
}  // namespace

int Module_Red_envelopes::procGet_envelope_by_bainian(Dictionary* reply) {
    if (showResult(reply, {{1, "已经领取过了"}, {2, "领取失败，不在活动时间"}}) == 0)
        takeEnvelope(numOf(reply, "from_id"), numOf(reply, "type"));
    // Runs whatever the result, so the dialog closes after a refusal too.
    closePanel(panel::npcDialog);
    return 1;
}

int Module_Red_envelopes::procGet_players_pet_info(Dictionary* reply) {
    for (const Entry& player : entriesOf(dictOf(reply, "pet_info_list"))) showFollower(player.value, "pet_id");
    return 1;
}

int Module_Red_envelopes::procUpdate_player_follow_for_town(Dictionary* push) {
    // Entries of another type are passed over. For this one data_value holds the pet's id.
    constexpr int followerPet = 1;
    for (const Entry& player : entriesOf(dictOf(push, "user_data")))
        if (numOf(player.value, "type") == followerPet) showFollower(player.value, "data_value");
    return 1;
}
