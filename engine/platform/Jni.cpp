#include "engine/platform/Jni.h"

#include "engine/files/Files.h"
#include "engine/platform/JavaTexts.h"
#include "engine/platform/Journal.h"
#include "engine/platform/Log.h"
#include "engine/platform/Natives.h"
#include "engine/text/Regex.h"
#include "engine/text/TextBitMap.h"

#include <dlfcn.h>

#include <map>
#include <mutex>
#include <type_traits>
#include <unordered_map>

namespace engine {

namespace {
using Value = Jni::Value;
using Values = std::vector<Value>;

constexpr jint version = JNI_VERSION_1_4;
constexpr const char* package = "engine/host/";
// Room for the class, the texts and the error of one call; callValue() adds one for each argument.
constexpr int localReferences = 16;

// A null type marks a method that Java lacks. The class is a global reference, which also keeps
// the method's id valid.
struct Method {
    jclass type = nullptr;
    jmethodID id = nullptr;
};

JavaVM* vm = nullptr;
jobject classLoader = nullptr;  // the library's: threads of our own know no other way to the classes

std::vector<std::pair<std::string, std::vector<Jni::Native>>> bound;  // before there was a VM

std::mutex lock;  // guards what follows
std::unordered_map<std::string, Method> methods;
std::map<std::string, Jni::StandIn> standIns;

// Android aborts when an attached thread ends without detaching. A thread_local's destructor runs
// just at that moment.
struct Detacher {
    ~Detacher() {
        if (vm) vm->DetachCurrentThread();
    }
};

// Attaches the thread when Java doesn't know it yet, until it ends.
JNIEnv* environment() {
    JNIEnv* env = nullptr;
    // Threads that Java already knows leave here, so they never get a Detacher and are not
    // detached behind Java's back. Without a VM the answer is null.
    if (!vm || vm->GetEnv(reinterpret_cast<void**>(&env), version) == JNI_OK) return env;
    if (vm->AttachCurrentThreadAsDaemon(reinterpret_cast<void**>(&env), nullptr) != JNI_OK) return nullptr;
    thread_local Detacher atThreadEnd;
    (void)atThreadEnd;
    return env;
}

// "Renderer" becomes "engine/host/Renderer"; a name with a slash is already full.
std::string fullName(const std::string& type) {
    return type.find('/') == type.npos ? package + type : type;
}

// What Java threw, cleared; "" for nothing.
std::string takeError(JNIEnv* env) {
    const jthrowable error = env->ExceptionOccurred();
    if (!error) return {};
    // Must precede the calls below, since few JNI functions may be called while an error is
    // pending.
    env->ExceptionClear();
    const jclass type = env->GetObjectClass(error);
    const jmethodID toString = env->GetMethodID(type, "toString", "()Ljava/lang/String;");
    const auto text = static_cast<jstring>(env->CallObjectMethod(error, toString));
    if (!env->ExceptionCheck()) return textOf(env, text);
    // toString() can throw as well. The fixed text keeps this from looking like success, which is
    // "".
    env->ExceptionClear();
    return "an error without a text";
}

// On a thread attached from C++, FindClass() sees only the system's classes, so the saved loader
// is asked. It wants dots: "engine.host.Renderer". The result is a local reference and lives as
// long as the caller's frame.
jclass findClass(JNIEnv* env, std::string name) {
    if (!classLoader) return nullptr;
    for (char& c : name)
        if (c == '/') c = '.';
    const jclass type = env->FindClass("java/lang/ClassLoader");
    const jmethodID load = env->GetMethodID(type, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
    const auto found = static_cast<jclass>(env->CallObjectMethod(classLoader, load, javaText(env, name)));
    return takeError(env).empty() ? found : nullptr;
}

// Looked up once; what is missing stays missing. The search runs without the lock, as it may run Java's initialisers.
Method findMethod(JNIEnv* env, const std::string& type, const std::string& name, const char* signature) {
    // With the signature, so that overloads have entries of their own.
    const std::string key = type + '.' + name + signature;
    {
        const std::lock_guard guard(lock);
        const auto known = methods.find(key);
        if (known != methods.end()) return known->second;
    }
    Method method;
    if (const jclass found = findClass(env, fullName(type))) {
        method.id = env->GetStaticMethodID(found, name.c_str(), signature);
        // The local reference dies with the caller's frame, but the table outlives it.
        if (takeError(env).empty()) method.type = static_cast<jclass>(env->NewGlobalRef(found));
    }
    if (!method.type) androidLog(logWarning, "Jni", ("Java has no " + key).c_str());
    const std::lock_guard guard(lock);
    // Two threads may have searched at the same time; the later one overwrites the entry with the
    // same method.
    return methods[key] = method;
}

void registerNatives(JNIEnv* env, const std::string& type, const std::vector<Jni::Native>& natives) {
    const jclass found = findClass(env, fullName(type));
    // One at a time, so that a native which Java doesn't declare costs only itself.
    for (const Jni::Native& native : natives) {
        const JNINativeMethod method{const_cast<char*>(native.name), const_cast<char*>(native.signature),
                                     native.function};
        if (found && env->RegisterNatives(found, &method, 1) == JNI_OK) continue;
        // A failed registration leaves an error pending, which would spoil the next one.
        takeError(env);
        const std::string missing = type + '.' + native.name + native.signature;
        androidLog(logWarning, "Jni", ("Java declares no native " + missing).c_str());
    }
}

// Texts, bytes and an empty Value give 0 or false; numbers are converted to the wanted type.
template <class Number>
Number numberOf(const Value& value) {
    return std::visit(
        [](const auto& v) {
            if constexpr (std::is_arithmetic_v<std::decay_t<decltype(v)>>)
                return Number(v);
            else
                return Number();
        },
        value);
}

// A byte array can be made from a text or from Bytes, every other type only from a text. Whatever
// doesn't fit becomes null.
jobject objectOf(JNIEnv* env, const Value& value, const std::string& type) {
    const auto* text = std::get_if<std::string>(&value);
    if (type == "[B") {
        if (text) return javaBytes(env, text->data(), text->size());
        const auto* bytes = std::get_if<Bytes>(&value);
        return bytes ? javaBytes(env, bytes->data(), bytes->size()) : nullptr;
    }
    return text ? javaText(env, *text) : nullptr;
}

// One type of a signature, which moves on behind it: "I", "[B", "Ljava/lang/String;".
std::string nextType(const char*& signature) {
    const char* start = signature;
    while (*signature == '[') signature++;
    if (*signature == 'L')
        while (*signature && *signature != ';') signature++;
    // Steps over the single letter or the closing semicolon, but never past the end of the
    // signature.
    if (*signature) signature++;
    return {start, signature};
}

// Moves the signature to the type of the result.
std::vector<jvalue> javaArguments(JNIEnv* env, const char*& signature, const Values& given) {
    std::vector<jvalue> arguments;
    // Passes the opening bracket. For "(ILjava/lang/String;)V" with 7 and "a" the loop makes an
    // int and a string, and the signature is left at "V".
    signature++;
    while (*signature && *signature != ')') {
        const std::string type = nextType(signature);
        // Missing arguments count as empty and reach Java as 0, false or null. Surplus ones are
        // ignored.
        const Value value = arguments.size() < given.size() ? given[arguments.size()] : Value();
        jvalue argument{};
        switch (type[0]) {
            case 'Z': argument.z = numberOf<bool>(value); break;
            case 'I': argument.i = numberOf<jint>(value); break;
            case 'J': argument.j = numberOf<jlong>(value); break;
            case 'F': argument.f = numberOf<jfloat>(value); break;
            default: argument.l = objectOf(env, value, type);
        }
        arguments.push_back(argument);
    }
    if (*signature) signature++;
    return arguments;
}

Value textsOf(JNIEnv* env, jobjectArray array) {
    std::vector<std::string> texts(array ? env->GetArrayLength(array) : 0);
    for (std::size_t i = 0; i < texts.size(); i++) {
        const auto bytes = static_cast<jbyteArray>(env->GetObjectArrayElement(array, jsize(i)));
        texts[i] = textOf(env, bytes);
        // Freed in each round, because a long array would overfill the local frame.
        env->DeleteLocalRef(bytes);
    }
    return texts;
}

// The first letter decides for plain results; objects are told apart by the whole type further
// down.
Value callMethod(JNIEnv* env, const Method& method, const std::string& result, const jvalue* arguments) {
    switch (result[0]) {
        case 'V': env->CallStaticVoidMethodA(method.type, method.id, arguments); return {};
        case 'Z': return env->CallStaticBooleanMethodA(method.type, method.id, arguments) != JNI_FALSE;
        case 'I': return int(env->CallStaticIntMethodA(method.type, method.id, arguments));
        case 'J': return static_cast<long long>(env->CallStaticLongMethodA(method.type, method.id, arguments));
        case 'F': return env->CallStaticFloatMethodA(method.type, method.id, arguments);
        default: break;
    }
    const jobject object = env->CallStaticObjectMethodA(method.type, method.id, arguments);
    // The error stays pending for callJava() to report, and the object must not be touched until
    // then.
    if (env->ExceptionCheck()) return {};
    if (result == "[B") return textOf(env, static_cast<jbyteArray>(object));
    if (result == "[[B") return textsOf(env, static_cast<jobjectArray>(object));
    return textOf(env, static_cast<jstring>(object));
}

std::optional<Value> callJava(JNIEnv* env, const char* type, const char* name, const char* signature,
                              const Values& given) {
    // Needs the whole signature, so it comes before javaArguments(), which moves the pointer on to
    // the result type that callMethod() then reads.
    const Method method = findMethod(env, type, name, signature);
    if (!method.type) return {};
    const std::vector<jvalue> arguments = javaArguments(env, signature, given);
    const Value answer = callMethod(env, method, signature, arguments.data());
    // After an error the answer means nothing and is dropped.
    const std::string error = takeError(env);
    if (error.empty()) return answer;
    log("Java: %s.%s threw %s", type, name, error.c_str());
    return {};
}

std::optional<Value> callRegex(const std::string& method, const Values& given) {
    // A missing argument, or one that is no text, reads as "".
    const auto text = [&](std::size_t i) {
        const auto* found = i < given.size() ? std::get_if<std::string>(&given[i]) : nullptr;
        return found ? *found : std::string();
    };
    if (method == "javaRegexStringMatches") return Regex::matches(text(0), text(1));
    if (method == "javaRegexStringReplace") return Regex::replace(text(0), text(1), text(2));
    return {};
}

// Without Java: what a test put in its place, or the code that the Java side forwards to anyway.
std::optional<Value> callStandIn(const std::string& type, const std::string& method, const Values& given) {
    Jni::StandIn answer;
    {
        const std::lock_guard guard(lock);
        const auto found = standIns.find(type + '.' + method);
        if (found != standIns.end()) answer = found->second;
    }
    if (answer) return answer(given);
    if (type == "ZVTextBitMap") return TextBitMap::call(method, given);
    if (type == "ZVRegex") return callRegex(method, given);
    return {};
}

// Makes the journal's line, such as "Type.method(7, a, 0.500000)". Bytes and empty values appear
// as 0.
std::string describe(const char* type, const char* method, const Values& given) {
    std::string text = std::string(type) + '.' + method + '(';
    for (const Value& value : given) {
        // Only the first value has the address of the vector's data, so it gets no comma.
        if (&value != given.data()) text += ", ";
        if (const auto* words = std::get_if<std::string>(&value))
            text += *words;
        else if (const auto* real = std::get_if<float>(&value))
            text += std::to_string(*real);
        else
            text += std::to_string(numberOf<long long>(value));
    }
    return text + ')';
}
}  // namespace

void Jni::setVm(void* javaVm) {
    vm = static_cast<JavaVM*>(javaVm);
    JNIEnv* env = environment();
    // The frame collects the local references made here; on a thread that never returns to Java
    // nothing else would free them.
    if (!env || env->PushLocalFrame(localReferences) != JNI_OK) return;

    const jclass ours = env->FindClass(fullName("Renderer").c_str());
    // If our class is missing, classLoader stays null, and every later lookup fails with a warning
    // instead of a crash.
    if (takeError(env).empty()) {
        const jmethodID getLoader =
            env->GetMethodID(env->GetObjectClass(ours), "getClassLoader", "()Ljava/lang/ClassLoader;");
        classLoader = env->NewGlobalRef(env->CallObjectMethod(ours, getLoader));
    }
    // After the loader is known, as registerNatives() finds its classes through it.
    for (const auto& [type, natives] : bound) registerNatives(env, type, natives);
    bindNatives();
    env->PopLocalFrame(nullptr);
}

bool Jni::hasVm() {
    return vm != nullptr;
}

bool Jni::createVm(const std::string& classPath) {
    if (vm) return true;
    // Loaded at run time, so that the program also starts on machines without Java. The library is
    // never closed, as the VM lives in it.
    void* library = dlopen(ENGINE_LIBJVM, RTLD_NOW | RTLD_GLOBAL);
    void* entry = library ? dlsym(library, "JNI_CreateJavaVM") : nullptr;
    if (!entry) return false;
    const auto create = reinterpret_cast<decltype(&JNI_CreateJavaVM)>(entry);

    // The options hold bare pointers into these two strings, which must therefore last until the
    // VM is made.
    std::string path = "-Djava.class.path=" + classPath;
    std::string data = "-Dengine.data=" + Files::writablePath();
    JavaVMOption options[] = {{path.data(), nullptr}, {data.data(), nullptr}};
    // JNI_FALSE: an option that the VM doesn't know makes the creation fail.
    JavaVMInitArgs arguments{version, std::size(options), options, JNI_FALSE};
    JavaVM* made = nullptr;
    void* env = nullptr;
    if (create(&made, &env, &arguments) != JNI_OK) return false;
    setVm(made);
    return true;
}

void Jni::bind(const char* type, const std::vector<Native>& natives) {
    JNIEnv* env = environment();
    // Kept for setVm(), which registers them once Java is there.
    if (!env) return void(bound.emplace_back(type, natives));
    if (env->PushLocalFrame(localReferences) != JNI_OK) return;
    registerNatives(env, type, natives);
    env->PopLocalFrame(nullptr);
}

void Jni::standIn(const std::string& type, const std::string& method, StandIn answer) {
    const std::lock_guard guard(lock);
    // Replaces an earlier answer for the same method. It is asked only when there is no Java
    // environment.
    standIns[type + '.' + method] = std::move(answer);
}

std::optional<Value> Jni::callValue(const char* type, const char* method, const char* signature,
                                    const Values& arguments) {
    // Noted before the call, so that the journal also shows a call that never returns.
    Journal::add("java", describe(type, method, arguments));
    JNIEnv* env = environment();
    if (!env) return callStandIn(type, method, arguments);
    if (env->PushLocalFrame(localReferences + int(arguments.size())) != JNI_OK) return {};
    std::optional<Value> answer = callJava(env, type, method, signature, arguments);
    // The answer holds C++ copies, so the Java objects may go now.
    env->PopLocalFrame(nullptr);
    return answer;
}

}  // namespace engine
