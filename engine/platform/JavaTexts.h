// Texts and bytes between C++ and Java, for natives. UTF-8 here, any bytes are safe.
#pragma once

#include <jni.h>

#include <string>

namespace engine {

std::string textOf(JNIEnv* env, jstring text);      // "" for null
std::string textOf(JNIEnv* env, jbyteArray bytes);  // exactly its bytes
jstring javaText(JNIEnv* env, const std::string& text);
jbyteArray javaBytes(JNIEnv* env, const void* bytes, std::size_t length);

}  // namespace engine
