/*
 * Keeps acts by their due time and runs them in that order, on the machine's time until a step
 * freezes it, and then on the frozen time until catchUp lets it go.
 */
#include "playground/server/Clock.h"

#include <chrono>

namespace server {

double Clock::now() const {
    return stepped_.value_or(
        std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count());
}

void Clock::step(double seconds) {
    const double end = now() + seconds;
    passTo(end);
    stepped_ = end;
}

void Clock::catchUp() {
    passTo(now());
    stepped_.reset();
}

void Clock::after(double seconds, std::function<void()> act, const std::string& label) {
    cancel(label);
    pending_.emplace(now() + seconds, Pending{label, std::move(act)});
}

void Clock::cancel(const std::string& label) {
    if (!label.empty()) std::erase_if(pending_, [&](const auto& one) { return one.second.label == label; });
}

// Everything on the way happens at its own time.
void Clock::passTo(double end) {
    for (; !pending_.empty() && pending_.begin()->first <= end; doWhatIsDue()) stepped_ = pending_.begin()->first;
}

// Each entry is taken out before its act runs, so an act may plan or cancel others, and one
// planned without delay still runs in this loop.
void Clock::doWhatIsDue() {
    while (!pending_.empty() && pending_.begin()->first <= now()) pending_.extract(pending_.begin()).mapped().act();
}

}  // namespace server
