// Where the Java host hands over: it has loaded the library and opened the view, and the play does the rest.
// scripts/play gives the orders.
#include "engine/files/Files.h"
#include "engine/platform/Clock.h"
#include "engine/platform/JavaTexts.h"
#include "playground/play/Actor.h"
#include "playground/play/Crashes.h"

#include <cstdio>
#include <cstdlib>
#include <fstream>

using namespace engine;

namespace play {

namespace {
constexpr int passed = 0, failed = 1, wantsRestart = 75;
constexpr char firstMorning[] = "clock 2030-01-02 10:00";  // plays don't depend on when they are played

using Orders = std::map<std::string, std::string>;

Line current;

void reportLine() {
    std::printf("%s: %s %s: ", current.origin.c_str(), current.act.c_str(), current.rest.c_str());
}

// Where a play goes on after `restart`, which is another process on the same phone.
struct Bookmark {
    std::size_t line = 0;
    long long time = 0;

    static std::string path() { return Files::writablePath() + "bookmark"; }
    static Bookmark read() {
        Bookmark mark;
        std::ifstream(path()) >> mark.line >> mark.time;
        return mark;
    }
    void write() const { std::ofstream(path()) << line << ' ' << time; }
};

int perform(Orders& orders, Phone& phone, Actor& actor) {
    const std::vector<Line> lines = orders["--play"].empty() ? std::vector<Line>() : readPlay(orders["--play"]);
    const Bookmark mark = Bookmark::read();
    actor.perform(Line::of(firstMorning));
    if (mark.time) Clock::set(mark.time);
    if (orders.contains("--new")) actor.perform(Line::of("new"));

    for (std::size_t i = 0; i < lines.size(); ++i) {
        current = lines[i];
        if (i < mark.line && current.act != "new" && current.act != "size" && current.act != "patience") continue;
        if (current.act != "restart") {
            actor.perform(current);
            continue;
        }
        actor.arrive();
        phone.leaveFor(0);  // the game saves what it wants to keep
        Bookmark{i + 1, Clock::microseconds()}.write();
        return wantsRestart;
    }
    actor.arrive();
    return passed;
}

int drive(Orders orders) {
    unsetenv("LD_PRELOAD");  // the sanitizer is not for the programs that are started from here
    setvbuf(stdout, nullptr, _IOLBF, 0);
    const std::string shots = orders["--shots"];
    // Never destroyed: the game's threads run until the process ends.
    auto& findings = *new Findings(shots + ".found");
    auto& phone = *new Phone(Files::writablePath(), findings);
    Actor actor(phone, findings, shots);
    watchForCrashes(reportLine);
    try {
        return perform(orders, phone, actor);
    } catch (const Failure& failure) {
        reportLine();
        std::puts(failure.what());
    }
    if (!phone.isStarted()) return failed;
    std::fputs(Screen().description().c_str(), stdout);
    actor.perform(Line::of("shot failed"));
    return failed;
}
}  // namespace

}  // namespace play

extern "C" JNIEXPORT jint JNICALL Java_engine_host_Main_drive(JNIEnv* env, jclass, jobjectArray words) {
    play::Orders orders;
    for (jsize i = 0; i < env->GetArrayLength(words); ++i) {
        const std::string word = textOf(env, static_cast<jstring>(env->GetObjectArrayElement(words, i)));
        const std::size_t sign = std::min(word.find('='), word.size());
        orders[word.substr(0, sign)] = word.substr(std::min(sign + 1, word.size()));
    }
    return play::drive(orders);
}
