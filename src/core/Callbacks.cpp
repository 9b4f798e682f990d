#include "core/Callbacks.h"

#include "core/ZVWorld.h"
#include "core/threads/ZVHandlerObjectMgr.h"
#include "core/threads/ZVTaskThread.h"
#include "engine/actions/CallAction.h"
#include "engine/nodes/Node.h"
#include "engine/nodes/Scheduler.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <vector>

namespace Zelvan {

namespace {
class Closure : public ZVHandlerObject {
public:
    Closure(Ref<Object> owner, std::function<void()> fn) : owner_(std::move(owner)), fn_(std::move(fn)) {}
    void DoHandler() override { fn_(); }

private:
    Ref<Object> owner_;  // outlives the closure, which may end with the owner's last child
    std::function<void()> fn_;
};

class WorkerClosure : public ZVHandlerObject {
public:
    WorkerClosure(Object* owner, std::function<std::function<void()>()> task) : owner_(owner), task_(std::move(task)) {}
    // The owner goes along, so that its last reference never falls on the worker.
    void DoHandler() override {
        ZVHandlerObjectMgr::Instance()->PerformOnMainThread(new Closure(std::move(owner_), task_()));
    }

private:
    Ref<Object> owner_;
    std::function<std::function<void()>()> task_;
};

class ClosureCall : public CallAction {
public:
    explicit ClosureCall(std::function<void()> fn) : fn_(std::move(fn)) {}
    void execute() override {
        const Ref<Object> held = this;  // the closure may drop its own call
        if (fn_) fn_();
    }

private:
    std::function<void()> fn_;
};

// A timer of `after`. It holds itself until it has rung or its node is gone.
class Alarm : public Object {
public:
    static void set(Node* node, float seconds, std::function<void()> fn, int key) {
        if (key != 0) cancel(node, key);
        endOrphans();
        auto* alarm = new Alarm(node, std::move(fn), key);
        waiting().push_back(alarm);
        Scheduler::scheduleOnce(&Alarm::ring, alarm, seconds);
    }

private:
    Alarm(Node* node, std::function<void()> fn, int key) : node_(node), fn_(std::move(fn)), key_(key) {}

    static std::vector<Alarm*>& waiting() {
        static std::vector<Alarm*> alarms;
        return alarms;
    }

    static void cancel(const Node* node, int key) {
        for (Alarm* alarm : waiting())
            if (alarm->key_ == key && alarm->node_.address() == node) return alarm->end();
    }

    // Or each town that was left would leave its long timers behind.
    static void endOrphans() {
        for (Alarm* alarm : std::vector(waiting()))
            if (!alarm->node_.lock()) alarm->end();
    }

    void ring(float) {
        const Ref<Node> node = node_.lock();
        if (node && !node->isRunning()) return Scheduler::scheduleOnce(&Alarm::ring, this, 0);
        const std::function<void()> fn = std::move(fn_);
        end();
        if (node) fn();
    }

    void end() {
        Scheduler::unscheduleAll(this);
        std::erase(waiting(), this);
        autorelease();
    }

    Weak<Node> node_;
    std::function<void()> fn_;
    int key_;
};
}  // namespace

std::function<void()> ifAlive(Object* owner, std::function<void()> fn) {
    return [owner = Weak<Object>(owner), fn = std::move(fn)] {
        if (const Ref<Object> held = owner.lock()) fn();
    };
}

CallAction* callClosure(std::function<void()> fn) {
    return autoreleased(new ClosureCall(std::move(fn)));
}

void after(Node* node, float seconds, std::function<void()> fn, int key) {
    if (node) Alarm::set(node, seconds, std::move(fn), key);
}

void afterRealTime(Node* node, double seconds, std::function<void()> fn, int key) {
    constexpr double second = 1e6;  // in microseconds
    const double due = double(Clock::microseconds()) + seconds * second;
    const auto look = [=] {
        const double left = (due - double(Clock::microseconds())) / second;
        if (left <= 0) return fn();
        afterRealTime(node, left, fn, key);
    };
    after(node, float(std::clamp(seconds, 0.0, 1.0)), look, key);  // the scheduler rests in the background
}

void runOnMain(Object* owner, std::function<void()> fn) {
    ZVHandlerObjectMgr::Instance()->PerformOnMainThread(new Closure(owner, std::move(fn)));
}

void detail::runOnWorker(Object* owner, std::function<std::function<void()>()> task) {
    world()->getRoleSpriteWorker()->addTask(new WorkerClosure(owner, std::move(task)));
}

void runErrand(std::function<void()> fn) {
    world()->getErrandRunner()->addTask(new Closure(nullptr, std::move(fn)));
}

}  // namespace Zelvan
