// Ten thousand timers and actions in a frame, against as many plain functions that do the same work.
#include "benchmarks/Bench.h"

#include "engine/engine.h"

using namespace engine;

namespace {
// Measures the scheduler and the actions: 5,000 nodes, each with a timer and a move, against
// 10,000 stored functions that do the same sums on nodes outside the scene. The first frame runs
// before the measuring, so that the start of the moves isn't counted.
constexpr int pairs = 5000;
// In seconds. The 301 frames last about 10, so no move ends while it is measured.
constexpr float dt = 1 / 30.0f, hours = 100000;
const Point goal(1000, 500);

struct Walker : Node {
    float age = 0;
    double walked = 0;
    void grow(float seconds) { age += seconds; }
    // Does by hand what the move does: the share of the time gone by sets the place on the way to
    // the goal.
    void walk(float seconds) {
        walked += seconds;
        setPosition(goal * float(walked / hours));
    }
};

std::vector<Ref<Walker>> walkers() {
    std::vector<Ref<Walker>> all;
    for (int i = 0; i < pairs; ++i) all.push_back(make<Walker>());
    return all;
}
}  // namespace

int main() {
    View::open(View::none);
    auto* scene = Scene::create();
    scene->setVisible(false);  // hidden nodes go on living, and nothing is drawn
    const auto ours = walkers(), theirs = walkers();
    for (const Ref<Walker>& walker : ours) {
        scene->addChild(walker.get());
        walker->schedule(&Walker::grow);
        walker->run(MoveTo::create(hours, goal));
    }
    Director::run(scene);
    Director::frame(dt);

    std::vector<std::function<void(float)>> functions;
    for (const Ref<Walker>& each : theirs) {
        Walker* walker = each.get();
        // Holds a reference during the call, so that this cost is on the plain side too.
        functions.emplace_back([walker](float seconds) { Ref<Walker>(walker)->grow(seconds); });
        functions.emplace_back([walker](float seconds) { Ref<Walker>(walker)->walk(seconds); });
    }
    bench::compare(
        "ticking", 1.8, [] { Director::frame(dt); },
        [&] {
            for (const auto& function : functions) function(dt);
        },
        300);
}
