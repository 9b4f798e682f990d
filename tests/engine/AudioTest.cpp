#include "engine/platform/Audio.h"

#include "tests/support/MemoryFiles.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

using namespace engine;

namespace {
// Silence in 8 bits, 8,000 samples a second.
std::string wave(double seconds) {
    const auto number = [](unsigned value, int bytes) {
        std::string text;
        for (; bytes > 0; bytes--, value >>= 8) text += char(value);
        return text;
    };
    const std::string samples(std::size_t(seconds * 8000), char(128));
    const std::string format =
        number(1, 2) + number(1, 2) + number(8000, 4) + number(8000, 4) + number(1, 2) + number(8, 2);
    return "RIFF" + number(unsigned(36 + samples.size()), 4) + "WAVEfmt " + number(16, 4) + format + "data" +
           number(unsigned(samples.size()), 4) + samples;
}

bool endsWithin(double seconds) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (Audio::isMusicPlaying() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return !Audio::isMusicPlaying();
}
}  // namespace

TEST(Audio, APiecePlaysToItsEndUnlessItLoops) {
    const MemoryFiles files{{"short.mp3", wave(0.1)}, {"broken.mp3", "no sound at all"}};
    Audio::pauseMusic();  // nothing to pause
    Audio::playMusic("short.mp3", false);
    EXPECT_TRUE(endsWithin(20));

    Audio::playMusic("short.mp3", true);
    EXPECT_FALSE(endsWithin(0.4));
    Audio::pauseMusic();
    EXPECT_FALSE(Audio::isMusicPlaying());
    Audio::resumeMusic();
    EXPECT_TRUE(Audio::isMusicPlaying());

    for (const char* silent : {"missing.mp3", "broken.mp3"}) {
        Audio::playMusic("short.mp3", true);
        Audio::playEffect(silent);
        EXPECT_TRUE(Audio::isMusicPlaying());
        Audio::playMusic(silent, true);
        EXPECT_FALSE(Audio::isMusicPlaying()) << silent;
    }
}
