/*
 * Finds files by name and reads them from the disk, the assets or the FileFallback. fullPath()
 * decides which file a name means, diskPath() turns that into a place on the disk, and
 * readAnywhere() reads there or else asks the fallback for the bytes. The folders lie in an
 * unchanging Places object; a change puts a new one in its place under the mutex, so look-ups on
 * other threads finish with the one they began with.
 */
#include "engine/files/Files.h"

#include "engine/files/FileFallback.h"
#include "engine/files/PropertyList.h"
#include "engine/files/ZipArchive.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Journal.h"
#include "engine/platform/Log.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string_view>

namespace engine {

namespace {
struct Places {
    std::string assets;
    // The single "" stands for the asset folder itself.
    std::vector<std::string> searchPaths{""};
    std::string writable;
};

std::mutex mutex;
std::shared_ptr<const Places> current = std::make_shared<Places>();

// What a look-up sees stays the same until it is done, whoever changes the paths meanwhile.
std::shared_ptr<const Places> places() {
    std::lock_guard lock(mutex);
    return current;
}

template <class Change>
void changePlaces(Change change) {
    // Held from copy to exchange, so two changes at once can't lose one another. The change runs
    // inside the lock and must not call places() or changePlaces(): the mutex can't be taken
    // twice.
    std::lock_guard lock(mutex);
    auto changed = std::make_shared<Places>(*current);
    change(*changed);
    current = std::move(changed);
}

std::string asFolder(std::string path) {
    // "" stays "", which means no folder; a slash would make it the root of the disk.
    if (!path.empty() && path.back() != '/') path += '/';
    return path;
}

bool isAbsolute(const std::string& name) {
    return !name.empty() && name[0] == '/';
}

// A name may step back inside its folder, but not out of it.
bool leavesItsFolder(std::string_view name) {
    int depth = 0;
    while (!name.empty()) {
        const std::string_view step = name.substr(0, name.find('/'));
        // The last step has no slash after it, so step.size() + 1 would reach past the end.
        name.remove_prefix(std::min(name.size(), step.size() + 1));
        if (step == "..") --depth;
        if (step != ".." && step != "." && !step.empty()) ++depth;
        // Tested at each step, as the final depth can hide a way out: "../a" ends at 0 but passes
        // -1. "a/../b" goes 1, 0, 1 and stays inside.
        if (depth < 0) return true;
    }
    return false;
}

bool isFile(const std::string& path) {
    struct stat state;
    return stat(path.c_str(), &state) == 0 && S_ISREG(state.st_mode) && access(path.c_str(), R_OK) == 0;
}

std::string assetPath(const Places& places, const std::string& name) {
    return places.assets + name;
}

bool isAsset(const Places& places, const std::string& name) {
    // Without an asset folder the name would be sought in the working directory, hence the first
    // test.
    return !places.assets.empty() && !name.empty() && !leavesItsFolder(name) && isFile(assetPath(places, name));
}

bool readPart(const std::string& path, unsigned long offset, unsigned long length, std::string& bytes) {
    bytes.clear();
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    struct stat state;
    // Asks the opened file, not the path, which may name another by now. On Linux fopen also opens
    // a folder for reading, so the kind is checked.
    if (!file || fstat(fileno(file.get()), &state) != 0 || !S_ISREG(state.st_mode)) return false;
    const auto size = static_cast<unsigned long>(state.st_size);
    // Nothing left to read is still a success, with no bytes.
    if (offset >= size) return true;
    // Of 100 bytes, offset 90 and length 50 give 10. Adding offset and length instead could
    // overflow, since readAnywhere() passes the largest length there is.
    bytes.resize(std::min(length, size - offset));
    std::fseek(file.get(), static_cast<long>(offset), SEEK_SET);
    // Cut to what was really read.
    bytes.resize(std::fread(bytes.data(), 1, bytes.size(), file.get()));
    return true;
}

FileFallback* fallback() {
    return hooks::files && hooks::files->isInitialised() ? hooks::files : nullptr;
}

// Where the file stands on the disk; "" when it is packed in an archive or nowhere.
std::string diskPath(const std::string& name) {
    const std::string path = Files::fullPath(name);
    // A relative result is either an asset, its search folder included, or a bare name that only
    // the fallback knows; the latter ends as "".
    if (isAbsolute(path)) return path;
    const auto here = places();
    if (isAsset(*here, path)) return assetPath(*here, path);
    // fullPath() returns a download's result even when it is "", without looking at the assets. A
    // copy of the file there still serves.
    return isAsset(*here, name) ? assetPath(*here, name) : "";
}

bool readAnywhere(const std::string& name, const char* mode, std::string& bytes) {
    const std::string path = diskPath(name);
    // -1ul is the largest unsigned long, so the whole file is read.
    if (!path.empty() && readPart(path, 0, -1ul, bytes)) return true;
    FileFallback* packed = fallback();
    if (!packed || name.empty()) return false;
    // What needs a download was already tried for, on the way to its path.
    const bool isLost = packed->isFileNeedsDownload(name.c_str());
    unsigned long size = 0;
    const std::unique_ptr<unsigned char[]> data(isLost ? nullptr : packed->getFileData(name.c_str(), mode, &size));
    if (data) bytes.assign(reinterpret_cast<const char*>(data.get()), size);
    if (!data) Journal::add("missing", name);
    // An empty file from the fallback counts as found; only null means missing.
    return data != nullptr;
}

std::string homeFolder() {
    // An empty variable counts as unset. With only HOME=/home/me the result is
    // "/home/me/.local/share/libgame/".
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return asFolder(data) + "libgame/";
    if (const char* home = std::getenv("HOME"); home && *home) return asFolder(home) + ".local/share/libgame/";
    return "./";
}
}  // namespace

void Files::setAssetRoot(const std::string& folder) {
    changePlaces([&](Places& places) { places.assets = asFolder(folder); });
}

std::vector<std::string> Files::getSearchPaths() {
    return places()->searchPaths;
}

void Files::setSearchPaths(const std::vector<std::string>& paths) {
    changePlaces([&](Places& places) { places.searchPaths = paths; });
}

std::string Files::writablePath() {
    // The first call without a set folder chooses and creates the default.
    if (places()->writable.empty()) setWritablePath(homeFolder());
    return places()->writable;
}

void Files::setWritablePath(const std::string& folder) {
    std::error_code ignored;  // who writes there will notice
    if (!folder.empty()) std::filesystem::create_directories(folder, ignored);
    changePlaces([&](Places& places) { places.writable = asFolder(folder); });
}

// The order decides which file wins: a needed download, the search folders from first to last, the
// assets, then the archives. The result is absolute, relative to the assets, or the bare name of a
// packed file. The call may wait for a server.
std::string Files::fullPath(const std::string& name) {
    if (name.empty()) return "";
    if (isAbsolute(name)) return isFile(name) ? name : "";
    FileFallback* packed = fallback();
    if (packed && packed->isFileNeedsDownload(name.c_str())) {
        const std::string path = packed->getRemoteFile(name.c_str());
        log("Get remote file. actualPath: %s", path.c_str());
        return path;
    }
    const auto here = places();
    for (const std::string& folder : here->searchPaths) {
        const std::string path = asFolder(folder) + name;
        // In an absolute folder the name alone must stay inside, so "../a.png" is refused. A
        // relative folder lies in the assets and is tested together with the name: "ui/../a.png"
        // passes.
        if (isAbsolute(folder) ? !leavesItsFolder(name) && isFile(path) : isAsset(*here, path)) return path;
    }
    return isAsset(*here, name) || (packed && packed->isFileExists(name.c_str())) ? name : "";
}

bool Files::exists(const std::string& name) {
    if (isAbsolute(name)) return isFile(name);
    if (isAsset(*places(), name)) return true;
    FileFallback* packed = fallback();
    // Neither downloads nor tries the search folders, so fullPath() can find a file that is false
    // here.
    return packed && !name.empty() && packed->isFileExists(name.c_str());
}

bool Files::isFar(const std::string& name) {
    FileFallback* packed = fallback();
    return packed && packed->isFar(name.c_str());
}

unsigned char* Files::read(const std::string& name, const char* mode, unsigned long* size) {
    std::string bytes;
    const bool isThere = readAnywhere(name, mode, bytes);
    // Set after a failure too, then to 0.
    if (size) *size = bytes.size();
    if (!isThere) return nullptr;
    // The caller frees it with delete[]. An empty file gives a pointer that isn't null, which
    // tells it from a missing one.
    auto* data = new unsigned char[bytes.size()];
    std::memcpy(data, bytes.data(), bytes.size());
    return data;
}

bool Files::read(const std::string& name, std::string& bytes) {
    bytes.clear();
    return readAnywhere(name, "rb", bytes);
}

std::string Files::readAssetPart(const std::string& name, unsigned long offset, unsigned long length) {
    const std::string path = fullPath(name);
    const auto here = places();
    std::string bytes;
    // Files outside the assets give "", as do a missing file and an offset past the end.
    if (!isAbsolute(path) && isAsset(*here, path)) readPart(assetPath(*here, path), offset, length, bytes);
    return bytes;
}

Dictionary* Files::plist(const std::string& name) {
    return autoreleased(newPlist(name));
}

// The caller owns the result, while plist() leaves it to the autorelease pool.
Dictionary* Files::newPlist(const std::string& name) {
    std::string text;
    if (!read(name, text)) return nullptr;
    Dictionary* root = PropertyList::parse(name, std::move(text));
    if (!root) log("%s is no property list.", name.c_str());
    return root;
}

std::optional<std::string> Files::zipMember(const std::string& zip, const std::string& name) {
    std::string bytes;
    // The archive must itself be a file on the disk. No value means the member couldn't be read;
    // an empty one gives an empty string.
    return ZipArchive(diskPath(zip)).read(name, bytes) ? std::optional(std::move(bytes)) : std::nullopt;
}

std::vector<std::string> Files::zipMembers(const std::string& zip) {
    return ZipArchive(diskPath(zip)).members();
}

}  // namespace engine
