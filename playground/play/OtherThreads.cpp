#include "playground/play/OtherThreads.h"

#include <dirent.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/prctl.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <string>
#include <thread>

// Small writes would be held back for 40 ms of real time, many seconds of the game's, while every thread looks idle.
// So the linker sends whoever makes a socket here.
extern "C" int __real_socket(int domain, int type, int protocol);
extern "C" int __wrap_socket(int domain, int type, int protocol) {
    const int made = __real_socket(domain, type, protocol), yes = 1;
    if (made >= 0) setsockopt(made, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    return made;
}

namespace play {

namespace {
using namespace std::chrono_literals;

constexpr char ownName[] = "game";  // threads inherit it, and those of libraries take one of their own
constexpr char movieName[] = "movie";
constexpr auto longestWork = 60s;

std::string about(int thread, const char* subject) {
    const int file = open(("/proc/self/task/" + std::to_string(thread) + "/" + subject).c_str(), O_RDONLY);
    if (file < 0) return "";
    char text[4096];
    const ssize_t length = read(file, text, sizeof text);
    close(file);
    return {text, std::size_t(std::max<ssize_t>(length, 0))};
}

std::string field(const std::string& status, const std::string& name) {
    const std::size_t at = status.find(name + ":\t"), from = at + name.size() + 2;
    return at == status.npos ? "" : status.substr(from, status.find('\n', from) - from);
}

// It goes on by itself.
bool pauses(int thread) {
    return std::atol(about(thread, "syscall").c_str()) == SYS_clock_nanosleep;
}
}  // namespace

OtherThreads::OtherThreads() : foreign_{gettid()} {
    prctl(PR_SET_NAME, ownName);
}

bool OtherThreads::areWaiting(Turns& turns) {
    DIR* threads = opendir("/proc/self/task");
    bool waiting = true;
    while (const dirent* entry = waiting ? readdir(threads) : nullptr) {
        const int thread = std::atoi(entry->d_name);
        if (!thread || foreign_.contains(thread)) continue;
        const std::string status = about(thread, "status"), name = field(status, "Name");
        if (!status.empty() && name != ownName && name != movieName) {
            foreign_.insert(thread);
            continue;
        }
        const long count = turns[thread] = std::atol(field(status, "\nvoluntary_ctxt_switches").c_str());
        const bool hasRun = !whenIdle_.contains(thread) || whenIdle_[thread] != count;
        waiting = field(status, "State").starts_with('S') && !(hasRun && pauses(thread));
    }
    closedir(threads);
    return waiting;
}

// Threads are looked at one after the other, and may wake each other meanwhile: two looks must agree.
void OtherThreads::waitUntilIdle() {
    const auto end = std::chrono::steady_clock::now() + longestWork;
    while (std::chrono::steady_clock::now() < end) {
        Turns turns;
        if (!areWaiting(turns))
            std::this_thread::sleep_for(200us);
        else if (turns == whenIdle_)
            return;
        else
            whenIdle_ = turns;
    }
}

}  // namespace play
