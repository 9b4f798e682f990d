// The files that a battle needs, by name only: the worker fetches them ahead, so that no blow waits for a download.
#pragma once

#include <atomic>
#include <set>
#include <string>
#include <vector>

namespace Zelvan {

struct BattleFiles {
    static constexpr const char* actions[] = {"attack", "beattacked", "stand", "stand_battle"};

    struct Actor {
        std::string index, actionFile;  // without ".plist"; the index lists the sheets that can be downloaded
    };
    std::vector<Actor> actors;
    std::set<int> stunts;

    void fetch(const std::atomic<bool>& cancelled) const;  // any thread; what is missing is passed over
};

}  // namespace Zelvan
