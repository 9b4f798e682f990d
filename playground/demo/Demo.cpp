// The smallest application on the layer: what a library must offer to the Java side, and one scene.
#include "playground/demo/DemoScene.h"

#include "engine/nodes/Director.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Application.h"
#include "engine/platform/Jni.h"
#include "engine/platform/View.h"

#include <jni.h>

using namespace engine;

namespace {
struct Demo : Application {
    bool launched() override {
        Director::attach(View::shared());
        Director::setFrameInterval(1 / 30.0);
        Director::run(make<DemoScene>().get());
        return true;
    }
};
}  // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    Jni::setVm(vm);
    return JNI_VERSION_1_4;
}

extern "C" JNIEXPORT void JNICALL Java_engine_host_Renderer_nativeInit(JNIEnv*, jclass, jint width, jint height) {
    static Demo demo;
    View::shared()->setFrameSize(float(width), float(height));
    Application::run();
}
