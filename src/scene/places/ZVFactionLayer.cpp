#include "scene/places/ZVFactionLayer.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/actions/Animate.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "protocol/Module_Faction.h"
#include "scene/Effects.h"
#include "scene/hud/HudButton.h"

namespace Zelvan {

namespace {
enum Touched { godTouched = 1, feastTouched = 2 };
enum JoinResult { joined = 30, newMember = 38, feastOver = 65, feastEaten = 66, joinedBefore = 67 };
constexpr int feastTimer = 1;
constexpr float bobSeconds = 0.8f, bobHeight = 10;
}  // namespace

ZVFactionLayer* ZVFactionLayer::object() {
    return autoreleased(new ZVFactionLayer);
}

void ZVFactionLayer::config() {
    ZVUIBase::config();
    setConstants(
        {{"god_w", 640}, {"god_h", 258}, {"god_x", 1044}, {"eat_x", 1044}, {"bubble_x", 1088}, {"bubble_y_off", 58}});
}

// The map grows with the window, and the places on it do too.
void ZVFactionLayer::build_ui() {
    config();
    const float top = getContentSize().height / uiScale();
    addButton(godTouched, topCenter, getFloatConfig("god_x"), top)
        ->setContentSize({getFloatConfig("god_w"), getFloatConfig("god_h")});

    feast_ = addButton(feastTouched, center, getFloatConfig("eat_x"), top / 2 - 5);
    feast_->setFrame("ui_faction", "集会所_仙宴图标.png");
    feast_->run(RepeatForever::create(
        Sequence::create({MoveBy::create(bobSeconds, {0, bobHeight}), MoveBy::create(bobSeconds, {0, -bobHeight})})));

    bubble_ = place(ZVUIBase::object(), centerLeft, getFloatConfig("bubble_x"),
                    top / 2 + getFloatConfig("bubble_y_off"), this);
    if (Animate* frames = beckoningBubble()) bubble_->run(RepeatForever::create(frames));
    showFeast(false);
    scalePanel(this);

    if (worldBool(key::faction_open_god)) show_god();
    world()->del(key::faction_open_god);
}

ZVButton* ZVFactionLayer::addButton(int tag, const Point& anchor, float x, float y) {
    return place(hudButton(ZVButton::object(), this, tag), anchor, x, y, this);
}

void ZVFactionLayer::showFeast(bool shown) {
    feast_->setVisible(shown);
    bubble_->setVisible(shown);
}

void ZVFactionLayer::ZVOnTouch(Object*, int tag) {
    if (tag == godTouched) event_god();
    if (tag == feastTouched) event_eat();
}

void ZVFactionLayer::event_god() {
    if (!openController() || !openController()->getCurrentControl()) pushPanel(panel::factionGod);
}

void ZVFactionLayer::event_eat() {
    Module_Faction::_instance()->sendJoin_eat();
}

void ZVFactionLayer::show_god() {
    world()->del(key::faction_open_god);
    pushPanel(panel::factionGod);
}

void ZVFactionLayer::show_eat() {
    Module_Faction::_instance()->sendCall_eat_detailed_info();
}

void ZVFactionLayer::handle_call_eat_detailed_info(Dictionary* reply) {
    const int secondsLeft = numOf(reply, "rem_time");
    showFeast(secondsLeft > 0 && numOf(reply, "player_id") != 0);
    const auto end = [this] {
        if (feast_->isVisible()) showHint("仙宴已结束");
        showFeast(false);
    };
    if (secondsLeft > 0) afterRealTime(this, secondsLeft, end, feastTimer);
}

void ZVFactionLayer::handle_join_eat(Dictionary* reply) {
    const int result = showResult(reply, {{joined, "恭喜您获得20点体力、50声望", successIcon},
                                          {newMember, "新加入帮派的成员，需要等到隔天才能参加仙宴"},
                                          {feastOver, "仙宴已结束"},
                                          {feastEaten, "仙宴已没有"},
                                          {joinedBefore, "已经参加过仙宴"}});
    if (result == feastOver || result == feastEaten) showFeast(false);
}

}  // namespace Zelvan
