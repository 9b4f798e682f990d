// What the requests of one kind were about, for replies that don't say. The same thing may be asked several times.
#pragma once

#include "network/PendingQueue.h"

#include <optional>
#include <utility>

namespace Zelvan {

template <class T>
class Awaited {
public:
    // Replies that are long overdue are given up, so that a lost one doesn't shift all that follow.
    void add(bool sent, T subject) {
        if (!sent) return;
        while (!queue_.busy() && queue_.take()) {
        }
        queue_.add(sent, {++asked_, std::move(subject)});
    }
    std::optional<T> take() {
        const auto oldest = queue_.take();
        return oldest ? std::optional<T>(oldest->second) : std::nullopt;
    }

private:
    PendingQueue<std::pair<int, T>> queue_;
    int asked_ = 0;
};

}  // namespace Zelvan
