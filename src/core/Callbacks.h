// Closures across time and threads. Main thread, unless said otherwise.
#pragma once

#include "core/Names.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace engine {
class CallAction;
class Node;
class Object;
}  // namespace engine

namespace Zelvan {

// Does nothing once the owner is gone: for what the owner keeps in its own children.
std::function<void()> ifAlive(Object* owner, std::function<void()> fn);

// A closure as a step of a sequence or as a stored call. It holds nothing by itself: in a node's own actions and
// children it may name the node, elsewhere it goes through ifAlive.
CallAction* callClosure(std::function<void()> fn);

// Calls once. Gone with its node; waits while the node is out of the scene. A key other than 0 names the timer: the
// same key again starts it anew.
void after(Node* node, float seconds, std::function<void()> fn, int key = 0);
// The same by the clock, for what happens at its hour: a feast ends, a battle begins. All other timers rest while the
// phone is put away.
void afterRealTime(Node* node, double seconds, std::function<void()> fn, int key = 0);

// From any thread: runs on the main thread, in order, one call a frame. The owner is held until then, so scenes and
// panels first ask whether they are still running.
void runOnMain(Object* owner, std::function<void()> fn);

namespace detail {
// The task answers what is left to do on the main thread.
void runOnWorker(Object* owner, std::function<std::function<void()>()> task);
}  // namespace detail

// `work` runs on the world's worker, with nothing but the values captured here: no node, no world key, no controller.
// `then` takes its result on the main thread, where the owner is released too.
//     runOnWorker(this, [file] { return sizeOf(file); }, [this](int size) { if (isRunning()) show(size); });
template <class R = void, class Work, class Then>
void runOnWorker(Object* owner, Work work, Then then) {
    using Found = std::invoke_result_t<Work&>;
    using Result = std::conditional_t<std::is_void_v<R>, Found, R>;
    detail::runOnWorker(owner, [work = std::move(work), then = std::move(then)]() mutable -> std::function<void()> {
        if constexpr (std::is_void_v<Result>) {
            work();
            return std::move(then);
        } else {
            auto result = std::make_shared<Result>(work());
            return [then = std::move(then), result]() mutable { then(std::move(*result)); };
        }
    });
}

// Runs on a thread of its own, one after the other: what may take long and nobody waits for. Scenes and battles wait
// for the worker.
void runErrand(std::function<void()> fn);

}  // namespace Zelvan
