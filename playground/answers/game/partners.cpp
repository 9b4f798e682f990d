// The inn: partners join for a fee once the player is famous enough; those who have left come back as they were.
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { invited = 2, failed = 3, tooFewCoins = 4, tooLittleFame = 5, partyFull = 6 };
// The limit is compared with the whole list of roles, which holds the main role too.
constexpr int mostRoles = 8;

// The table below fills the fields by position, so their order here must match it; a row with
// three numbers leaves isRecommended false.
struct Guest {
    int kind, fame, fee;
    bool isRecommended = false;
};
// The first quests ask for two partners, of a player without fame.
constexpr Guest guests[] = {{7, 0, 500, true},         {8, 0, 1000},        {9, 300, 5000},
                            {10, 1000, 10000, true},   {11, 3000, 20000},   {12, 6000, 40000},
                            {13, 12000, 80000},        {14, 20000, 150000}, {15, 35000, 300000},
                            {16, 50000, 500000, true}, {17, 80000, 800000}, {18, 120000, 1200000}};

// A partner who has left is described from his own record in roles_gone and costs 0. Anybody else
// is described from a made-up record at level 1, whose player_role_id of -1 belongs to no real
// role.
json cardOf(Call& call, const Guest& guest) {
    const json* gone = findIn(call["roles_gone"], "role_id", guest.kind);
    const json stranger = {
        {"player_role_id", -1}, {"role_id", guest.kind}, {"level", 1}, {"experience", 0}, {"trans_to", ""}};
    const json info = roleInfo(call.player, gone ? *gone : stranger);
    // This decides the last field: a guest in reach gets his fame in whole thousands, one out of
    // reach his own number negated. For guest 11, who asks 3000, that is 3 or -11; guest 9 asks
    // 300 and gives 0 when in reach.
    const bool isInReach = guest.fame <= call.num("fame");
    return with(only(info, {"level", "strength", "agile", "intellect"}),
                {{"rold_id", guest.kind},
                 {"stunt_name", info["stunt_type"]},
                 {"stunt_info", info["stunt_discript"]},
                 {"max_health", info["health"]},
                 {"fees", gone ? 0 : guest.fee},
                 {"fame", guest.fame},
                 {"is_recommend", guest.isRecommended},
                 {"is_invite_before", gone == nullptr},
                 {"fame_level_for_role", isInReach ? guest.fame / 1000 : -guest.kind}});
}

void listGuests(Call& call) {
    json cards = json::array();
    for (const Guest& guest : guests)
        if (!findIn(rolesOf(call.player), "role_id", guest.kind)) cards.push_back(cardOf(call, guest));
    call.reply({{"max_count", mostRoles}, {"curr_count", rolesOf(call.player).size()}, {"partners", cards}});
}

// The order of the checks is the rule: the guest must be in the table and not in the party, then
// there must be room. One who comes back is settled before fame and fee are looked at, so he needs
// neither.
void invite(Call& call) {
    const int kind = call.num("role_id");
    const Guest* guest = std::ranges::find(guests, kind, &Guest::kind);
    if (guest == std::end(guests) || findIn(rolesOf(call.player), "role_id", kind)) return call.result(failed);
    if (rolesOf(call.player).size() >= mostRoles) return call.result(partyFull);

    if (const json* gone = findIn(call["roles_gone"], "role_id", kind)) {
        // The record is copied into the party before it is removed, because gone points into
        // roles_gone and would no longer be valid afterwards.
        rolesOf(call.player).push_back(*gone);
        removeFrom(call["roles_gone"], "role_id", kind);
        return call.result(invited);
    }
    if (call.num("fame") < guest->fame) return call.result(tooLittleFame);
    // The code for too few coins is handed to pay, and this function ends without a result of its
    // own when pay refuses. The role is added only after the fee is paid.
    if (!pay(call, "coins", guest->fee, tooFewCoins)) return;
    addRole(call, kind);
    call.result(invited);
}

const Answers answers = {{"partners.partners_list", listGuests}, {"partners.partners_invite", invite}};
}  // namespace
