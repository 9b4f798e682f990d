#include "engine/objects/ObjectMemory.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <set>
#include <thread>
#include <vector>

using engine::ObjectMemory;

// A network thread makes what the main thread drops: the same blocks must return to it, also from ended threads.
TEST(ObjectMemory, ReturnsToThreadsThatOnlyTake) {
    std::set<void*> seen;
    for (int round = 0; round < 100; ++round) {
        std::vector<char*> blocks;
        std::thread([&] {
            for (int i = 0; i < 1000; ++i) {
                blocks.push_back(static_cast<char*>(ObjectMemory::take(40)));
                std::memset(blocks.back(), i, 40);
            }
        }).join();
        seen.insert(blocks.begin(), blocks.end());
        for (int i = 0; i < 1000; ++i) {
            ASSERT_TRUE(std::all_of(blocks[i], blocks[i] + 40, [i](char c) { return c == static_cast<char>(i); }));
            ObjectMemory::giveBack(blocks[i], 40);
        }
    }
    EXPECT_LT(seen.size(), 2000u);
}
