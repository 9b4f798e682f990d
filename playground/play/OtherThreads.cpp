#include "playground/play/OtherThreads.h"

#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/prctl.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <string>
#include <thread>
#include <utility>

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
constexpr int looksPerSearch = 50;

constexpr char allThreads[] = "/proc/self/task/";

bool isOwn(const std::filesystem::path& thread) {
    std::string name;
    std::getline(std::ifstream(thread / "comm"), name);
    return name == ownName || name == movieName;
}

// A pause ends by itself, and so does a wait for the disk or for memory.
bool goesOnByItself(long call) {
    constexpr long lasting[] = {
        SYS_futex, SYS_ppoll,  SYS_pselect6,   SYS_epoll_pwait, SYS_accept, SYS_accept4, SYS_recvmsg, SYS_recvfrom,
#ifdef SYS_poll
        SYS_poll,  SYS_select, SYS_epoll_wait,
#endif
    };
    return std::ranges::count(lasting, call) == 0;
}

// In nanoseconds. The kernel numbers the clock of a thread so.
long long timeWorked(int thread) {
    timespec time{};
    clock_gettime(clockid_t(~unsigned(thread) << 3 | 6), &time);
    return time.tv_sec * 1'000'000'000LL + time.tv_nsec;
}
}  // namespace

OtherThreads::OtherThreads() : folder_(open(allThreads, O_RDONLY | O_CLOEXEC)) {
    prctl(PR_SET_NAME, ownName);
}

// The folder has a link for every thread. This runs several times a frame, so files stay open.
void OtherThreads::findThreads() {
    struct stat folder {};
    fstat(folder_, &folder);
    if (std::exchange(links_, folder.st_nlink) == folder.st_nlink) return;
    for (const auto& [thread, file] : doings_) close(file);
    doings_.clear();
    for (const auto& entry : std::filesystem::directory_iterator(allThreads)) {
        const int thread = std::stoi(entry.path().filename());
        if (thread != gettid() && isOwn(entry))
            doings_[thread] = open((entry.path() / "syscall").c_str(), O_RDONLY | O_CLOEXEC);
    }
}

bool OtherThreads::areWaiting(Work& work) {
    findThreads();
    for (const auto& [thread, file] : doings_) {
        char doing[16] = {};  // "running", or the number of the system call in which it waits; -1 for a page of memory
        if (pread(file, doing, sizeof doing - 1, 0) <= 0) {
            links_ = 0;  // it has ended, and another may have begun
            return false;
        }
        if (!std::isdigit(doing[0]) || goesOnByItself(std::atol(doing))) return false;
        work[thread] = timeWorked(thread);
    }
    return true;
}

// Threads are looked at one after the other, and may wake each other meanwhile: two looks must agree.
void OtherThreads::waitUntilIdle() {
    const auto end = std::chrono::steady_clock::now() + longestWork;
    for (int looks = 1; std::chrono::steady_clock::now() < end; ++looks) {
        if (looks % looksPerSearch == 0) links_ = 0;  // a library's thread may have taken its own name by now
        Work work;
        if (!areWaiting(work))
            std::this_thread::sleep_for(200us);
        else if (work == whenIdle_)
            return;
        else
            whenIdle_ = work;
    }
}

}  // namespace play
