#include "core/RealTime.h"

#include "core/Callbacks.h"
#include "engine/nodes/Node.h"
#include "engine/platform/Clock.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr double microseconds = 1e6, longestNap = 1;

void ringAt(Node* node, long long due, std::function<void()> fn, int key) {
    const double left = double(due - Clock::microseconds()) / microseconds;
    const auto wake = [=, fn = std::move(fn)]() mutable {
        if (Clock::microseconds() >= due) return fn();
        ringAt(node, due, std::move(fn), key);
    };
    after(node, float(std::clamp(left, 0.0, longestNap)), wake, key);
}
}  // namespace

void afterRealTime(Node* node, double seconds, std::function<void()> fn, int key) {
    ringAt(node, Clock::microseconds() + static_cast<long long>(seconds * microseconds), std::move(fn), key);
}

}  // namespace Zelvan
