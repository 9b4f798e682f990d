// Where Java finds the library.
#include "core/Natives.h"
#include "engine/Jni.h"

#include <jni.h>

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    engine::Jni::setVm(vm);
    Zelvan::bindNatives();
    return JNI_VERSION_1_4;
}
