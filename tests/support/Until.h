// For tests that wait for another thread.
#pragma once

#include "engine/nodes/Director.h"

#include <chrono>
#include <functional>
#include <thread>

// Frames of no length until it is so. False after twenty real seconds: no machine is busy for that long.
inline bool until(const std::function<bool()>& isSo) {
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!isSo()) {
        if (std::chrono::steady_clock::now() > deadline) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
        engine::Director::frame(0);
    }
    return true;
}
