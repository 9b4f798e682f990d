// Where the Java host hands over: it has loaded the library and opened the view, and the play does the rest.
// scripts/play gives the orders.
#include "engine/platform/Hooks.h"
#include "engine/platform/JavaTexts.h"
#include "playground/play/Crashes.h"
#include "playground/play/Performance.h"
#include "playground/play/Tournament.h"

#include <cstdio>
#include <cstdlib>

using namespace play;

namespace {
Performance* performance;  // never destroyed: the game's threads run until the process ends

Orders ordersIn(JNIEnv* env, jobjectArray words) {
    Orders orders;
    for (jsize i = 0; i < env->GetArrayLength(words); ++i) {
        const std::string word = engine::textOf(env, static_cast<jstring>(env->GetObjectArrayElement(words, i)));
        const std::string value = word.substr(word.find('=') + 1);
        if (word.starts_with("--play=") && !value.empty()) orders.plays.push_back(value);
        if (word.starts_with("--trial=")) orders.trial = value;
        if (word.starts_with("--output=")) orders.output = value;
        if (word.starts_with("--wander=")) orders.acts = int(numberIn(value));
        if (word.starts_with("--seed=")) orders.seed = unsigned(numberIn(value));
        orders.isNew |= word == "--new";
        orders.lies |= word == "--lies";
        orders.lag |= word == "--lag";
        orders.hasty |= word == "--hasty";
        orders.fluent |= word == "--fluent";
    }
    return orders;
}

// Nobody catches an exception of the game: it ends the process where it was thrown, with its stack.
int perform() {
    watchForCrashes([] { performance->tellWhere(); });
    engine::hooks::exitProcess = [](int) { std::abort(); };
    return performance->run();
}
}  // namespace

extern "C" JNIEXPORT jint JNICALL Java_engine_host_Main_drive(JNIEnv* env, jclass, jobjectArray words) {
    unsetenv("LD_PRELOAD");  // the sanitizer is not for the programs that are started from here
    setvbuf(stdout, nullptr, _IOLBF, 0);
    connectTournament();
    try {
        performance = new Performance(ordersIn(env, words));
    } catch (const Failure& failure) {
        std::puts(failure.what());
        return Performance::failed;
    }
    return perform();
}
