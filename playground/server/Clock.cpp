#include "playground/server/Clock.h"

#include <algorithm>
#include <chrono>

namespace server {

double Clock::now() const {
    return stepped_.value_or(
        std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count());
}

// Everything on the way happens at its own time.
void Clock::step(double seconds) {
    stepped_ = now();
    const double end = *stepped_ + seconds;
    while (!pending_.empty() && pending_.begin()->first <= end) {
        stepped_ = std::max(*stepped_, pending_.begin()->first);
        doWhatIsDue();
    }
    stepped_ = end;
}

void Clock::after(double seconds, std::function<void()> act, const std::string& label) {
    cancel(label);
    pending_.emplace(now() + seconds, Pending{label, std::move(act)});
}

void Clock::cancel(const std::string& label) {
    if (!label.empty()) std::erase_if(pending_, [&](const auto& one) { return one.second.label == label; });
}

void Clock::doWhatIsDue() {
    while (!pending_.empty() && pending_.begin()->first <= now()) pending_.extract(pending_.begin()).mapped().act();
}

}  // namespace server
