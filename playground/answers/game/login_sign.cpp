// The daily chest.
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
enum { claimed = 8, claimedBefore = 9 };
constexpr int copperChest = 5, mostDays = 4;

const Daily signedToday("signed_today", 0);
const Remembers days("login_days", 1), signedOn("signed_on_day", 0);  // as `todayAt` tells its midnight

// By the awards' types; for each day of the row.
constexpr struct {
    const char* figure;
    int count;
} contents[] = {{"coins", 10000}, {"fame", 50}, {"skill", 200}, {"power", 5}, {"xiu_wei", 1}};

// A day without its chest breaks the row.
int daysInARow(Call& call) {
    const int days = call.num("login_days"), last = call.num("signed_on_day");
    if (last == 0 || last == call.todayAt(0)) return days;
    return last == call.todayAt(-24) ? std::min(days + 1, mostDays) : 0;
}

json awards(Call& call) {
    json list = json::array();
    for (const auto& award : contents)
        list.push_back({{"type", list.size()}, {"count", award.count * (daysInARow(call) + 1)}});
    return list;
}

void open(Call& call) {
    const int days = daysInARow(call);
    call.reply({{"continue_day", days},
                {"super_box_type", copperChest + std::min(days, mostDays) / 2},
                {"today_sign", call["signed_today"]},
                {"sign_award_info", call["signed_today"] == 1 ? awards(call) : json::array()}});
}

void claim(Call& call) {
    if (call["signed_today"] == 1) return call.result(claimedBefore);
    call["login_days"] = daysInARow(call);
    call["signed_today"] = 1;
    call["signed_on_day"] = call.todayAt(0);
    const json given = awards(call);
    for (const json& award : given) call.add(contents[numOf(award, "type")].figure, numOf(award, "count"));
    call.reply({{"result", claimed}, {"sign_award_info", given}});
}

const Answers answers = {{"login_sign.open_login_sign", open}, {"login_sign.login_sign_award", claim}};
}  // namespace
