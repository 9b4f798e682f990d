// Movies that the Java side plays over the game. One receiver hears, on the main thread, when they start and end.
#pragma once

#include <string>

namespace Zelvan {

class ZVVideoPlayerDelegate {
public:
    virtual ~ZVVideoPlayerDelegate() = default;
    virtual void movieStartsPlaying() = 0;
    virtual void moviePlaybackFinished() = 0;
};

class ZVVideoPlayer {
public:
    static ZVVideoPlayer* _instance();

    void setDelegate(ZVVideoPlayerDelegate* delegate);  // not held; null: none
    void playMovieWithFile(const std::string& path);

    static void bindNatives();

private:
    ZVVideoPlayer() = default;
};

}  // namespace Zelvan
