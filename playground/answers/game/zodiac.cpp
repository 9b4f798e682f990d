// The zodiac: five barriers a heaven; the last of each guards a gold oil.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Battles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { won = 0, lost = 1, atTheTop = 2, levelTooLow = 3, bagFull = 4 };
constexpr int heavens = 12, barriers = 5, plainOil = 901;

const Remembers heaven("zodiac_heaven", 1, 6);
const Remembers barrier("zodiac_barrier", 1, 1);

int requiredLevel(Call& call) {
    return 50 + 5 * call.num("zodiac_heaven");
}

void tellProgress(Call& call) {
    call.reply({{"heaven", call["zodiac_heaven"]},
                {"next_barrier", call["zodiac_barrier"]},
                {"require_level", requiredLevel(call)}});
}

void challenge(Call& call) {
    const int next = call.num("zodiac_barrier");
    const bool isLast = next == barriers;
    if (isLast && call.num("zodiac_heaven") == heavens) return call.result(atTheTop);
    if (call.num("level") < requiredLevel(call)) return call.result(levelTooLow);
    Bag bag(call);
    if (!bag.hasRoomFor(plainOil)) return call.result(bagFull);

    const json report = fight(call, monstersFor(call, next, {{"YeLang", "戌狗"}, {"ZhaiZhu", "丑牛"}}));
    const int oil = isWon(report) && isLast ? plainOil : 0;
    if (isWon(report)) call["zodiac_barrier"] = next % barriers + 1;
    if (oil != 0) {
        call["zodiac_heaven"] = call.num("zodiac_heaven") + 1;
        bag.add(oil);
    }
    call.reply({{"result", isWon(report) ? won : lost}, {"gold_oil_id", oil}, {"war_result", json::array({report})}});
}

const Answers answers = {{"zodiac.zodiac_info", tellProgress}, {"zodiac.challenge", challenge}};
}  // namespace
