#include "application/Natives.h"

#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "application/Game.h"
#include "core/Callbacks.h"
#include "core/Settings.h"
#include "core/ZVWorld.h"
#include "core/java/ZVVideoPlayer.h"
#include "core/resources/ZVResource.h"
#include "engine/nodes/Director.h"
#include "engine/platform/JavaTexts.h"
#include "engine/platform/Jni.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <vector>

namespace Zelvan {

namespace {
// A later call means that the surface was lost and made anew, after a stay in the background. Each time the phone's
// renderer may have another thread, and it need not be the one that loaded the library.
void init(JNIEnv*, jclass, jint width, jint height) {
    MainThread::claim();
    if (Director::getView()) return Game::restoreGraphics();
    static Game game;
    View::shared()->setFrameSize(static_cast<float>(width), static_cast<float>(height));
    Application::run();
}

jint version(JNIEnv*, jclass) {
    return settings().clientVersion;
}
jstring shortVersion(JNIEnv* env, jclass) {
    return javaText(env, settings().shortVersion);
}
jstring appName(JNIEnv* env, jclass) {
    return javaText(env, settings().appId);
}
void continueGame(JNIEnv*, jclass) {
    log("##### jni continueGame");
}
// No picture of ours is packed that way: only its folder is made ready.
void decodeJXR(JNIEnv*, jclass, jbyteArray) {
    ZVResource::_instance();
}

// The account has changed: what follows is a new login.
void reconnect(JNIEnv*, jclass) {
    runOnMain(nullptr, [] { ZVGameAccountDelegate::_instance()->did_logout(); });
}

void lowMemory(JNIEnv*, jclass) {
    androidLog(logDebug, "Tide2Lumen debug info", "jniOnLowMemory");
    ZVWorld::noteMemoryWarning();
}

// Its own inverse. The direction makes no difference.
jbyteArray swapData(JNIEnv* env, jclass, jbyteArray data, jboolean) {
    std::string bytes = engine::textOf(env, data);
    const char key = static_cast<char>(settings().swapKey);
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2) {
        std::swap(bytes[i], bytes[i + 1]);
        bytes[i] ^= key;
        bytes[i + 1] ^= key;
    }
    return javaBytes(env, bytes.data(), bytes.size());
}

jboolean isInGameLoading(JNIEnv*, jclass) {
    return ZVWorld::isInGameLoading();
}
jboolean couldStartPractice(JNIEnv*, jclass) {
    return ZVWorld::couldStartPractice();
}
void sendStartPractice(JNIEnv*, jclass) {
    runOnMain(nullptr, [] { world()->doPractice(); });
}

template <class Function>
void* address(Function* function) {
    return reinterpret_cast<void*>(function);
}
}  // namespace

void bindNatives() {
    Jni::bind("Renderer", {{"nativeInit", "(II)V", address(init)}});
    Jni::bind("ZVJniCommon", {
                                 {"getJniLocalVersion", "()I", address(version)},
                                 {"getJniShortVersion", "()Ljava/lang/String;", address(shortVersion)},
                                 {"getJniAppName", "()Ljava/lang/String;", address(appName)},
                                 {"continueGame", "()V", address(continueGame)},
                                 {"decodeJXR", "([B)V", address(decodeJXR)},
                                 {"reconnect", "()V", address(reconnect)},
                                 {"jniOnLowMemory", "()V", address(lowMemory)},
                                 {"swapData", "([BZ)[B", address(swapData)},
                                 {"isInGameLoading", "()Z", address(isInGameLoading)},
                                 {"couldStartPractice", "()Z", address(couldStartPractice)},
                                 {"sendStartPractice", "()V", address(sendStartPractice)},
                             });
    ZVVideoPlayer::bindNatives();
    RQAccountCentre::bindNatives();
}

}  // namespace Zelvan
