#include "playground/play/Trials.h"

#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scene.h"
#include "network/ZVNetwork.h"

#include <algorithm>
#include <cstdio>

extern "C" __attribute__((weak, visibility("default"))) std::size_t __sanitizer_get_current_allocated_bytes();

using namespace Zelvan;

namespace play {

namespace {
constexpr double twoHeartbeats = 130;  // seconds, by which a lost connection is noticed
constexpr double mostGrowth = 1.05;

// A newcomer's play begins before there is a session, and a restart would be another process.
Trials::Lines withinOneSession(Trials::Lines play) {
    const auto end = std::ranges::find_if(
        play, [](const Line& line) { return line.act == "new" || line.act == "start" || line.act == "restart"; });
    return {play.begin(), end};
}
}  // namespace

Trials::Trials(Phone& phone, Actor& actor, Findings& findings) : phone_(phone), actor_(actor), findings_(findings) {}

// The question is put before every action and at the end. False: it has stopped on the way.
bool Trials::follow(Lines play, const std::function<bool()>& stopsHere) {
    for (const Line& line : withinOneSession(play)) {
        if (Actor::isAction(line)) {
            actor_.arrive();
            if (stopsHere()) return false;
        }
        line_ = &line;
        if (line.act != "shot" && !(line.act == "size" && phone_.isStarted())) actor_.perform(line);
    }
    actor_.arrive();
    return !stopsHere();
}

bool Trials::showsSomethingNew() {
    const std::size_t before = known_.size();
    known_.insert(classOf(Director::getRunningScene()));
    for (const int type : Screen().panels()) known_.insert(panelName(type));
    if (openController()) known_.insert(classOf(openController()->getCurrentControl()));
    return known_.size() > before;
}

void Trials::beginAnew(bool hurries) {
    phone_.servers().cut();
    if (hurries) ZVNetwork::_instance()->reConnect();
    const auto hasNoticed = [] { return !worldValue(key::main_player_id); };
    if (!phone_.waitUntil(hasNoticed, twoHeartbeats)) throw Failure("the cut after this line was never noticed");
    actor_.beginAnew();
}

void Trials::cutEverywhere(Lines play) {
    while (!follow(play, [this] { return showsSomethingNew(); })) {
        findings_.note("interrupted", line_ ? line_->origin : "the town");
        findings_.noteStep("# cut after " + (line_ ? line_->origin : "the arrival"));
        beginAnew(false);
    }
}

void Trials::pauseEverywhere(Lines play) {
    follow(play, [this] {
        if (!showsSomethingNew()) return false;
        findings_.note("interrupted", line_ ? line_->origin : "the town");
        findings_.noteStep("# pause after " + (line_ ? line_->origin : "the arrival"));
        phone_.leaveFor(2);
        phone_.wait(1);
        return false;
    });
}

// What one play leaves on the phone may lead another astray; that is told, and the round goes on.
Trials::Remains Trials::goRound(const std::vector<std::vector<Line>>& plays) {
    for (const std::vector<Line>& play : plays) {
        try {
            follow(play, [] { return false; });
        } catch (const Failure& failure) {
            std::printf("left at %s: %s\n", line_->origin.c_str(), line_->text().c_str());
            phone_.touch(Input::cancelled, {});
        }
        beginAnew(true);
    }
    actor_.arrive();
    phone_.runLowOnMemory();
    phone_.wait(twoHeartbeats);  // for hints and banners to go
    Remains remains{Object::living(), double(__sanitizer_get_current_allocated_bytes())};
    beginAnew(true);
    return remains;
}

void Trials::goRounds(const std::vector<std::vector<Line>>& plays) {
    if (!__sanitizer_get_current_allocated_bytes) throw Failure("only a build with the sanitizers can count");
    goRound(plays);
    Remains second = goRound(plays);
    const Remains third = goRound(plays);
    int before = 0, after = 0;
    for (const auto& [name, count] : second.objects) before += count;
    for (const auto& [name, count] : third.objects) {
        after += count;
        if (count > second.objects[name]) std::printf("%s: %d, then %d\n", name.c_str(), second.objects[name], count);
    }
    std::printf("rounds: objects %d, then %d; memory %.1f MB, then %.1f MB\n", before, after, second.bytes / 1e6,
                third.bytes / 1e6);
    line_ = nullptr;
    if (after > before || third.bytes > second.bytes * mostGrowth) throw Failure("the game grows from round to round");
}

}  // namespace play
