// Rulai's shrine, the same in the realm and at home. Each player may burn incense once a day.
#include "playground/answers/shared/Shrine.h"

#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

namespace server {

namespace {
// The result codes of burn, which sends one of them for each outcome.
enum { burnt = 2, tooLittleSkill = 3, tooFewIngots = 4, noSuchIncense = 6, usedUp = 7 };
constexpr int level = 3, fullIncense = 10000, manifestationSeconds = 30 * 60, otherPilgrims = 5;
// An incense's type is its index plus one. Its worth goes both to the player's fame and to the
// shrine's incense: type 3 costs 100 ingots and brings 1000 to each.
constexpr struct {
    const char* figure;
    int price, worth;
} incenses[] = {{"skill", 200, 10}, {"ingot", 20, 100}, {"ingot", 100, 1000}};

// 0 means that he hasn't burnt any; burn, tellState and incenseBonus all go by that.
const Daily ownType("rulai_incense_type", 0);
const Remembers remembered[] = {{"rulai_incense", 9200}, {"rulai_until", 0}, {"rulai_burnt_at", 0}};

// The addition doubles with each type: 3 << 1 is 6, then 12 and 24. incenseBonus uses the same
// formula, so change both together.
json recordOf(const json& person, int type, int time) {
    return {{"timestamp", time}, {"incense_type", type}, {"addition", level << type}, {"nickname", person["nickname"]}};
}

void tellState(Call& call) {
    const int ownType = call.num("rulai_incense_type");
    // Counting back from the full hour keeps the others' records the same between calls within
    // that hour. They lie ten minutes apart, the last 40 minutes before it.
    const int lastHour = call.now() - call.now() % 3600;
    json records = json::array();
    for (int i = 0; i < otherPilgrims; ++i)
        records.push_back(recordOf(*call.residents().at(i), i % 3 + 1, lastHour - 600 * i));
    // The player's own record comes last, and only once he has burnt something.
    if (ownType != 0) records.push_back(recordOf(call.player, ownType, call["rulai_burnt_at"]));
    call.reply({{"rulai_level", level},
                {"rulai_experience", 186400},
                {"rulai_incense", call["rulai_incense"]},
                {"is_player_has_incense", int(ownType == 0)},
                {"player_incense_records", records}});
}

void burn(Call& call) {
    const int type = call.num("incense_type");
    // Must come before the lookup below, since type - 1 is used as an index.
    if (type < 1 || type > int(std::size(incenses))) return call.result(noSuchIncense);
    if (call.num("rulai_incense_type") != 0) return call.result(usedUp);
    const auto& incense = incenses[type - 1];
    // Payment is the last step that can fail, so nothing is noted or gained unless it went
    // through.
    if (!pay(call, incense.figure, incense.price, type == 1 ? tooLittleSkill : tooFewIngots)) return;
    call["rulai_incense_type"] = type;
    call["rulai_burnt_at"] = call.now();
    call.add("fame", incense.worth);
    call.add("rulai_incense", incense.worth);
    call.result(burnt);

    // What is over carries on: 9200 and 1000 make 10200, which leaves 200. Taking off one filling
    // is enough, because no incense is worth more than 1000.
    if (call.num("rulai_incense") < fullIncense) return;
    call.add("rulai_incense", -fullIncense);
    call["rulai_until"] = call.now() + manifestationSeconds;
    // Despite its name, the field carries the seconds left, not a point in time.
    call.push("st_rulai.incense_full_notify", {{"rulai_end_time", manifestationSeconds}});
}

void tellOwnIncense(Call& call) {
    call.reply({{"incense_type", call["rulai_incense_type"]}, {"rulai_level", level}});
}

const Answers answers = {{"rulai.get_rulai_info", tellState},
                         {"st_rulai.get_rulai_info", tellState},
                         {"st_rulai.player_rulai_incense", burn},
                         {"st_rulai.get_player_incense_type", tellOwnIncense}};
}  // namespace

int incenseBonus(Call& call) {
    const int type = call.num("rulai_incense_type");
    return type == 0 ? 0 : level << type;
}

int manifestationLeft(Call& call) {
    // Once the time is past, or was never set, the difference is negative and 0 is given.
    return std::max(call.num("rulai_until") - call.now(), 0);
}

}  // namespace server
