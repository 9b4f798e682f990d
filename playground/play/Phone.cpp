#include "playground/play/Phone.h"

#include "core/ZVSceneType.h"
#include "core/java/ZVJniCommon.h"
#include "engine/drawing/Draw.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Jni.h"
#include "engine/platform/Random.h"
#include "engine/platform/View.h"
#include "playground/play/Crashes.h"
#include "playground/play/Script.h"

#include <cmath>

using namespace engine;

namespace play {

namespace {
constexpr int slideSteps = 8, framesBetweenLooks = 15;

void callRenderer(const char* method) {
    Jni::call<Jni::Nothing>("Renderer", method, "()V");
}

bool isLoading() {
    return !Director::getRunningScene() || Director::findScene(Zelvan::sceneLoading);
}
}  // namespace

Phone::Phone(const std::string& folder, Findings& findings)
    : findings_(findings),
      servers_(folder, findings),
      width_(int(View::shared()->getWidth())),
      height_(int(View::shared()->getHeight())),
      firstWidth_(width_),
      firstHeight_(height_) {
    Draw::skipWindow(true);
}

void Phone::setSize(int width, int height) {
    if (width == width_ && height == height_) return;
    width_ = width;
    height_ = height;
    isStarted_ ? loseGraphics() : makeSurface();
}

void Phone::resetSize() {
    setSize(firstWidth_, firstHeight_);
}

void Phone::makeSurface() {
    View::makeSurface(View::offscreen, width_, height_);
}

void Phone::start() {
    Random::seedAny(1);
    servers_.start();
    if (std::exchange(isStarted_, true)) return;
    Jni::call<Jni::Nothing>("Renderer", "nativeInit", "(II)V", width_, height_);
    frame();
}

bool Phone::isInTown() const {
    return Director::findScene(Zelvan::sceneCity);
}

void Phone::frame() {
    threads_.waitUntilIdle();
    servers_.keepUp();
    threads_.waitUntilIdle();
    const bool wasLoading = isLoading();
    {
        const auto held = servers_.holdGateways();  // or a reply would now and then come in the frame of its request
        stopwatch_.run([] { Director::frame(frameSeconds); });
    }
    stopwatch_.endFrame(!wasLoading && !isDrawn_);
    findings_.readJournal();
    if (++frames_ % framesBetweenLooks == 0) findings_.noteWhatIsShown();
    if (afterFrame) afterFrame();
    noteProgress();
}

void Phone::wait(double seconds) {
    for (long left = std::lround(seconds / frameSeconds); left > 0; --left) frame();
}

bool Phone::waitUntil(const std::function<bool()>& holds, double longest) {
    for (long left = std::lround(longest / frameSeconds); !holds(); frame())
        if (--left < 0) return false;
    return true;
}

void Phone::shoot(const std::string& path) {
    Draw::skipWindow(false);
    isDrawn_ = true;
    frame();
    isDrawn_ = false;
    Draw::skipWindow(true);
    if (!path.empty() && !View::savePng(path)) throw Failure("can't write " + path);
}

void Phone::touch(int phase, const Point& place, int finger) {
    if (phase == Input::ended && beforeRelease) beforeRelease();
    lastTouch_ = place;
    if (phase == Input::began && beforeTouch) beforeTouch();
    Input::touch(phase, finger, place.x, float(height_) - place.y);
    frame();
    if (phase == Input::ended && afterRelease) afterRelease();
}

void Phone::slide(const Point& from, const Point& to) {
    for (int step = 1; step <= slideSteps; ++step) touch(Input::moved, from + (to - from) * (float(step) / slideSteps));
}

void Phone::leaveFor(double seconds) {
    callRenderer("nativePause");
    callRenderer("nativeFrame");
    Clock::step(seconds);
    callRenderer("nativeResume");
    callRenderer("nativeFrame");
}

void Phone::switchOff() {
    callRenderer("nativePause");
    callRenderer("nativeFrame");
    threads_.waitUntilIdle();
    servers_.stop();
}

void Phone::loseGraphics() {
    makeSurface();
    Jni::call<Jni::Nothing>("Renderer", "nativeInit", "(II)V", width_, height_);
}

void Phone::runLowOnMemory() {
    Jni::call<Jni::Nothing>("ZVJniCommon", "jniOnLowMemory", "()V");
}

void Phone::pressPractice() {
    Jni::call<Jni::Nothing>("Activity", "pressPractice", "()V");
}

void Phone::logIn(const std::string& partnersUser) {
    Zelvan::ZVJniCommon::setPropertyOfKey("inMemOnly.user_id", partnersUser);
    Jni::call<Jni::Nothing>("ZVJniCommon", "reconnect", "()V");
}

}  // namespace play
