/*
 * Keeps one stage that the static calls share and drives it frame by frame. Handlers run first in
 * a frame, and a scene they ask for is merely noted. After them changeScene ends a fade that is
 * over or overtaken by a request, then begins the noted scene. A plain scene replaces the old one
 * at once; a fade stands as the running scene until endFade puts its target in place. Drawing
 * follows, and last the pool is emptied.
 */
#include "engine/nodes/Director.h"

#include "engine/actions/ActionRunner.h"
#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/input/Input.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/FadeTransition.h"
#include "engine/nodes/Scheduler.h"
#include "engine/objects/AutoreleasePool.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <cassert>
#include <cmath>

namespace engine {

namespace {
constexpr double normalStep = 1 / 30.0;
constexpr double longestGap = 0.25;  // a longer one is no step: the game stood still, and goes on where it was

struct Stage {
    View* view = nullptr;
    double interval = normalStep;
    // inFrame covers the whole frame and bars a nested one; handling ends before the scene change,
    // and from then on a detached node is released at once.
    bool stopped = false, inFrame = false, handling = false;
    long long lastFrame = 0;
    int draws = 0, drawsOfLastFrame = 0;
    long frameNumber = 0;

    Ref<Scene> running, requested;
    Ref<FadeTransition> fade;  // the running scene as long as it lasts
    Ref<Node> notificationNode;
};

Stage& stage() {
    static Stage all;
    return all;
}

// Never destroyed: whoever a forgotten scene reports to may be gone.
template <class T>
void forget(Ref<T>& object) {
    // The extra reference outweighs the one given up by the assignment, so the count cannot reach
    // zero here.
    if (object) object->retain();
    object = nullptr;
}

double timeGone() {
    const long long now = Clock::microseconds();
    const double gone = double(now - stage().lastFrame) / 1e6;
    // A gap of 0.1 s counts as it is; one of 0.4 s, or a clock set back, counts as 1/30 s.
    return gone < 0 || gone > longestGap ? normalStep : gone;
}

void draw() {
    Stage& all = stage();
    all.draws = 0;
    Draw::clear();
    Draw::setTransform({});
    if (const Ref<Scene> scene = all.running) scene->visit();
    if (const Ref<Node> node = all.notificationNode) node->visit();
    View::swapBuffers();
    all.drawsOfLastFrame = all.draws;
}
}  // namespace

void Director::attach(View* view) {
    Stage& all = stage();
    forget(all.running);
    forget(all.requested);
    forget(all.fade);
    forget(all.notificationNode);
    ActionRunner::forgetAll();
    Scheduler::forgetNodes();
    TouchDispatcher::forgetNodes();
    Input::forgetAll();
    AutoreleasePool::main().forget();
    all.view = view;
    // A frame that never came to its end would leave inFrame set, and runFrame would then refuse
    // each later one.
    all.stopped = all.inFrame = all.handling = false;
}

View* Director::getView() {
    return stage().view;
}

Size Director::getWindowSize() {
    const View* view = stage().view;
    return view ? Size(view->getWidth(), view->getHeight()) : Size();
}

Point Director::toGL(const Point& inView) {
    // In a window 480 high, y 100 from the top becomes 380 from the bottom.
    return {inView.x, getWindowSize().height - inView.y};
}

void Director::setFrameInterval(double seconds) {
    stage().interval = seconds;
}

double Director::getFrameInterval() {
    return stage().interval;
}

void Director::startAnimation() {
    stage().stopped = false;
}

void Director::stopAnimation() {
    stage().stopped = true;
    TouchDispatcher::cancelAll();
}

// Scenes

void Director::run(Scene* scene) {
    replace(scene);
}

void Director::replace(Scene* scene) {
    assert(MainThread::isCurrent());
    Stage& all = stage();
    if (!scene || scene == all.requested.get()) return;
    // Whoever still holds a fade that never ran shall not keep its scene.
    if (auto* fade = dynamic_cast<FadeTransition*>(all.requested.get())) fade->next_ = nullptr;
    all.requested = scene;
}

Scene* Director::getRunningScene() {
    return stage().running.get();
}

// Nobody gets a scene that is about to die: while a fade runs there is none.
Scene* Director::findScene(int kind) {
    Stage& all = stage();
    return all.running && !all.fade && hooks::sceneHasKind(all.running.get(), kind) ? all.running.get() : nullptr;
}

void Director::endScene(Ref<Scene>& scene) {
    if (!scene) return;
    scene->leave();
    scene->cleanup();
    scene = nullptr;
}

void Director::beginScene(const Ref<Scene>& scene) {
    Stage& all = stage();
    if (auto* fade = dynamic_cast<FadeTransition*>(scene.get())) {
        // The target is gone once the fade has run or was replaced as a request; such a fade
        // changes nothing and the present scene stays.
        if (!fade->next_) return;
        TouchDispatcher::cancelAll();
        // The old scene is not left yet: it stays entered, its timers awake, until endFade. The
        // new one enters now but finishes entering only then.
        fade->previous_ = std::move(all.running);
        fade->gone_ = 0;
        all.running = all.fade = fade;
        fade->next_->enter();
        return;
    }
    endScene(all.running);
    // Set before entering, so that onEnter already finds the new scene as the running one.
    all.running = scene;
    scene->enter();
    scene->finishEntering();
}

// The old scene must be dead before the new one opens panels and sends its first requests.
void Director::endFade() {
    Stage& all = stage();
    // Keeps the fade alive while its two scenes are taken out of it and the stage lets go of it.
    const Ref<FadeTransition> fade = all.fade;
    endScene(fade->previous_);
    all.running = std::move(fade->next_);
    all.fade = nullptr;
    all.running->enter();  // for one that faded to itself
    all.running->finishEntering();
}

void Director::changeScene(float dt) {
    Stage& all = stage();
    // Read before endFade, whose handlers may ask for a scene: with nothing noted before, that
    // request waits for the next frame.
    const bool isRequested = bool(all.requested);
    if (all.fade) {
        all.fade->gone_ += dt;
        if (isRequested || all.fade->isOver()) endFade();
    }
    // The slot is emptied first, so a request made while the scene enters is kept for the next
    // frame.
    if (isRequested) beginScene(std::exchange(all.requested, nullptr));
}

void Director::setNotificationNode(Node* node) {
    stage().notificationNode = node;
}

Node* Director::getNotificationNode() {
    return stage().notificationNode.get();
}

// Drawing

void Director::setGLDefaults() {
    if (!stage().view || !stage().view->canDraw()) return;
    GL::forgetState();
    Draw::reload();
}

void Director::countDraw(int calls) {
    stage().draws += calls;
}

int Director::drawCalls() {
    return stage().drawsOfLastFrame;
}

// Frames

long Director::frameNumber() {
    return stage().frameNumber;
}

bool Director::isHandling() {
    return stage().handling;
}

void Director::runFrame(float dt) {
    assert(MainThread::isCurrent());
    Stage& all = stage();
    // Noted even when no frame follows, so the time spent stopped does not count as a step
    // afterwards.
    all.lastFrame = Clock::microseconds();
    if (all.stopped || all.inFrame) return;
    all.inFrame = all.handling = true;
    ++all.frameNumber;
    Scheduler::beginFrame();
    ActionRunner::beginFrame();
    Input::deliver();
    Scheduler::tick(dt);
    ActionRunner::step(dt);
    all.handling = false;
    changeScene(dt);
    draw();
    // What handlers autoreleased lives through the scene change and drawing and is let go only
    // here.
    AutoreleasePool::main().clear();
    MainThread::destroyHandedOver();
    all.inFrame = false;
}

void Director::mainLoop() {
    runFrame(float(timeGone()));
}

void Director::frame(float dt) {
    Clock::step(dt);
    runFrame(dt);
}

void Director::frames(float seconds) {
    constexpr double rate = 30, almost = 1e-3;
    // Float 0.1 times 30 lies a hair above 3 and would round up to 4; less the margin it gives 3.
    // For 0.11 s, 3.3 still gives 4.
    for (int left = int(std::ceil(seconds * rate - almost)); left > 0; --left) frame(1 / 30.0f);
}

}  // namespace engine
