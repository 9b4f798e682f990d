// Fetches files from the download server into one folder, during the call and on the calling thread. One thread at a
// time makes a file of a given name.
#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <set>
#include <string>

namespace Zelvan {

class ZVFileHelperDelegate;

class Downloads {
public:
    explicit Downloads(const std::string& folder) : folder_(folder) {}

    // False when it didn't come in as many attempts, or its MD5 is another. An older file of the name then stays.
    bool fetch(const std::string& url, const std::string& name, bool askSize, int attempts, const std::string& md5);

    // Held while a file of this name is made, by download or out of an archive.
    class Turn {
    public:
        Turn(Downloads& downloads, const std::string& name);
        ~Turn();
        Turn(const Turn&) = delete;
        Turn& operator=(const Turn&) = delete;

    private:
        Downloads& downloads_;
        const std::set<std::string>::iterator name_;
    };

    std::atomic<ZVFileHelperDelegate*> watcher = nullptr;

private:
    enum Outcome { done, damaged, unreachable, refused };
    Outcome attempt(const std::string& url, const std::string& name, bool askSize, const std::string& md5);
    void noteRefusal(const std::string& url, const std::string& name, int status) const;

    const std::string folder_;
    std::atomic<unsigned> bytes_ = 0;
    std::mutex lock_;
    std::condition_variable freed_;
    std::set<std::string> beingMade_;
};

}  // namespace Zelvan
