#include "features/bosses/arena/ArenaAwardLine.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "core/Clock.h"
#include "features/bosses/arena/ArenaRules.h"
#include "features/bosses/arena/ArenaScale.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
enum Run { awardRun, timeRun };
constexpr float textSize = 21, lineWidth = 500, unbroken = 5000;
}  // namespace

ArenaAwardLine::ArenaAwardLine() {
    const ArenaScale scale;
    addText("", yellow, textSize * scale.fitting);
    addText("", yellow, textSize * scale.fitting);
    setLayoutWidth(unbroken);
}

// Up to the close button, however much there is to win.
void ArenaAwardLine::redraw() {
    generate();
    fitColumn(this, lineWidth * ArenaScale().x);
}

void ArenaAwardLine::show(int ranking, const Award& award) {
    ranking_ = ranking;
    award_ = award;
    secondsLeft_ = std::max(award.time - serverNow(), 0LL);
    const bool isPending = award.time != 0;
    const std::string day = arenaAwardDay(secondsLeft_);
    setText(arenaAwardText(ranking, award.coins, award.fame, isPending), awardRun);
    setText(day, timeRun);
    redraw();

    unschedule(&ArenaAwardLine::updateAwardTimeTick);
    if (isPending && day.empty()) schedule(&ArenaAwardLine::updateAwardTimeTick, 1);
}

// Timers rest in the background, the award's time doesn't.
void ArenaAwardLine::updateAwardTimeTick(float) {
    secondsLeft_ = std::min(secondsLeft_, award_.time - serverNow() + 1);
    if (secondsLeft_ < 1) return show(ranking_, {award_.coins, award_.fame, 0});
    setText(ZVCommonFunctions::formatTimeToHourMinuteSeconds(secondsLeft_--), timeRun);
    redraw();
}

}  // namespace Zelvan
