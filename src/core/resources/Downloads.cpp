/*
 * Fetches files over HTTP into a folder and tries again depending on how the last attempt ended.
 * fetch decides on the number of tries and the pauses, attempt waits for its turn at the name, and
 * fetchFile writes, checks and renames. Threads share the set of names being made, guarded by
 * lock_, and the count of attempts in vain. The main thread gets one try, does not rest between
 * tries and waits at most two seconds for another thread's turn.
 */
#include "core/resources/Downloads.h"

#include "core/Files.h"
#include "core/Text.h"
#include "core/resources/ZVFileHelperDelegate.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Clock.h"
#include "engine/platform/MainThread.h"
#include "network/ZVHTTPRequest.h"

#include <chrono>
#include <cstdio>
#include <fstream>
#include <thread>

namespace Zelvan {

namespace {
constexpr std::chrono::seconds longestWaitForOthers(2);
constexpr int usualAttempts = 3;
constexpr int mostInVain = 9;          // then a scene's files no longer keep the player waiting one by one
constexpr unsigned fewBytes = 30'000;  // of half a minute; a server that sends less only keeps the player waiting

// The main thread draws the game meanwhile, or would.
void rest(int seconds) {
    if (!engine::MainThread::isCurrent()) std::this_thread::sleep_for(std::chrono::seconds(seconds));
}

struct Progress : ZVHTTPRequestDelegate {
    std::atomic<unsigned>& bytes;
    ZVFileHelperDelegate* const watcher;

    Progress(std::atomic<unsigned>& bytes, ZVFileHelperDelegate* watcher) : bytes(bytes), watcher(watcher) {}
    void httpReturnError(ZVHTTPRequest*, int) override {}
    void downloadUpdated(unsigned total, unsigned, unsigned taken, float percent) override {
        // The counter belongs to the Downloads object and outlives this file, so the watcher is
        // told a running sum.
        bytes += taken;
        if (watcher) watcher->filesProgress(1, total, bytes, percent / 100);
    }
};
}  // namespace

Fetching Downloads::fetch(const Wanted& wanted) {
    const std::string &url = wanted.url, &name = wanted.name;
    // A name that would lead out of the folder is refused before anything is created or requested.
    if (url.empty() || !staysInFolder(name) || !makeFolderOf(folder_ + name)) return Fetching::refused;
    const bool isMain = engine::MainThread::isCurrent();
    while (!isMain && engine::Director::isPaused()) std::this_thread::sleep_for(std::chrono::milliseconds(50));

    ZVFileHelperDelegate* const watcher = watcher_;
    Progress progress(resumedBytes_, watcher);
    Fetching outcome = Fetching::unreachable;
    const int usual = inVain_ < mostInVain ? usualAttempts : 1;
    // The main thread's single try comes before the caller's own number, and that before the usual
    // one.
    int left = isMain ? 1 : wanted.attempts > 0 ? wanted.attempts : usual;
    const auto isStopped = [&] { return wanted.isStopped && *wanted.isStopped; };
    while (left > 0 && !isStopped()) {
        ZVHTTPRequest request(url, &progress);
        request.needRemoteFileSize = wanted.askSize;
        request.fileSize = wanted.size;
        request.isStopped = wanted.isStopped;
        outcome = attempt(request, wanted);
        if (isStopped()) return outcome;
        // Counts across files: nine unreachable attempts in a row cut later files to one try, and
        // any other outcome sets it back to 0. An attempt that was stopped does not count.
        inVain_ = outcome == Fetching::unreachable ? inVain_ + 1 : 0;
        if (outcome == Fetching::done || outcome == Fetching::noRoom) return outcome;
        // Enough bytes came to show that the server is working, so this try is not used up.
        if (outcome == Fetching::unfinished && !isMain) continue;
        --left;
        if (outcome == Fetching::refused) {
            // Leaves a note beside the wanted file, such as "1001.png.404.txt". A refusal is
            // final: there is no further try.
            recordDownload(formatText("%s%s.%d.txt", folder_.c_str(), name.c_str(), request.getResponseCode()), name,
                           url);
            rest(1);
            return outcome;
        }
        if (outcome == Fetching::damaged && watcher) watcher->filesStatus("清点有误！重新搬运...");
        // 6 seconds for a server that can't be reached; otherwise 5 if someone is watching, or
        // none.
        if (left > 0) rest(outcome == Fetching::unreachable ? 6 : watcher ? 5 : 0);
    }
    if (watcher) watcher->filesGivenUp(name.c_str());
    return outcome;
}

Fetching Downloads::attempt(ZVHTTPRequest& request, const Wanted& wanted) {
    // Held until this attempt returns, so two threads here never write the same unchecked file. It
    // is given back before fetch rests.
    const Turn turn(*this, wanted.name);
    // Happens on the main thread alone, when its two seconds are over; other threads wait until
    // they have the turn.
    if (!turn) return Fetching::unfinished;
    const std::string path = folder_ + wanted.name;
    // Another thread may just have fetched it.
    if (!wanted.md5.empty() && md5File(path) == wanted.md5) return Fetching::done;
    return fetchFile(request, path, wanted.md5, watcher_);
}

std::string downloadUrl(const std::string& server, const std::string& folder, const std::string& file,
                        const std::string& version) {
    // Folder "res", file "a.png" and version "7" give "res/a.png?7" after the server. Without a
    // version the number changes every 1800 seconds, so a cache on the way can't answer with an
    // old copy for longer than that.
    const std::string start = server.ends_with('/') ? server : server + "/";
    return start + (folder.empty() ? "" : folder + "/") + file + "?" +
           (version.empty() ? std::to_string(engine::Clock::seconds() / 1800) : version);
}

Fetching fetchFile(ZVHTTPRequest& request, const std::string& path, const std::string& md5,
                   ZVFileHelperDelegate* watcher) {
    // Nobody may open the file under its own name before it is known to be right.
    const std::string unchecked = path + ".new";
    request.setWriteFile(unchecked);
    if (!request.perform()) {
        if (request.getFailure() == ZVHTTPRequest::fileTooLong) return Fetching::damaged;
        if (request.getFailure() == ZVHTTPRequest::noRoom) return Fetching::noRoom;
        // The bytes that arrived tell a dead connection from a broken one: 29,999 count as
        // unreachable, 30,000 as unfinished. The unchecked file is not removed here.
        return request.getArrivedBytes() < fewBytes ? Fetching::unreachable : Fetching::unfinished;
    }
    const int status = request.getResponseCode();
    // 206 is the answer to a request for part of a file, so it counts as success like 200.
    if (status != 200 && status != 206) return Fetching::refused;
    if (watcher) watcher->filesStatus("清点粮草中...");
    const bool isRight = md5.empty() || md5File(unchecked) == md5;
    // The order matters: the bytes are checked, then brought to disk, and only then does the
    // rename put them under the real name in one step. A failure of any of the three drops the
    // file and counts as damaged.
    if (isRight && bringToDisk(unchecked) && std::rename(unchecked.c_str(), path.c_str()) == 0) return Fetching::done;
    std::remove(unchecked.c_str());
    return Fetching::damaged;
}

Downloads::Turn::Turn(Downloads& downloads, const std::string& name) : downloads_(downloads), name_(name) {
    std::unique_lock lock(downloads.lock_);
    // Runs under the lock at each wake-up; the insertion succeeds for one thread and fails for
    // others while the name is in the set.
    const auto take = [&] { return isHeld_ = downloads.beingMade_.insert(name).second; };
    if (engine::MainThread::isCurrent())
        downloads.freed_.wait_for(lock, longestWaitForOthers, take);
    else
        downloads.freed_.wait(lock, take);
}

Downloads::Turn::~Turn() {
    // A turn that was not obtained must not release the name, which still belongs to another
    // thread.
    if (!isHeld_) return;
    {
        std::lock_guard lock(downloads_.lock_);
        downloads_.beingMade_.erase(name_);
    }
    // Wakes all, since the waiting threads may want different names and a single wake-up could
    // reach the wrong one.
    downloads_.freed_.notify_all();
}

void recordDownload(const std::string& path, const std::string& name, const std::string& url) {
    const std::tm now = engine::Clock::local(engine::Clock::seconds());
    // Appends, so repeated refusals gather in one file. Years in tm count from 1900 and months
    // from 0.
    std::ofstream(path, std::ios::app) << formatText("[%d-%d-%d %d:%d:%d] Download File: %s\nRemote URL: %s\n\n",
                                                     now.tm_year + 1900, now.tm_mon + 1, now.tm_mday, now.tm_hour,
                                                     now.tm_min, now.tm_sec, name.c_str(), url.c_str());
}

}  // namespace Zelvan
