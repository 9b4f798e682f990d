// The game's resource files by their logical names, out of archives, the cache folder or the download server. Engine
// readers find them here by themselves; ask directly only for a path or to fetch ahead. Any thread after init().
//
// A file in the cache folder carries its content name (core/resources/ArchiveIndex.h), so a new version never meets an
// old copy.
#pragma once

#include "core/Names.h"
#include "core/resources/ArchiveIndex.h"
#include "engine/files/FileFallback.h"

#include <atomic>
#include <chrono>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {
class Object;
}  // namespace engine

namespace Zelvan {

class Archive;
class Downloads;
class ZVFileHelperDelegate;

class ZVFileHelper : public FileFallback {
public:
    static ZVFileHelper* _instance();  // made on the main thread; tests delete it to start anew
    ~ZVFileHelper() override;

    void init();  // ends the process when the version table or a patch is missing
    static bool isAlreadyInit();
    bool isInitialised() override { return ready_; }

    // The index.
    const ArchiveEntry* findFileInfoByFileName(const char* name) const;
    bool isFileExists(const char* name) override;
    bool isFileNeedsDownload(const char* name) override;
    bool isFar(const char* name) override;
    std::string getFileContentMD5ByFileName(const char* name) const;
    std::string getActualFileName(const char* name) const;  // the content name; "" for a name that may not be one
    static bool isMD5Str(const char* name);

    // The files. Null or "" when there is none; getFileData fetches only with a mode.
    unsigned char* getFileData(const char* name, const char* mode, unsigned long* size) override;
    std::string extractFile(const char* name) override;  // from an archive into the cache folder
    // The same, and from the download server: once it is stopped it breaks off. The main thread waits for the
    // server. When that was in vain, the game first goes on for several times as long; when the server only lacks the
    // file, others still come.
    std::string getRemoteFile(const char* name) override { return getRemoteFile(name, nullptr); }
    std::string getRemoteFile(const char* name, const std::atomic<bool>* isStopped);

    // Into the cache folder, during the call. Without a digest the file must match its own content name. Attempts: 0
    // for the usual three; the main thread always makes one.
    std::string remoteUrlForFile(const char* file, const char* folder = nullptr) const;
    bool download_file(const char* name, bool askSize);
    bool download_file(const char* url, const char* name, bool askSize, int attempts, const char* md5);
    void setDelegate(ZVFileHelperDelegate* delegate);  // not held

    // Unused.
    bool checkMD5(const char* name, const char* md5);
    void removeDelegate() { setDelegate(nullptr); }
    static std::string MD5ToStr(const unsigned char* digest);
    static std::string MD5ToChar(const std::string& text);  // and back into 16 bytes
    // JSON as boxes, for the caller to release. jsonToObject (core/Files.h) is the easier door.
    static Object* dictionaryWithRawData(const char* bytes, unsigned length);

private:
    ZVFileHelper();
    void initCommonSearchPath();
    bool initFPTable();
    void initFileTable();
    const ArchiveEntry* findListed(const char* name) const;
    bool readPacked(const ArchiveEntry& entry, std::string& bytes) const;

    const std::string folder_;  // the cache folder, ends with "/"
    const std::unique_ptr<Downloads> downloads_;
    std::vector<std::pair<int, std::unique_ptr<Archive>>> archives_;  // with their versions, as the table names them
    ArchiveIndex index_;
    std::map<std::string, std::chrono::steady_clock::time_point> mayWaitAgain_;  // the main thread, by file
    std::atomic<bool> ready_ = false;
};

}  // namespace Zelvan
