/*
 * Keeps a list of entries behind one mutex while switched on; when off, add returns after reading
 * the atomic flag and takes no lock. Stopping leaves the entries readable until the next start or
 * take.
 */
#include "engine/platform/Journal.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <utility>

namespace engine {

namespace {
std::atomic<bool> keeps{false};
std::mutex mutex;
std::vector<Journal::Entry> kept;
}  // namespace

void Journal::start() {
    std::lock_guard lock(mutex);
    kept.clear();
    keeps = true;
}

void Journal::stop() {
    keeps = false;
}

void Journal::add(const char* kind, const std::string& text) {
    if (!keeps) return;
    std::lock_guard lock(mutex);
    kept.push_back({kind, text});
}

std::vector<Journal::Entry> Journal::entries() {
    std::lock_guard lock(mutex);
    return kept;
}

std::vector<Journal::Entry> Journal::take() {
    std::lock_guard lock(mutex);
    // Handing out and emptying happen under one lock, so an entry is in this result or in a later
    // one, not in both.
    return std::exchange(kept, {});
}

bool Journal::has(const std::string& part) {
    std::lock_guard lock(mutex);
    return std::any_of(kept.begin(), kept.end(),
                       [&](const Entry& entry) { return entry.text.find(part) != std::string::npos; });
}

}  // namespace engine
