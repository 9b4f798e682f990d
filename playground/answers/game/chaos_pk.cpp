// The melee's opening hours: at noon and in the evening, and whenever a play opens it.
#include "playground/server/Answers.h"

#include <ctime>

using namespace server;

namespace {
constexpr int halfAnHour = 1800;

const Remembers status("melee_status", 0);  // 1: open

int todayAt(const Call& call, int hour) {
    const std::time_t now = call.now();
    std::tm time{};
    localtime_r(&now, &time);
    time.tm_hour = hour;
    time.tm_min = time.tm_sec = 0;
    return static_cast<int>(std::mktime(&time));
}

json slotFrom(int start) {
    return {{"start_time", start}, {"end_time", start + halfAnHour}};
}

void tellHours(Call& call) {
    json slots = json::array({slotFrom(todayAt(call, 12)), slotFrom(todayAt(call, 19))});
    if (call.num("melee_status") == 1) slots.push_back(slotFrom(call.now() - 60));
    call.reply({{"status", call.num("melee_status")}, {"time_step", slots}});
}

const Answers answers = {{"chaos_pk.get_chaos_pk_open_time", tellHours}};
}  // namespace
