/*
 * Copies texts and bytes across JNI, going through UTF-16 for Java's strings.
 */
#include "engine/platform/JavaTexts.h"

#include "engine/text/Utf8.h"

namespace engine {

std::string textOf(JNIEnv* env, jstring text) {
    if (!text) return {};
    // The length counts UTF-16 units, so a character outside the basic plane takes two.
    std::u16string wide(env->GetStringLength(text), 0);
    env->GetStringRegion(text, 0, jsize(wide.size()), reinterpret_cast<jchar*>(wide.data()));
    return fromUtf16(wide);
}

std::string textOf(JNIEnv* env, jbyteArray bytes) {
    if (!bytes) return {};
    // Sized by the array, not by a terminator, so zero bytes survive.
    std::string text(env->GetArrayLength(bytes), 0);
    env->GetByteArrayRegion(bytes, 0, jsize(text.size()), reinterpret_cast<jbyte*>(text.data()));
    return text;
}

// JNI's own call for UTF-8 ends the process on the four-byte characters of player names.
jstring javaText(JNIEnv* env, const std::string& text) {
    const std::u16string wide = toUtf16(text);
    return env->NewString(reinterpret_cast<const jchar*>(wide.data()), jsize(wide.size()));
}

jbyteArray javaBytes(JNIEnv* env, const void* bytes, std::size_t length) {
    const jbyteArray array = env->NewByteArray(jsize(length));
    // Without memory the array is null and Java's error is pending; the caller gets null.
    if (array) env->SetByteArrayRegion(array, 0, jsize(length), static_cast<const jbyte*>(bytes));
    return array;
}

}  // namespace engine
