// The salary that the player's camp pays once a day.
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int noCamp = 2;
constexpr int coinsALevel = 500;

const Daily taken("salary_taken", 0);

// Level 40 gives 20,000. Zero means that he has no camp, and paySalary relies on that.
int salaryOf(Call& call) {
    return call["camp_id"] == noCamp ? 0 : coinsALevel * call.num("level");
}

void paySalary(Call& call) {
    enum { paid = 61, paidAlready = 62, withoutCamp = 63 };
    if (salaryOf(call) == 0) return call.result(withoutCamp);
    if (call["salary_taken"] != 0) return call.result(paidAlready);
    // Marked before the chore is raised, so whatever follows that event already finds the salary
    // taken.
    call["salary_taken"] = 1;
    call.raise("chore.done");
    call.add("coins", salaryOf(call));
    call.reply({{"result", paid}, {"coins", salaryOf(call)}});
}

const Answers answers = {{"player.get_player_camp_salary", paySalary}};

// The assistant's list shows the amount and whether it has been taken.
const Amends chore("player.get_game_assistant_info", [](Call& call, json& fields) {
    fields.update({{"camp_salary", salaryOf(call)}, {"is_get_camp_salary", call["salary_taken"]}});
});
}  // namespace
