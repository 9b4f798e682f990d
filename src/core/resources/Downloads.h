// Fetches files from the download server into one folder, during the call and on the calling thread.
#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <set>
#include <string>

namespace Zelvan {

class ZVFileHelperDelegate;
class ZVHTTPRequest;

enum class Fetching {
    done,
    damaged,
    refused,
    unreachable,
    unfinished,  // but under way: the next attempt goes on from there
    noRoom       // on the phone
};

class Downloads {
public:
    explicit Downloads(const std::string& folder) : folder_(folder) {}

    struct Wanted {
        std::string url, name, md5;
        std::size_t size = 0;  // 0: unknown
        int attempts = 0;      // in vain; 0 for the usual three, or one while all have been in vain for long
        bool askSize = false;
        const std::atomic<bool>* isStopped = nullptr;  // then it breaks off, and the next one goes on from there
    };
    // The file appears whole and with this MD5, or what stood under its name stays. One that is right already is not
    // fetched again. The main thread makes one attempt and never sleeps. What it returns is how the last one ended.
    Fetching fetch(const Wanted& wanted);
    ZVFileHelperDelegate* getWatcher() const { return watcher_; }
    void setWatcher(ZVFileHelperDelegate* watcher) { watcher_ = watcher; }

    // Held while a file of this name is made, by one transfer or out of an archive. The main thread doesn't wait long
    // for somebody else's, which may take minutes: then it has none.
    class Turn {
    public:
        Turn(Downloads& downloads, const std::string& name);
        ~Turn();
        Turn(const Turn&) = delete;
        Turn& operator=(const Turn&) = delete;
        explicit operator bool() const { return isHeld_; }

    private:
        Downloads& downloads_;
        const std::string name_;
        bool isHeld_ = false;
    };

private:
    Fetching attempt(ZVHTTPRequest& request, const Wanted& wanted);

    const std::string folder_;
    std::atomic<ZVFileHelperDelegate*> watcher_ = nullptr;
    std::atomic<unsigned> resumedBytes_ = 0;
    std::atomic<int> inVain_ = 0;  // attempts since a server last answered
    std::mutex lock_;
    std::condition_variable freed_;
    std::set<std::string> beingMade_;
};

// Where a server has the file. Caches on the way keep the address for half an hour, or for as long as the version
// stays.
std::string downloadUrl(const std::string& server, const std::string& folder, const std::string& file,
                        const std::string& version = "");

// One transfer. The file appears whole and with this MD5, or stays as it was; "" asks for none.
Fetching fetchFile(ZVHTTPRequest& request, const std::string& path, const std::string& md5,
                   ZVFileHelperDelegate* watcher = nullptr);

// Adds what was fetched, from where and when to a text file. A place that can't be written is no error.
void recordDownload(const std::string& path, const std::string& name, const std::string& url);

}  // namespace Zelvan
