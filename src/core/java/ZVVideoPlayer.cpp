/*
 * Hands a movie's path to the Java player and brings its notices back to one receiver, a plain
 * pointer that all callers share. Java can reach it only once bindNatives has registered the two
 * native functions.
 */
#include "core/java/ZVVideoPlayer.h"

#include "core/Callbacks.h"
#include "engine/platform/Jni.h"

#include <jni.h>

namespace Zelvan {

namespace {
ZVVideoPlayerDelegate* receiver = nullptr;

// Java's player has a thread of its own, and receivers are nodes.
template <void (ZVVideoPlayerDelegate::*notice)()>
void tell(JNIEnv*, jclass) {
    runOnMain(nullptr, [] {
        // The receiver is looked up here, not when Java called, so one cleared in between hears
        // nothing.
        if (receiver) (receiver->*notice)();
    });
}
}  // namespace

ZVVideoPlayer* ZVVideoPlayer::_instance() {
    static ZVVideoPlayer player;
    return &player;
}

void ZVVideoPlayer::setDelegate(ZVVideoPlayerDelegate* delegate) {
    receiver = delegate;
}

void ZVVideoPlayer::playMovieWithFile(const std::string& path) {
    Jni::call<Jni::Nothing>("ZVVideoPlayer", "playMovieWithFile", "(Ljava/lang/String;)V", path);
}

void ZVVideoPlayer::bindNatives() {
    Jni::bind(
        "ZVVideoPlayer",
        {
            {"nativeStart", "()V", reinterpret_cast<void*>(&tell<&ZVVideoPlayerDelegate::movieStartsPlaying>)},
            {"nativeFinish", "()V", reinterpret_cast<void*>(&tell<&ZVVideoPlayerDelegate::moviePlaybackFinished>)},
        });
}

}  // namespace Zelvan
