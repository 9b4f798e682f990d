#include "playground/play/Crashes.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <pthread.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <thread>

namespace play {

namespace {
constexpr int deepestStack = 48;
constexpr int longestFrame = 90, longestReport = 120;  // seconds of real time

std::atomic<long> progress;
std::atomic<bool> hangs;
void (*reportActs)();

// Only the library's own frames. Takes no memory from the heap, which may be what is broken.
void printStack() {
    void* frames[deepestStack];
    char offsets[deepestStack][20];
    Dl_info own, found;
    dladdr(reinterpret_cast<void*>(printStack), &own);
    const char* command[deepestStack + 4] = {"addr2line", "-Cfipse", own.dli_fname};
    int words = 3;
    bool hasLeftHandler = false;
    for (int i = 0, count = backtrace(frames, deepestStack); i < count; ++i) {
        const bool isOwn = dladdr(frames[i], &found) && found.dli_fbase == own.dli_fbase;
        hasLeftHandler |= i > 1 && !isOwn;
        if (!isOwn || !hasLeftHandler) continue;
        const long offset = static_cast<char*>(frames[i]) - static_cast<char*>(own.dli_fbase);
        std::snprintf(offsets[i], sizeof offsets[i], "%lx", offset - 1);  // a return address lies behind its call
        command[words++] = offsets[i];
    }
    if (words == 3) return;
    const pid_t printer = vfork();
    if (printer == 0) {
        execvp(command[0], const_cast<char**>(command));
        _exit(1);
    }
    waitpid(printer, nullptr, 0);
}

// The Java VM takes the other signals itself, and aborts when one is not its own.
void aborted(int) {
    alarm(longestReport);
    reportActs();
    std::puts(hangs ? "the game hangs in" : "the game crashed in");
    std::fflush(stdout);
    printStack();
    _exit(1);
}

void watch(pthread_t game) {
    prctl(PR_SET_NAME, "watchdog");
    for (long seen = -1; seen != progress; sleep(longestFrame)) seen = progress;
    hangs = true;
    pthread_kill(game, SIGABRT);
}
}  // namespace

void watchForCrashes(void (*report)()) {
    void* first;
    backtrace(&first, 1);  // loads the unwinder while that is safe
    reportActs = report;
    std::signal(SIGABRT, aborted);
    std::thread(watch, pthread_self()).detach();
}

void noteProgress() {
    ++progress;
}

}  // namespace play
