// How often the sound wakes the processor while the game is in the background, against its music in the foreground.
#include "tests/support/Silence.h"
#include "engine/platform/Audio.h"
#include "tests/support/MemoryFiles.h"

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>

using namespace engine;

namespace {
// Of all threads but this one, since they began.
long wakeUps() {
    long all = 0;
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        if (thread.path().filename() == std::to_string(getpid())) continue;
        std::ifstream status(thread.path() / "status");
        for (std::string word; status >> word;)
            if (long count = 0; word == "voluntary_ctxt_switches:" && status >> count) all += count;
    }
    return all;
}

long wakeUpsInASecond() {
    const long before = wakeUps();
    std::this_thread::sleep_for(std::chrono::seconds(1));
    return wakeUps() - before;
}
}  // namespace

int main() {
    const MemoryFiles files{{"music.mp3", wave(1)}};
    Audio::playMusic("music.mp3", true);
    const long playing = wakeUpsInASecond();
    Audio::toBackground();
    const long away = wakeUpsInASecond();
    std::printf("sound_in_background %.2f 0.05\n", playing ? double(away) / double(playing) : 1);
}
