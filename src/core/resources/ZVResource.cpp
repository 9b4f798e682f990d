/*
 * Finds a resource on the disk, in a zip archive or on the resource server, in that order, and
 * fetches the pictures that lists and maps name. realPath leads through these steps: localPath
 * checks the folders, LoadFileFromDat the archives, and download asks the server while lock_ is
 * held. A 404 leaves an empty mark beside the place of the file, and localPath reads that mark
 * later to spare the server. fetchPictures calls realPath again for each picture, so one request
 * can fetch several files.
 */
#include "core/resources/ZVResource.h"

#include "core/Files.h"
#include "core/Screen.h"
#include "core/Settings.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVMD5.h"
#include "core/java/ZVJniCommon.h"
#include "core/resources/Downloads.h"
#include "core/resources/JXR_Decompressor.h"
#include "engine/files/Files.h"
#include "engine/files/TiledMap.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "network/ZVHTTPRequest.h"

#include <sys/stat.h>
#include <zlib.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

namespace Zelvan {

namespace {
constexpr int mobileNetwork = 3;  // as Java counts
constexpr int attempts = 3;
constexpr char refusal[] = ".404";  // stands beside a file that the server doesn't have

bool holds(const std::string& text, const char* part) {
    return text.find(part) != text.npos;
}

// "ui_role.pvr.ccz" gives "ui_role-hd.pvr.ccz": the large pictures of the panels.
std::string largePicture(const std::string& name) {
    const bool isPanel = holds(name, "ui_") || holds(name, "z21");
    if (!isPhone() || !isPanel || holds(name, "-hd.")) return name;
    std::size_t dot = name.rfind('.');
    if (dot == name.npos) return name + "-hd";
    const std::string end = name.substr(dot);
    // In "ui_role.pvr.ccz" the last dot is at 11 and the one before it at 7, so "-hd" goes in at
    // 7. "ui_role.ccz" has a single dot and becomes "ui_role-hd.ccz". A dot at 0 is left alone, as
    // dot - 1 would wrap round.
    if ((end == ".ccz" || end == ".gz") && dot > 0 && name.rfind('.', dot - 1) != name.npos)
        dot = name.rfind('.', dot - 1);
    return name.substr(0, dot) + "-hd" + name.substr(dot);
}

// The picture that a sheet's list names; "" when it names none.
std::string pictureOf(const std::string& list) {
    Object* const sheet = dictOf(Files::plist(list), "metadata");
    // The format number tells where the name stands: for 2 in the metadata itself, for 3 one level
    // deeper under "target".
    switch (numOf(sheet, "format")) {
        case 2: return textOf(sheet, "realTextureFileName");
        case 3: return textOf(dictOf(sheet, "target"), "name");
        default: return "";
    }
}
}  // namespace

ZVResource* ZVResource::_instance() {
    static ZVResource instance;
    return &instance;
}

// pictures_ is built from root_, so root_ must stay declared first. The setting for mobile data is
// read once here; a later change doesn't reach this object.
ZVResource::ZVResource()
    : root_(ZVJniCommon::getCacheDir()),
      pictures_(root_ + ".Cache/"),
      server_(ZVJniCommon::getStandardJniByteToString("getResourceURI")),
      mayUseMobileData_(UserDefaults::getBool("download_via3g")) {
    checkDirExists(pictures_, true, 0700);
    clearLogFile();
}

std::string ZVResource::realPath(const std::string& name, const std::string& folder, const std::string& md5) {
    // A name with ".404" in it is turned away, as it could be taken for the mark of another file.
    if (!staysInFolder(name) || holds(name, refusal)) return "";
    const std::string prefix = folder.empty() ? "" : folder + "_";
    const std::string local = localPath(name, prefix, md5);
    // localPath answers with the bare ".404" when it found a mark and no fitting copy. Neither the
    // archives nor the server are then asked.
    if (local == refusal) return "";
    if (!local.empty()) {
        fetchPictures(local, name, folder);
        return local;
    }
    std::string packed;
    // The bytes only prove that the archive has the file and are dropped. The name that goes back
    // is not a path on the disk.
    if (isLoadFileFromDat(name) && LoadFileFromDat(name, packed)) return name;

    // fetchPictures below may come back here on the same thread and lock again, which a plain
    // mutex doesn't allow.
    std::lock_guard lock(lock_);
    const std::string path = getAndroidResourcesDir(name) + prefix + name;
    if (download(remoteUrlForFile(name, folder, md5), path, md5)) fetchPictures(path, name, folder);
    // The disk decides, not the outcome of the download: an older copy at this path still serves
    // after a failed one.
    return Files::exists(path) ? path : "";
}

std::string ZVResource::localPath(const std::string& name, const std::string& prefix, const std::string& md5) const {
    bool isRefused = false;
    // The folder by first letter goes before the root. A mark in one of them doesn't end the
    // search, since the other may still hold a fitting copy.
    for (const std::string& folder : {getAndroidResourcesDir(name), root_}) {
        const std::string path = folder + prefix + name;
        if (Files::exists(path) && (md5.empty() || md5File(path) == md5)) return path;
        isRefused = isRefused || Files::exists(path + refusal);
    }
    return isRefused ? refusal : "";
}

void ZVResource::fetchPictures(const std::string& path, const std::string& name, const std::string& folder) {
    // A list that names lists, or itself, would lead on for ever.
    const auto fetch = [&](const std::string& picture) {
        if (!picture.ends_with(".plist") && !picture.ends_with(".tmx")) realPath(picture, folder);
    };
    if (name.ends_with(".plist")) {
        const std::string picture = pictureOf(path), large = largePicture(name);
        if (!picture.empty()) fetch(largePicture(picture));
        // This calls realPath directly because fetch turns lists away. It ends after one step:
        // "ui_role.plist" leads to "ui_role-hd.plist", and largePicture leaves a name with "-hd."
        // as it is.
        if (large != name) realPath(large, folder);
    }
    TiledMap* const map = name.ends_with(".tmx") ? TiledMap::load(path) : nullptr;
    if (!map) return;
    // Only the last part of the path counts. Without a slash rfind gives npos, and npos + 1 is 0,
    // so the whole name stays.
    for (const std::string& picture : map->images()) fetch(picture.substr(picture.rfind('/') + 1));
}

std::string ZVResource::fetchPatch(const std::string& name, const std::string& md5) {
    if (!staysInFolder(name)) return "";
    const std::string path = root_ + name;
    // The check is under the lock too, so a second caller waits and then finds the file instead of
    // fetching it again.
    std::lock_guard lock(lock_);
    const bool isThere = Files::exists(path) && (md5.empty() || md5File(path) == md5);
    return isThere || download(remoteUrlForFile(name, "", ""), path, md5) ? path : "";
}

bool ZVResource::download(const std::string& url, const std::string& path, const std::string& md5) {
    // Both callers hold lock_, which guards refusedMobileData_. The flag is not cleared again, so
    // only one download is turned away for each object.
    if (!mayUseMobileData_ && !refusedMobileData_ && ZVJniCommon::getNetState() == mobileNetwork) {
        refusedMobileData_ = true;  // the player is asked; the next call goes ahead
        return false;
    }
    logFileDownload(path, url);
    // With a single attempt the main thread doesn't reach the sleep or the dialog below.
    const int limit = MainThread::isCurrent() ? 1 : attempts;
    bool isDone = false, isMissing = false;
    int attempt = 0;
    for (; attempt < limit && !isDone && !isMissing; ++attempt) {
        if (attempt > 0) {
            log("retrying download %s", path.c_str());
            if (attempt == 1) ZVJniCommon::showProgressDialog("", "资源加载错误");
            std::this_thread::sleep_for(std::chrono::seconds(1));
        }
        ZVHTTPRequest request(url, nullptr);
        const Fetching outcome = fetchFile(request, path, md5);
        isDone = outcome == Fetching::done;
        // A 404 ends the loop at once, while other failures use up the remaining attempts.
        isMissing = outcome == Fetching::refused && request.getResponseCode() == 404;
    }
    // attempt is counted up after each pass, so more than 1 means that a second pass ran and
    // opened the dialog.
    if (attempt > 1) ZVJniCommon::closeProgressDialog();
    if (isMissing) writeAtomically(path + refusal, "");
    return isDone;
}

std::string ZVResource::remoteUrlForFile(const std::string& file, const std::string& folder,
                                         const std::string& version) const {
    return downloadUrl(server_, folder, file, version);
}

std::string ZVResource::getAndroidResourcesDir(const std::string& key) const {
    // "Role.png" and "role.png" both go into ".r/", and an empty key goes into "._/". The folder
    // is made on the way, even for a mere lookup.
    const char first = key.empty() || key[0] < 0 ? '_' : key[0];
    const std::string folder = root_ + "." + static_cast<char>(first >= 'A' && first <= 'Z' ? first + 32 : first) + "/";
    checkDirExists(folder, true, 0775);
    return folder;
}

std::string ZVResource::getPathForSuffix(const std::string& name, const std::string& suffix) const {
    const std::string other = name.substr(0, name.rfind('.')) + suffix + ".plist";
    return staysInFolder(other) && Files::exists(root_ + other) ? other : name;
}

bool ZVResource::checkDirExists(const std::string& path, bool create, unsigned short mode) {
    std::error_code error;
    // mkdir makes one level only, so the parent must be there. A folder that exists already keeps
    // its mode.
    return std::filesystem::is_directory(path, error) || (create && mkdir(path.c_str(), mode) == 0);
}

bool ZVResource::checkFileExists(const std::string& path, std::string* md5) {
    if (path.empty()) return false;
    std::error_code error;
    // Marks are written empty, so for them it is enough to exist; other files must also have
    // content.
    if (holds(path, refusal)) return std::filesystem::exists(path, error);
    std::string bytes;
    if (!Files::read(path, bytes) || bytes.empty()) return false;
    if (md5) *md5 = ZVMD5(bytes).hexdigest();
    return true;
}

bool ZVResource::isLoadFileFromDat(const std::string& name) {
    if (holds(name, "protocol_")) return false;
    return holds(name, ".plist") || holds(name, ".pvr.ccz") || holds(name, ".jpg") || holds(name, ".png");
}

bool ZVResource::LoadFileFromDat(const std::string& name, std::string& bytes) const {
    const std::string file = name.starts_with('/') ? name.substr(name.rfind('/') + 1) : name;
    // The stem ends at the first dot, so "a.plist" and "a.pvr.ccz" share one archive.
    // "123456789.png" has the checksum cbf43926 and is looked for in ".c/b_cb.dat", then in
    // ".c/w_cb.dat".
    const std::string stem = file.substr(0, file.find('.'));
    const std::string sum =
        formatText("%lx", crc32(0, reinterpret_cast<const Bytef*>(stem.data()), static_cast<uInt>(stem.size())));
    for (const char* kind : {"b_", "w_"}) {
        const std::string archive = getAndroidResourcesDir(sum) + kind + sum.substr(0, 2) + ".dat";
        const auto member = Files::exists(archive) ? Files::zipMember(archive, file) : std::nullopt;
        if (!member) continue;
        bytes = *member;
        return true;
    }
    return false;
}

void ZVResource::unzipFileToTargetDir(const std::string& zip, const std::string& filter, const std::string& folder) {
    log("Unzip file %s/%s to dir: %s", zip.c_str(), filter.c_str(), folder.c_str());
    checkDirExists(folder, true, 0775);
    if (filter.empty()) return;
    for (const std::string& member : Files::zipMembers(zip)) {
        // Folders inside the zip are flattened: "ui/a.png" is written as "a.png", and a later
        // member with the same last part replaces it. The filter still looks at the whole member
        // name.
        const std::string name = member.substr(member.rfind('/') + 1);
        if (!holds(member, filter.c_str()) || !staysInFolder(name)) continue;
        if (const auto bytes = Files::zipMember(zip, member)) writeAtomically(folder + "/" + name, *bytes);
    }
}

bool ZVResource::jxrCacheExist(const std::string& name) const {
    return staysInFolder(name) && Files::exists(pictures_ + name);
}

bool ZVResource::setCache(std::string_view bytes, const std::string& name) const {
    return staysInFolder(name) && JXR_Decompressor::writeJxrCache(pictures_ + name, bytes);
}

void ZVResource::clearLogFile() {
    // Opening with trunc empties the log, and the temporary stream closes it again at once.
    std::ofstream(settings().downloadLog, std::ios::trunc);
}

void ZVResource::logFileDownload(const std::string& name, const std::string& url) {
    recordDownload(settings().downloadLog, name, url);
}

}  // namespace Zelvan
