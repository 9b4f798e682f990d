#include "login/creation/CranesAndClouds.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/Random.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "scene/figures/ZVRoleHelper.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int cranesInFlight = 3;
constexpr float wingBeatSeconds = 1.5f, fadeSeconds = 0.4f, secondsBetweenFlights = 1;
constexpr float craneSecondsPerUnit = 0.1f, cloudSecondsPerUnit = 0.03f;

float chance() {
    return float(random01());
}

float craneScale() {
    const float difference = 0.6f * chance();
    return 2 * std::min(1.2f, chance() > 0.5f ? 1 - difference : 1 + difference);
}

CallAction* block_cleanup(Node* node) {
    return callClosure([node] { node->removeFromParent(); });
}
}  // namespace

CranesAndClouds::CranesAndClouds(const Size& size)
    : wingBeat_(ZVRoleHelper::_instance()->createAnimationWithPlist("特效_仙鹤.plist", 0, true)) {
    CranesAndClouds::config();
    setContentSize(size);
    spawn_bird();
    spawn_cloud(true);
}

CranesAndClouds::~CranesAndClouds() = default;

void CranesAndClouds::config() {
    setConstants({{"bird_y", 85}, {"bird_y_var", 150}, {"bird_x_var", 220}, {"cloud_y", 21}});
}

void CranesAndClouds::spawn_bird(float) {
    if (!wingBeat_) return;
    float longest = 0;
    for (int i = 0; i < cranesInFlight; ++i) longest = std::max(longest, addCrane());
    schedule(&CranesAndClouds::spawn_bird, longest + secondsBetweenFlights);
}

float CranesAndClouds::addCrane() {
    const Size sky = getContentSize();
    const float x = -getFloatConfig("bird_x_var") * chance();
    const float y = sky.height - getFloatConfig("bird_y") - getFloatConfig("bird_y_var") * chance();
    auto* crane = place(ZVUIBase::object(), center, x, y, this);
    crane->setScale(craneScale());

    const float seconds = (sky.width - x) * craneSecondsPerUnit * std::max(chance(), 0.6f);
    crane->run(RepeatForever::create(Animate::create(wingBeat_.get(), wingBeatSeconds)));
    crane->run(Sequence::create(
        {MoveTo::create(seconds, {sky.width, y}), FadeOut::create(fadeSeconds), block_cleanup(crane)}));
    return seconds;
}

// The next one follows as soon as this one has come in whole.
void CranesAndClouds::spawn_cloud(bool isFirst) {
    ZVUIBase* cloud = picture("ui_player_selection", "创建角色_云.png");
    if (cloud->getWidth() <= 0) return;
    const float x = isFirst ? 0 : -cloud->getWidth(), y = getFloatConfig("cloud_y");
    place(cloud, bottomLeft, x, y, this);
    after(cloud, -x * cloudSecondsPerUnit, [this] { spawn_cloud(false); });

    const float way = getContentSize().width - x;
    cloud->run(Sequence::create({MoveBy::create(way * cloudSecondsPerUnit, {way, y}), block_cleanup(cloud)}));
}

}  // namespace Zelvan
