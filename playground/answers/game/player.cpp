// The player himself: his role is made, he tells who he is, he buys stamina. What is always the same is in player.json.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
// These are both the values of login_result told to the game and the player's state: createRole
// goes on only while it is noRoleYet.
constexpr int loggedIn = 0, noRoleYet = 2;
constexpr int lastMainKind = 6, mostRoles = 8;
constexpr std::size_t longestName = 6;
constexpr int purchasesADay = 8, powerBought = 40;

const Remembers remembered[] = {{"login_result", noRoleYet, loggedIn}, {"nickname", "", "云中客"}, {"role_id", 1}};
const Daily purchases("buy_times", purchasesADay);

// In Chinese letters; two Latin ones count as one.
std::size_t lengthOf(const std::string& name) {
    // The name is UTF-8. A byte below 0x80 is a Latin letter and counts one half, a leading byte
    // from 0xC0 up counts two, and the continuation bytes between them count nothing. So 云中客 has 6
    // halves and length 3, while "abc" has 3 halves and is rounded up to 2.
    std::size_t halves = 0;
    for (const unsigned char byte : name) halves += byte < 0x80 ? 1 : byte >= 0xC0 ? 2 : 0;
    return (halves + 1) / 2;
}

// The checks end at the first that fails, and nothing is written until all have passed. The main
// role must be of kind 1 to 6, and a player who has one already gets the plain failure.
void createRole(Call& call) {
    enum { created = 0, failed = 1, forbiddenWord = 7, taken = 8, tooLong = 9 };
    const std::string name = call.text("NickName");
    const int kind = call.num("RoleId");
    if (call["login_result"] != noRoleYet || name.empty() || kind < 1 || kind > lastMainKind)
        return call.result(failed);
    if (name.find("管理员") != name.npos) return call.result(forbiddenWord);
    if (call.personCalled(name)) return call.result(taken);
    if (lengthOf(name) > longestName) return call.result(tooLong);
    // The new values are stored before player.created is raised, so whatever follows that event
    // finds the role, the name and the login state in place.
    call.player.update({{"login_result", loggedIn}, {"role_id", kind}, {"nickname", name}, {"figures_told", nullptr}});
    call.raise("player.created");
    call.result(created);
}

// Most fields keep the names under which the player's record holds them; the two ids of the main
// role are renamed for the game.
void tellWhoHeIs(Call& call) {
    call.reply(
        with(only(call.player, {"nickname", "level", "experience", "max_experience", "town_id", "town_key", "camp_id",
                                "coins", "ingot", "vip_level", "fame", "power", "extra_power", "max_extra_power"}),
             {{"main_role_id", call["role_id"]}, {"main_player_role_id", call["player_role_id"]}}));
}

// The price climbs by 20 with each purchase, worked out from how many are left: 8 left cost 20, 7
// left 40, and the last one 160. The maximum keeps the price at 20 or more should buy_times ever
// exceed 8.
int priceOfPower(Call& call) {
    return 20 * std::max(purchasesADay - call.num("buy_times") + 1, 1);
}

// With no purchases left it still names a price, 180, though buyPower then refuses.
json powerOffer(Call& call) {
    return {
        {"left_buy_times", call["buy_times"]}, {"next_buy_ingot", priceOfPower(call)}, {"recovery_power", powerBought}};
}

void buyPower(Call& call) {
    enum { tooFewIngots = 51, noneLeft = 52, bought = 53 };
    if (call["buy_times"] == 0) return call.result(noneLeft);
    // Payment must come before buy_times falls, because the price is derived from it; the other
    // way round the player would pay the next, higher price.
    if (!pay(call, "ingot", priceOfPower(call), tooFewIngots)) return;
    call.add("buy_times", -1);
    call.raise("chore.done");
    call.add("power", powerBought);
    // The offer is built after the purchase, so it names the remaining count and the price of the
    // following one.
    call.reply(with(powerOffer(call), {{"result", bought}}));
}

// Each module adds its own chores, with `Amends`.
void tellChores(Call& call) {
    // The pets and the dice festival add pet_animal_times and roll_cake_count to this same reply
    // from their own files.
    call.reply({{"combat", combatOf(call.player)},
                {"fame", call["fame"]},
                {"skill", call["skill"]},
                {"role_number", rolesOf(call.player).size()},
                {"max_role_number", mostRoles},
                {"achievement_points", 60},  // the game shows half: those of achievement.json
                {"buy_power_chance", call["buy_times"]},
                {"buy_power_value", powerBought},
                {"buy_power_ingot", priceOfPower(call)}});
}

const Answers answers = {
    {"player.player_first_init", createRole},
    {"player.get_player_info", tellWhoHeIs},
    {"player.get_buy_power_data", [](Call& call) { call.reply(powerOffer(call)); }},
    {"player.buy_power", buyPower},
    {"player.get_game_assistant_info", tellChores},
};
}  // namespace
