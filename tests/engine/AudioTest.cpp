#include "engine/platform/Audio.h"

#include "tests/support/MemoryFiles.h"
#include "tests/support/Silence.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

using namespace engine;

namespace {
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

TEST(Audio, GoesOnAfterTheBackgroundWhereItWas) {
    const MemoryFiles files{{"piece.mp3", wave(3)}, {"gong.mp3", wave(2)}};
    Audio::playMusic("piece.mp3", false);
    Audio::playEffect("gong.mp3");
    EXPECT_FALSE(endsWithin(1.5));
    Audio::toBackground();
    EXPECT_FALSE(Audio::isMusicPlaying());
    Audio::toForeground();
    EXPECT_TRUE(Audio::isMusicPlaying());
    EXPECT_TRUE(endsWithin(2.2)) << "it began anew";

    Audio::playMusic("piece.mp3", true);
    Audio::pauseMusic();  // for a video
    Audio::toBackground();
    Audio::toForeground();
    EXPECT_FALSE(Audio::isMusicPlaying());
    Audio::toBackground();
    Audio::resumeMusic();  // which ended meanwhile
    Audio::toForeground();
    EXPECT_TRUE(Audio::isMusicPlaying());
    Audio::stopMusic();
}
