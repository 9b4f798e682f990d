// A second road to resources: a local copy, else a zip archive that holds the names of one checksum, else the resource
// server that the Java side names. Nothing in this build takes it yet; the game's files come through ZVFileHelper.
#pragma once

#include <mutex>
#include <string>
#include <string_view>

namespace Zelvan {

class ZVResource {
public:
    static ZVResource* _instance();
    ZVResource();

    // Where the file can be read from: an absolute path, the name itself for one in an archive, or "". Fetches it
    // during the call, and with a list or a map the pictures that it names.
    std::string realPath(const std::string& name, const std::string& folder = "", const std::string& md5 = "");
    std::string remoteUrlForFile(const std::string& file, const std::string& folder, const std::string& version) const;

    std::string getAndroidResourcesDir(const std::string& key) const;
    // "role_night.plist" for "role.plist" and "_night", when there is one; else the name itself.
    std::string getPathForSuffix(const std::string& name, const std::string& suffix) const;
    static bool checkDirExists(const std::string& path, bool create, unsigned short mode);

    static bool isLoadFileFromDat(const std::string& name);
    bool LoadFileFromDat(const std::string& name, std::string& bytes) const;

    static void clearLogFile();
    static void logFileDownload(const std::string& name, const std::string& url);

    // Unused.
    std::string fetchPatch(const std::string& name, const std::string& md5);
    const std::string& getDataStorePath() const { return root_; }
    static bool checkFileExists(const std::string& path, std::string* md5 = nullptr);
    // Only the members whose names hold the filter; "" for none.
    static void unzipFileToTargetDir(const std::string& zip, const std::string& filter, const std::string& folder);
    // Packed pictures on the disk.
    bool jxrCacheExist(const std::string& name) const;
    bool setCache(std::string_view bytes, const std::string& name) const;

private:
    std::string localPath(const std::string& name, const std::string& prefix, const std::string& md5) const;
    void fetchPictures(const std::string& path, const std::string& name, const std::string& folder);
    bool download(const std::string& url, const std::string& path, const std::string& md5);

    const std::string root_, pictures_, server_;
    const bool mayUseMobileData_;
    bool refusedMobileData_ = false;
    std::recursive_mutex lock_;  // one download at a time; a list fetches its pictures meanwhile
};

}  // namespace Zelvan
