// One piece of music and any number of short sounds. A missing file is silence.
#pragma once

#include <string>

namespace engine {

class Audio {
public:
    static void playMusic(const std::string& path, bool loop);
    static void stopMusic();
    static void pauseMusic();
    static void resumeMusic();
    static bool isMusicPlaying();
    static void setMusicVolume(double volume);  // 0 to 1, also for later pieces
    static double getMusicVolume();

    static void playEffect(const std::string& name);
    static void setEffectsVolume(double volume);
    static double getEffectsVolume();

    // The device is closed while the game is in the background. Afterwards music and effects go on where they were.
    static void toBackground();
    static void toForeground();
};

}  // namespace engine
