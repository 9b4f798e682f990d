// Calls to the Java side. Empty when there is no VM, class or method, or Java threw: the caller then uses its default.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace engine {

using Bytes = std::vector<unsigned char>;

class Jni {
public:
    struct Nothing {};
    // Texts are UTF-8 here and any bytes are safe: bad ones are replaced on the way.
    using Value = std::variant<Nothing, int, long long, bool, float, std::string, std::vector<std::string>, Bytes>;

    static void setVm(void* javaVm);  // from JNI_OnLoad
    static bool hasVm();
    static bool createVm(const std::string& classPath);  // tests: a VM in this process

    // Natives of a Java class, for this VM or the one to come. The functions are plain JNI ones, (JNIEnv*, jclass, …);
    // engine/platform/JavaTexts.h carries their texts over.
    struct Native {
        const char* name;
        const char* signature;
        void* function;
    };
    static void bind(const char* type, const std::vector<Native>& natives);

    // A static method of a class of the engine's host package, or of a full name with slashes. Numbers take the type
    // that the signature names. R: Nothing, int, bool, std::string (String or byte[]), std::vector<std::string>
    // (byte[][]).
    template <class R, class... Arguments>
    static std::optional<R> call(const char* type, const char* method, const char* signature, Arguments... arguments) {
        const std::optional<Value> answer = callValue(type, method, signature, {Value(std::move(arguments))...});
        if (!answer) return {};
        if (const R* value = std::get_if<R>(&*answer)) return *value;
        return {};
    }

    // Answers in place of Java where there is no VM.
    using StandIn = std::function<Value(const std::vector<Value>&)>;
    static void standIn(const std::string& type, const std::string& method, StandIn answer);

private:
    static std::optional<Value> callValue(const char* type, const char* method, const char* signature,
                                          const std::vector<Value>& arguments);
};

}  // namespace engine
