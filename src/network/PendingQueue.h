// Requests of one kind that wait for their replies, the oldest first, each with what it was about. Replies come in the
// order of the requests; after a new connection the old ones don't come any more.
#pragma once

#include "engine/platform/Clock.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"

#include <algorithm>
#include <deque>
#include <optional>
#include <utility>

namespace Zelvan {

template <class T>
class PendingQueue {
public:
    enum Carrier { game, realm };  // the connection that carries the module
    explicit PendingQueue(Carrier carrier = game) : carrier_(carrier) {}

    // Only what went out waits, and only once: queue.add(module->sendHarvest(id), plot).
    bool add(bool sent, T key) {
        if (!sent || has(key)) return false;
        waiting_.push_back(std::move(key));
        lastAdded_ = Clock::microseconds();
        return true;
    }
    // For requests that may be repeated, each with a reply of its own. What has waited too long is given up first: its
    // reply is lost, and it would take that of the next.
    bool addRepeatable(bool sent, T key) {
        if (!sent) return false;
        if (!busy()) waiting_.clear();
        waiting_.push_back(std::move(key));
        lastAdded_ = Clock::microseconds();
        return true;
    }

    std::optional<T> take() {
        if (current().empty()) return {};
        T key = std::move(waiting_.front());
        waiting_.pop_front();
        return key;
    }
    // For replies that name their object.
    bool take(const T& key) {
        const auto found = std::find(current().begin(), current().end(), key);
        if (found == waiting_.end()) return false;
        waiting_.erase(found);
        return true;
    }
    bool has(const T& key) { return std::find(current().begin(), current().end(), key) != waiting_.end(); }
    // While controls rest. They wake up when no reply comes.
    bool busy() {
        const long long waited = Clock::microseconds() - lastAdded_;
        return !current().empty() && waited >= 0 && waited < longestWait;
    }

private:
    static constexpr long long longestWait = 5'000'000;

    std::deque<T>& current() {
        const ZVGateway* gateway = ZVNetwork::_instance();
        if (carrier_ == realm) gateway = ZVStNetwork::_instance();
        const int connection = gateway->getConnectionNumber();
        if (std::exchange(connection_, connection) != connection) waiting_.clear();
        return waiting_;
    }

    const Carrier carrier_;
    int connection_ = 0;
    std::deque<T> waiting_;
    long long lastAdded_ = 0;
};

}  // namespace Zelvan
