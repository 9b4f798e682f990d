/*
 * Keeps callbacks under a key, each tied to a node by a weak reference, and calls them with the
 * figure as a whole number.
 */
#include "core/Watch.h"

#include "core/Values.h"
#include "engine/nodes/Node.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

namespace Zelvan {

namespace {
struct Watcher {
    std::string key;
    Weak<Node> node;
    std::function<void(long long)> tell;
};
std::vector<Watcher> watchers;
}  // namespace

void watch(const char* key, Node* node, std::function<void(long long)> tell) {
    // Entries whose node has gone leave the list only here; until then tellWatchers() passes over
    // them.
    std::erase_if(watchers, [](const Watcher& one) { return !one.node.lock(); });
    watchers.push_back({key, node, tell});
    if (Object* figure = worldValue(key)) tell(numOf<long long>(figure));
}

void tellWatchers(const char* key, Object* figure) {
    // Who is told may close other panels, and open some.
    std::vector<Watcher> told;
    std::ranges::copy_if(watchers, std::back_inserter(told), [key](const Watcher& one) { return one.key == key; });
    const auto number = numOf<long long>(figure);
    // Locked anew at each turn, as an earlier callback may have ended this node.
    for (const Watcher& one : told)
        if (const Ref<Node> node = one.node.lock()) one.tell(number);
}

}  // namespace Zelvan
