/*
 * Ties the Java side's native methods to C++ functions and converts the values that pass between
 * them: strings and byte arrays, boxed objects, pictures. Most functions convert and hand on at
 * once to Input, View, TextBitMap or Regex. Pause and resume take a longer way: they are queued
 * under a lock and reach the application at the start of the next nativeFrame, before the main
 * loop runs. bindNatives registers the whole set and has to run before Java calls one of them.
 */
#include "engine/Natives.h"

#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Hooks.h"
#include "engine/Input.h"
#include "engine/JavaTexts.h"
#include "engine/Jni.h"
#include "engine/Regex.h"
#include "engine/TextBitMap.h"
#include "engine/Texture.h"
#include "engine/UserDefaults.h"
#include "engine/View.h"

#include <cstdio>
#include <cstdlib>
#include <deque>
#include <mutex>

namespace engine {

namespace {
// Renderer. Only nativeFrame acts; the others come from any thread and wait for it.
std::mutex lock;
std::deque<bool> onScreen;  // how the application left the screen and returned, in order

void noteOnScreen(bool shown) {
    const std::lock_guard guard(lock);
    onScreen.push_back(shown);
}

// Holds the lock for one entry only. The application's callbacks in frame thus run unlocked, and a
// pause that arrives meanwhile can be queued without waiting for them.
bool takeOnScreen(bool& shown) {
    const std::lock_guard guard(lock);
    if (onScreen.empty()) return false;
    shown = onScreen.front();
    onScreen.pop_front();
    return true;
}

void frame(JNIEnv*, jclass) {
    // Every change is replayed, not just the last: a pause and a resume between two frames give
    // toBackground and then toForeground.
    for (bool shown; takeOnScreen(shown);) {
        // The entry is out of the queue already, so without an application it is dropped and not
        // kept for later.
        if (!hooks::application) continue;
        if (shown) hooks::application->toForeground();
        else hooks::application->toBackground();
    }
    Director::mainLoop();
}

void pause(JNIEnv*, jclass) {
    noteOnScreen(false);
}

void resume(JNIEnv*, jclass) {
    noteOnScreen(true);
}

void touch(JNIEnv*, jclass, jint phase, jint id, jfloat x, jfloat y) {
    Input::touch(phase, id, x, y);
}

void text(JNIEnv* env, jclass, jbyteArray whole) {
    Input::text(textOf(env, whole));
}

void erase(JNIEnv*, jclass, jint bytes) {
    Input::erase(bytes);
}

void keyboard(JNIEnv* env, jclass, jint phase, jfloatArray beginAndEnd, jfloat seconds) {
    float places[8] = {};
    // A null or too short array drops the event whole; reading eight floats from a shorter one
    // would leave a Java exception pending. Of a longer one the first eight count.
    if (!beginAndEnd || env->GetArrayLength(beginAndEnd) < jsize(std::size(places))) return;
    env->GetFloatArrayRegion(beginAndEnd, 0, std::size(places), places);
    Input::keyboard(phase, places, seconds);
}

// Main: the desktop's window and folders.
void open(JNIEnv* env, jclass, jboolean shown, jint width, jint height, jbyteArray assets, jbyteArray data) {
    Files::setAssetRoot(textOf(env, assets));
    Files::setWritablePath(textOf(env, data));
    View::makeSurface(shown ? View::best : View::offscreen, width, height);
}

jboolean isClosed(JNIEnv*, jclass) {
    return View::isClosed();
}

jboolean savePng(JNIEnv* env, jclass, jbyteArray path) {
    return View::savePng(textOf(env, path));
}

// As a phone ends a game: at once, without the destructors that running threads would stumble over.
void end(JNIEnv*, jclass, jint status) {
    // _Exit runs no exit handlers and need not flush streams, so the settings and all open C
    // output streams are written out before it.
    UserDefaults::flush();
    std::fflush(nullptr);
    std::_Exit(status);
}

// ZVTextBitMap.
Jni::Value valueOf(JNIEnv* env, jobject boxed) {
    const auto is = [&](const char* type) { return env->IsInstanceOf(boxed, env->FindClass(type)); };
    const auto unbox = [&](const char* method, const char* signature) {
        return env->GetMethodID(env->GetObjectClass(boxed), method, signature);
    };
    // Has to come before the first type test: IsInstanceOf answers true for a null reference,
    // whatever the class, and null would pass for a String.
    if (!boxed) return {};
    if (is("java/lang/String")) return textOf(env, static_cast<jstring>(boxed));
    if (is("java/lang/Integer")) return int(env->CallIntMethod(boxed, unbox("intValue", "()I")));
    if (is("java/lang/Float")) return env->CallFloatMethod(boxed, unbox("floatValue", "()F"));
    // A jboolean is an 8-bit number; the comparison makes a real bool of it.
    if (is("java/lang/Boolean")) return env->CallBooleanMethod(boxed, unbox("booleanValue", "()Z")) != JNI_FALSE;
    // Other classes, Long and Double among them, end up as the same default value as null.
    return {};
}

// Each argument takes one place in the list, even a null or one of an unsupported class, so those
// after it keep their index.
void changeText(JNIEnv* env, jclass, jstring method, jobjectArray arguments) {
    std::vector<Jni::Value> values;
    for (jsize i = 0; i < env->GetArrayLength(arguments); i++)
        values.push_back(valueOf(env, env->GetObjectArrayElement(arguments, i)));
    TextBitMap::call(textOf(env, method), values);
}

// Gives the picture's bytes back and writes its width and height into size, which needs room for
// two ints. When there is no picture the answer is null and size stays as it was.
jbyteArray drawText(JNIEnv* env, jclass, jint key, jfloat width, jintArray size) {
    TextBitMap::Picture picture;
    if (!TextBitMap::draw(key, width, picture)) return nullptr;
    const jint pixels[] = {picture.width, picture.height};
    env->SetIntArrayRegion(size, 0, 2, pixels);
    return javaBytes(env, picture.rgba.data(), picture.rgba.size());
}

void takeBitmap(JNIEnv* env, jclass, jint width, jint height, jbyteArray rgba) {
    // Sides are checked before the buffer is made, so neither a negative nor an oversized number
    // gets into the multiplication.
    const int most = Texture::largestSize();
    if (!rgba || width < 1 || height < 1 || width > most || height > most) return;
    // Four bytes a pixel: 100 by 50 takes 20000. The cast comes first so that the product is
    // reckoned in size_t and not in int.
    TextBitMap::Picture picture{width, height, Bytes(std::size_t(width) * height * 4)};
    // Too few bytes drop the picture and nothing is delivered; surplus bytes at the end are
    // ignored.
    if (std::size_t(env->GetArrayLength(rgba)) < picture.rgba.size()) return;
    env->GetByteArrayRegion(rgba, 0, jsize(picture.rgba.size()), reinterpret_cast<jbyte*>(picture.rgba.data()));
    TextBitMap::deliver(std::move(picture));
}

// ZVRegex.
jobjectArray regexMatches(JNIEnv* env, jclass, jstring pattern, jstring searched, jint) {
    // The last int of the Java signature has no influence on the result.
    const std::vector<std::string> texts = Regex::matches(textOf(env, pattern), textOf(env, searched));
    const jobjectArray array = env->NewObjectArray(jsize(texts.size()), env->FindClass("[B"), nullptr);
    // A null array means that Java could not allocate it; the loop is skipped and null goes back,
    // with the exception pending.
    for (std::size_t i = 0; array && i < texts.size(); i++) {
        const jbyteArray bytes = javaBytes(env, texts[i].data(), texts[i].size());
        env->SetObjectArrayElement(array, jsize(i), bytes);
        // The array holds the bytes by now. Without this, one local reference for each match would
        // pile up until the call returns, and room for them is limited.
        env->DeleteLocalRef(bytes);
    }
    return array;
}

jbyteArray regexReplace(JNIEnv* env, jclass, jstring pattern, jstring searched, jstring replacement) {
    const std::string text = Regex::replace(textOf(env, pattern), textOf(env, searched), textOf(env, replacement));
    return javaBytes(env, text.data(), text.size());
}

// The cast takes the function's type away, so the compiler cannot compare it with the signature
// string beside it. Change both together.
template <class Function> void* address(Function* function) {
    return reinterpret_cast<void*>(function);
}
}  // namespace

void bindNatives() {
    Jni::bind("Renderer", {
        {"nativeFrame", "()V", address(frame)},
        {"nativePause", "()V", address(pause)},
        {"nativeResume", "()V", address(resume)},
        {"nativeTouch", "(IIFF)V", address(touch)},
        {"nativeText", "([B)V", address(text)},
        {"nativeDelete", "(I)V", address(erase)},
        {"nativeKeyboard", "(I[FF)V", address(keyboard)},
    });
    Jni::bind("Main", {
        {"open", "(ZII[B[B)V", address(open)},
        {"isClosed", "()Z", address(isClosed)},
        {"savePng", "([B)Z", address(savePng)},
        {"end", "(I)V", address(end)},
    });
    Jni::bind("ZVTextBitMap", {
        {"change", "(Ljava/lang/String;[Ljava/lang/Object;)V", address(changeText)},
        {"draw", "(IF[I)[B", address(drawText)},
        {"nativeInitBitmapDC", "(II[B)V", address(takeBitmap)},
    });
    Jni::bind("ZVRegex", {
        {"javaRegexStringMatches", "(Ljava/lang/String;Ljava/lang/String;I)[[B", address(regexMatches)},
        {"javaRegexStringReplace", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)[B", address(regexReplace)},
    });
}

}  // namespace engine
