/*
 * Binds the native methods of four Java classes to functions that turn JNI arguments into engine
 * types and pass them on. Leaving the screen and returning to it are only queued, under a lock,
 * and the next frame acts on them before it runs the main loop. The changes to texts share one
 * template, which sends a method name and its values to TextBitMap.
 */
#include "engine/platform/Natives.h"

#include "engine/drawing/Texture.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Application.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/JavaTexts.h"
#include "engine/platform/Jni.h"
#include "engine/platform/ProcessEnd.h"
#include "engine/platform/View.h"
#include "engine/platform/Window.h"
#include "engine/text/Regex.h"
#include "engine/text/TextBitMap.h"

#include <deque>
#include <mutex>
#include <string>

namespace engine {

namespace {
// Renderer. Only nativeFrame acts; the others come from any thread and wait for it.
std::mutex lock;
std::deque<bool> onScreen;  // how the application left the screen and returned, in order

void noteOnScreen(bool shown) {
    const std::lock_guard guard(lock);
    onScreen.push_back(shown);
}

// Copies one entry out and lets go of the lock, so that pause and resume needn't wait while the
// hooks run. False means the queue is empty and leaves shown as it was.
bool takeOnScreen(bool& shown) {
    const std::lock_guard guard(lock);
    if (onScreen.empty()) return false;
    shown = onScreen.front();
    onScreen.pop_front();
    return true;
}

void frame(JNIEnv*, jclass) {
    // Works off all that was queued since the last frame. A pause and a resume in between give
    // toBackground, flush and toForeground, in this order, before the game moves on.
    for (bool shown; takeOnScreen(shown);) {
        if (hooks::application) shown ? hooks::application->toForeground() : hooks::application->toBackground();
        if (!shown) UserDefaults::flush();  // the phone may end the game any time from now on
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
    // Reading past the end of a Java array would throw in Java, so null or fewer than eight floats
    // end the call here. Of a longer array the first eight count.
    if (!beginAndEnd || env->GetArrayLength(beginAndEnd) < jsize(std::size(places))) return;
    env->GetFloatArrayRegion(beginAndEnd, 0, std::size(places), places);
    Input::keyboard(phase, places, seconds);
}

// Main: the desktop's window and folders.
void open(JNIEnv* env, jclass, jboolean shown, jint width, jint height, jbyteArray assets, jbyteArray data) {
    Files::setAssetRoot(textOf(env, assets));
    Files::setWritablePath(textOf(env, data));
    // A window is asked for with best, which settles for an off-screen surface where there is no
    // display.
    View::makeSurface(shown ? View::best : View::offscreen, width, height);
}

jboolean isClosed(JNIEnv*, jclass) {
    return View::isClosed();
}

jint takeFunctionKey(JNIEnv*, jclass) {
    return Window::takeFunctionKey();
}

jboolean savePng(JNIEnv* env, jclass, jbyteArray path) {
    return View::savePng(textOf(env, path));
}

void end(JNIEnv*, jclass, jint status) {
    endProcess(status);
}

// ZVTextBitMap. Its changes all go to one place, told apart by name and arguments.
template <class T>
constexpr const char* javaType = nullptr;
// The signature is put together from these strings and the general case is null, so each argument
// type of a change needs an entry here and a valueOf below.
template <>
constexpr const char* javaType<jint> = "I";
template <>
constexpr const char* javaType<jfloat> = "F";
template <>
constexpr const char* javaType<jboolean> = "Z";
template <>
constexpr const char* javaType<jstring> = "Ljava/lang/String;";

Jni::Value valueOf(JNIEnv*, jint value) {
    return int(value);
}
Jni::Value valueOf(JNIEnv*, jfloat value) {
    return value;
}
// A jboolean is an unsigned char. The comparison makes a real bool of it, so that the Value holds
// a bool and not a number.
Jni::Value valueOf(JNIEnv*, jboolean value) {
    return value != JNI_FALSE;
}
Jni::Value valueOf(JNIEnv* env, jstring value) {
    return textOf(env, value);
}

// Each method and argument list gets a function of its own, with the plain parameters that JNI
// calls for. The item goes first in the list: setText for item 5 with "Hi" and 3 arrives as
// "setText" with {5, "Hi", 3}.
template <const auto& method, class... Arguments>
void changeText(JNIEnv* env, jclass, jint item, Arguments... arguments) {
    TextBitMap::call(method, {valueOf(env, item), valueOf(env, arguments)...});
}

template <const auto& method, class... Arguments>
Jni::Native change() {
    // Static, because the Native holds only a pointer to the characters, which must outlive this
    // call. Each instantiation has its own string.
    static const std::string signature = (std::string("(I") + ... + javaType<Arguments>)+")V";
    return {method, signature.c_str(), reinterpret_cast<void*>(changeText<method, Arguments...>)};
}

// Named arrays, because a string literal can't be a template argument by reference. Java and
// TextBitMap get the text, not the constant's name: setAlignment is bound as setAlignment_.
constexpr char addText[] = "addText", insertText[] = "insertText", setText[] = "setText", removeText[] = "removeText",
               removeAllText[] = "removeAllText", clearAllText[] = "clearAllText", deleteItem[] = "deleteItem",
               setFontColor[] = "setFontColor", setFontSize[] = "setFontSize", setUnderline[] = "setUnderline",
               setAlignment[] = "setAlignment_", setLineSpacing[] = "setLineSpacing_",
               setLayoutWidth[] = "setLayoutWidth", setFixedWidth[] = "setFixedWidth";

// The pixels are the result, while width and height go into size, which must have room for two
// ints. If there is nothing to draw, the result is null and size stays untouched.
jbyteArray drawText(JNIEnv* env, jclass, jint key, jfloat width, jintArray size) {
    TextBitMap::Picture picture;
    if (!TextBitMap::draw(key, width, picture)) return nullptr;
    const jint pixels[] = {picture.width, picture.height};
    env->SetIntArrayRegion(size, 0, 2, pixels);
    return javaBytes(env, picture.rgba.data(), picture.rgba.size());
}

void takeBitmap(JNIEnv* env, jclass, jint width, jint height, jbyteArray rgba) {
    const int most = Texture::largestSize();
    // The measures are checked before any memory is taken for them: both at least 1 and at most
    // what a texture can have.
    if (!rgba || width < 1 || height < 1 || width > most || height > most) return;
    // The width is widened first, so the whole product is reckoned in size_t. A picture of 512 by
    // 256 takes 524288 bytes.
    TextBitMap::Picture picture{width, height, Bytes(std::size_t(width) * height * 4)};
    // An array too short for its measures is dropped whole, so no half-filled picture is
    // delivered. Bytes beyond the picture are ignored.
    if (std::size_t(env->GetArrayLength(rgba)) < picture.rgba.size()) return;
    env->GetByteArrayRegion(rgba, 0, jsize(picture.rgba.size()), reinterpret_cast<jbyte*>(picture.rgba.data()));
    TextBitMap::deliver(std::move(picture));
}

// ZVRegex.
jobjectArray regexMatches(JNIEnv* env, jclass, jstring pattern, jstring searched, jint) {
    const std::vector<std::string> texts = Regex::matches(textOf(env, pattern), textOf(env, searched));
    // The class [B makes this a byte[][]: the matches go over as bytes, one array each. No match
    // gives an empty array, not null.
    const jobjectArray array = env->NewObjectArray(jsize(texts.size()), env->FindClass("[B"), nullptr);
    // If Java couldn't make the array, it is null: the loop is skipped and null goes back.
    for (std::size_t i = 0; array && i < texts.size(); i++) {
        const jbyteArray bytes = javaBytes(env, texts[i].data(), texts[i].size());
        env->SetObjectArrayElement(array, jsize(i), bytes);
        // Local references otherwise last until the native method returns, and many matches would
        // pile them up. The array keeps the bytes alive by itself.
        env->DeleteLocalRef(bytes);
    }
    return array;
}

jbyteArray regexReplace(JNIEnv* env, jclass, jstring pattern, jstring searched, jstring replacement) {
    const std::string text = Regex::replace(textOf(env, pattern), textOf(env, searched), textOf(env, replacement));
    return javaBytes(env, text.data(), text.size());
}

// The cast drops the function's type, so the compiler can't compare it with the signature written
// beside it. Change both together: (IIFF)V stands for the two jint and two jfloat of touch.
template <class Function>
void* address(Function* function) {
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
                          {"takeFunctionKey", "()I", address(takeFunctionKey)},
                          {"savePng", "([B)Z", address(savePng)},
                          {"end", "(I)V", address(end)},
                      });
    // Java tells overloads apart by signature, so one name may stand here several times. The four
    // entries of addText lead to four instantiations, and TextBitMap tells them apart by their
    // arguments.
    Jni::bind("ZVTextBitMap", {
                                  change<addText, jstring>(),
                                  change<addText, jstring, jint>(),
                                  change<addText, jstring, jint, jfloat>(),
                                  change<addText, jstring, jint, jboolean>(),
                                  change<insertText, jint, jstring>(),
                                  change<insertText, jint, jstring, jint>(),
                                  change<insertText, jint, jstring, jint, jboolean>(),
                                  change<insertText, jint, jstring, jint, jfloat, jboolean>(),
                                  change<setText, jstring, jint>(),
                                  change<setFontColor, jint, jint>(),
                                  change<setFontSize, jfloat, jint>(),
                                  change<setUnderline, jboolean, jint>(),
                                  change<setFontSize, jfloat>(),
                                  change<setAlignment, jint>(),
                                  change<setLineSpacing, jfloat>(),
                                  change<setLayoutWidth, jfloat>(),
                                  change<setFixedWidth, jfloat>(),
                                  change<removeText, jint>(),
                                  change<removeAllText>(),
                                  change<clearAllText>(),
                                  change<deleteItem>(),
                                  {"draw", "(IF[I)[B", address(drawText)},
                                  {"nativeInitBitmapDC", "(II[B)V", address(takeBitmap)},
                              });
    Jni::bind("ZVRegex",
              {
                  {"javaRegexStringMatches", "(Ljava/lang/String;Ljava/lang/String;I)[[B", address(regexMatches)},
                  {"javaRegexStringReplace", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)[B",
                   address(regexReplace)},
              });
}

}  // namespace engine
