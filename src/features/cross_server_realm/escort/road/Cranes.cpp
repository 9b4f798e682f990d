#include "features/cross_server_realm/escort/road/Cranes.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/platform/Random.h"
#include "scene/Effects.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int flock = 3, oneFlightIn = 7;
constexpr float wingBeatSeconds = 1.5f, pictureScale = 2, restBeyondEdge = 100, landingBeyondEdge = 40;
// Far ones pass behind Rulai, but still before the road, whose picture covers the whole sky.
constexpr int largestFarTenths = 12, nearOrder = -1, farOrder = -2;

int draw(int from, int count) {
    return from + int(Random::next() % count);
}
}  // namespace

void Cranes::settleIn(Node* sky) {
    sky_ = sky;
    for (int i = 0; i < flock; ++i) {
        Node* holder = place(ZVUIBase::object(), center, sky->getContentSize().width + restBeyondEdge, 0, sky);
        ZVUIBase* crane = place(ZVUIBase::object(), center, 0, 0, holder);
        crane->setScale(pictureScale);
        playLoop(crane, "特效_仙鹤.plist", wingBeatSeconds);
        holders_.push_back(holder);
    }
}

void Cranes::mayFly() {
    if (draw(0, oneFlightIn) != 0) return;
    const auto idle = std::ranges::find_if(holders_, [](Node* holder) { return holder->actionCount() == 0; });
    if (idle == holders_.end()) return;

    const Size sky = sky_->getContentSize();
    const float y = sky.height - float(2 * draw(50, 30));
    const int seconds = draw(30, 3), sizeInTenths = draw(3, 11);
    Node* holder = *idle;
    holder->setPosition(0, y);
    holder->setScale(float(sizeInTenths) / 10);
    sky_->reorderChild(holder, sizeInTenths > largestFarTenths ? nearOrder : farOrder);
    holder->run(MoveTo::create(float(seconds), {sky.width + landingBeyondEdge, y}));
}

}  // namespace Zelvan
