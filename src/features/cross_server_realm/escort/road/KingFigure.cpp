#include "features/cross_server_realm/escort/road/KingFigure.h"

#include "UI/Build.h"
#include "core/Clock.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/text/Label.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"

namespace Zelvan {

using namespace escort;

namespace {
constexpr int aboveEscorts = 10000;
constexpr float aboveLane = 20;
}  // namespace

KingFigure::KingFigure(const EscortFigure& prey) : preyPlayerId_(prey.getRecord().playerId) {
    setFrame(sheet, "金角.png");
    setSwallowsTouches(true);  // it stands in front of the escorts
    setTag(-prey.getTag());
    setScale(prey.getScale());
    ZVUIBase* badge =
        place(picture(sheet, "次数底.png"), bottomCenter, getContentSize().width / 2, getContentSize().height, this);
    count_ = place(label(""), center, badge->getWidth() / 2, badge->getHeight() / 2 + 1, badge);
    showCount(prey.getRecord().kings);
}

void KingFigure::showCount(int kings) {
    count_->setString(std::to_string(kings));
}

void KingFigure::approach(const EscortFigure& prey) {
    Node* road = prey.getParent();
    const float secondsLeft = float(kingsWaitSeconds - (serverNow() - prey.getRecord().startTime));
    const float lead = road->getContentSize().width / 2 * secondsLeft / kingsWaitSeconds;
    const float touching = (prey.getWidth() + getWidth()) / 2;
    place(this, bottomCenter, prey.getX() + lead, prey.getY() + aboveLane, road, aboveEscorts);
    run(MoveTo::create(secondsLeft, {prey.getX() + touching + secondsLeft * prey.speed(), getY()}));
}

}  // namespace Zelvan
