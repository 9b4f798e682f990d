/*
 * Answers for game files by logical name from one index built at start-up. init() puts the cache
 * folder into the search paths, opens the archives that the version table names, fills the index
 * and only then sets the ready flag. A lookup finds the entry first; a packed entry is read from
 * its archive, and another one is looked for on the disk and then fetched through Downloads under
 * its content name. The main thread also remembers fetches made in vain, so that it doesn't stand
 * still for the same trouble again at once.
 */
#include "core/resources/ZVFileHelper.h"

#include "core/Files.h"
#include "core/Settings.h"
#include "core/Tables.h"
#include "core/ZVMD5.h"
#include "core/java/ZVJniCommon.h"
#include "core/resources/Archive.h"
#include "core/resources/Downloads.h"
#include "core/resources/VersionTable.h"
#include "core/resources/ZVFileHelperDelegate.h"
#include "engine/files/Files.h"
#include "engine/objects/Object.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <filesystem>

namespace Zelvan {

namespace {
constexpr char packagedArchive[] = "base.dat";
// This key in mayWaitAgain_ holds the main thread back from all files, after the server was out of
// reach.
constexpr char anyFile[] = "";
constexpr std::chrono::minutes lackedFor(1);  // until the server is asked again for a file that it lacks
constexpr int patience = 6;                   // so many times as long as it stood still in vain the game goes on

ZVFileHelper* instance = nullptr;

// The caller owns the copy and frees it with delete[]. No zero byte is added at its end, so the
// size is needed to read it.
unsigned char* copyOf(const std::string& bytes, unsigned long* size) {
    auto* copy = new unsigned char[bytes.size()];
    std::memcpy(copy, bytes.data(), bytes.size());
    *size = bytes.size();
    return copy;
}

// An older version of the game may have left a torn copy.
bool isWhole(const std::string& path, const ArchiveEntry& entry) {
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    // A packed entry must have the size that the index gives. For another one it is enough that
    // the file is there.
    return !error && (size == entry.size || !entry.isPacked());
}

// The packaged archive begins with a 4-byte count in the machine's byte order, then come that many
// ArchiveEntry records: a count of 10 reads ten records from offset 4. Without a full count the
// result is empty.
std::string packagedEntries() {
    const std::string count = Files::readAssetPart(packagedArchive, 0, 4);
    std::uint32_t number = 0;
    if (count.size() < sizeof number) return "";
    std::memcpy(&number, count.data(), sizeof number);
    return Files::readAssetPart(packagedArchive, sizeof number, number * sizeof(ArchiveEntry));
}
}  // namespace

ZVFileHelper* ZVFileHelper::_instance() {
    if (!instance) instance = new ZVFileHelper;
    return instance;
}

// folder_ is declared before downloads_ in the class, so it is already set when Downloads gets it.
ZVFileHelper::ZVFileHelper() : folder_(ZVJniCommon::getCacheDir()), downloads_(std::make_unique<Downloads>(folder_)) {
    hooks::files = this;
}

// With both pointers cleared, the next _instance() builds a new helper that needs its own init().
ZVFileHelper::~ZVFileHelper() {
    hooks::files = nullptr;
    instance = nullptr;
}

bool ZVFileHelper::isAlreadyInit() {
    return instance && instance->ready_;
}

void ZVFileHelper::init() {
    if (ready_) return;
    initCommonSearchPath();
    if (!initFPTable()) {
        log("ZVFileHelper::initFPTable() failed!");
        return hooks::exitProcess(0);
    }
    initFileTable();
    forgetTables();  // the archives may hold newer ones
    // archives_ and index_ are read without a lock, so nothing may change them once this flag is
    // set.
    ready_ = true;
    if (ZVFileHelperDelegate* watcher = downloads_->getWatcher()) watcher->filesReady();
}

// The cache folder comes first: what was fetched hides what was packaged.
void ZVFileHelper::initCommonSearchPath() {
    std::vector<std::string> paths = Files::getSearchPaths();
    paths.push_back(folder_);
    // This exchanges the first and the last path and keeps the rest in place: {a, b} becomes
    // {cache, b, a}.
    std::swap(paths.front(), paths.back());
    Files::setSearchPaths(paths);
}

bool ZVFileHelper::initFPTable() {
    std::string text;
    const auto table = Files::read(folder_ + "version.json", text) ? VersionTable::parse(text) : std::nullopt;
    if (!table) return false;
    const auto open = [this](const VersionTable::Row& row) {
        auto archive = Archive::open(folder_ + row.file);
        if (!archive) return false;
        archives_.push_back({row.version, std::move(archive)});
        return true;
    };
    // A base archive that doesn't open is only logged and the patches still follow. A patch that
    // doesn't open fails the whole table, and init() then ends the process.
    if (!open(table->base)) log("%s not found in download path: %s.", table->base.file.c_str(), folder_.c_str());
    for (const VersionTable::Row& patch : table->patches) {
        if (open(patch)) continue;
        log("Patch %s not found at local: %s", patch.file.c_str(), folder_.c_str());
        return false;
    }
    return true;
}

void ZVFileHelper::initFileTable() {
    index_.add(packagedEntries());
    for (const auto& [version, archive] : archives_) index_.add(archive->entries());
}

const ArchiveEntry* ZVFileHelper::findFileInfoByFileName(const char* name) const {
    return name ? index_.find(name) : nullptr;
}

bool ZVFileHelper::isFileExists(const char* name) {
    return findListed(name) != nullptr;
}

bool ZVFileHelper::isFileNeedsDownload(const char* name) {
    const ArchiveEntry* entry = findListed(name);
    return entry && entry->offset == 0 && !Files::exists(getActualFileName(name));
}

bool ZVFileHelper::isFar(const char* name) {
    return isFileNeedsDownload(name) && Files::fullPath(getActualFileName(name)).empty();
}

std::string ZVFileHelper::getFileContentMD5ByFileName(const char* name) const {
    const ArchiveEntry* entry = findFileInfoByFileName(name);
    return entry ? digestText(entry->content) : "";
}

std::string ZVFileHelper::getActualFileName(const char* name) const {
    if (!name) return "";
    const std::string file = contentName(name, getFileContentMD5ByFileName(name));
    return staysInFolder(file) ? file : "";
}

bool ZVFileHelper::isMD5Str(const char* name) {
    return name && isContentName(name);
}

// A name that already looks like a content name counts as unlisted, even if the index has it. So
// getFileData and getRemoteFile take logical names only.
const ArchiveEntry* ZVFileHelper::findListed(const char* name) const {
    return isMD5Str(name) ? nullptr : findFileInfoByFileName(name);
}

unsigned char* ZVFileHelper::getFileData(const char* name, const char* mode, unsigned long* size) {
    const ArchiveEntry* entry = size && name && name[0] != '/' ? findListed(name) : nullptr;
    if (!entry) return nullptr;
    std::string bytes;
    // Packed bytes come straight from the archive and leave no copy in the cache folder. For the
    // rest, any mode that isn't null allows a fetch; its text is not looked at.
    if (entry->isPacked()) return readPacked(*entry, bytes) ? copyOf(bytes, size) : nullptr;
    const std::string path = mode ? getRemoteFile(name) : "";
    return !path.empty() && Files::read(path, bytes) ? copyOf(bytes, size) : nullptr;
}

// The first archive with the entry's version answers alone, even when its read fails. A version
// that no open archive has means the packaged archive, where a short read is a failure.
bool ZVFileHelper::readPacked(const ArchiveEntry& entry, std::string& bytes) const {
    const auto offset = static_cast<unsigned long>(entry.offset);
    for (const auto& [version, archive] : archives_)
        if (version == entry.version) return archive->read(offset, entry.size, bytes);
    bytes = Files::readAssetPart(packagedArchive, offset, entry.size);
    return bytes.size() == entry.size;
}

std::string ZVFileHelper::extractFile(const char* name) {
    const ArchiveEntry* entry = findFileInfoByFileName(name);
    // A name without a dot that the index lacks, such as "sounds" or "", asks for the cache folder
    // itself.
    if (name && !entry && !std::strchr(name, '.')) return folder_;
    const std::string file = entry ? getActualFileName(name) : "", path = folder_ + file;
    if (!file.empty() && isWhole(path, *entry)) return path;
    if (!file.empty() && entry->isPacked() && findListed(name)) {
        const Downloads::Turn turn(*downloads_, file);
        std::string bytes;
        // Another thread may have finished the file while this one waited for its turn, so look
        // again before unpacking.
        if (isWhole(path, *entry)) return path;
        if (turn && hasRoomFor(entry->size, path) && readPacked(*entry, bytes) && writeAtomically(path, bytes))
            return path;
    }
    log("Extract file failed: %s", path.c_str());
    return "";
}

std::string ZVFileHelper::getRemoteFile(const char* name, const std::atomic<bool>* isStopped) {
    const ArchiveEntry* entry = findListed(name);
    const std::string file = entry ? getActualFileName(name) : "";
    if (file.empty()) {
        log("ZVFileHelper::File %s not exist.", name ? name : "");
        return "";
    }
    if (entry->isPacked()) return extractFile(name);
    const std::string path = Files::fullPath(file);
    if (!path.empty()) return path;
    const bool isMain = MainThread::isCurrent();
    const auto now = &std::chrono::steady_clock::now;
    const auto start = now();
    // mayWaitAgain_ has no lock because only the main thread touches it. A file not seen before
    // gets the clock's zero point, which holds nobody back.
    if (isMain && start < std::max(mayWaitAgain_[anyFile], mayWaitAgain_[file])) return "";
    const Fetching outcome = downloads_->fetch({.url = remoteUrlForFile(file.c_str()),
                                                .name = file,
                                                .md5 = digestText(entry->content),
                                                .size = entry->size,
                                                .isStopped = isStopped});
    if (outcome == Fetching::done) return folder_ + file;
    const bool isAway = outcome == Fetching::unreachable, isLacked = !isAway && outcome != Fetching::unfinished;
    const auto end = now();
    // If the server stays unreachable for 10 seconds, the main thread asks for no file for 6 * 10
    // = 60 seconds. An unfinished fetch of 10 seconds holds back that file alone for the same 60.
    // Other failures hold back that file for lackedFor, however short the attempt was.
    if (isMain) mayWaitAgain_[isAway ? anyFile : file] = end + (isLacked ? lackedFor : patience * (end - start));
    log("Download file %s failed, check if local *.404.txt exists, remove it.", file.c_str());
    return "";
}

std::string ZVFileHelper::remoteUrlForFile(const char* file, const char* folder) const {
    return downloadUrl(settings().cdn, folder ? folder : "", file);
}

bool ZVFileHelper::download_file(const char* name, bool askSize) {
    return name && download_file(remoteUrlForFile(name).c_str(), name, askSize, 0, nullptr);
}

bool ZVFileHelper::download_file(const char* url, const char* name, bool askSize, int attempts, const char* md5) {
    if (!url || !name) return false;
    std::string digest = md5 ? md5 : "";
    // A content name brings its own digest: when exactly 32 characters stand before the first dot,
    // they are the MD5 to check. Otherwise the digest stays empty.
    if (digest.empty() && isMD5Str(name) && std::strcspn(name, ".") == 32) digest.assign(name, 32);
    return downloads_->fetch({url, name, digest, 0, attempts, askSize}) == Fetching::done;
}

bool ZVFileHelper::checkMD5(const char* name, const char* md5) {
    std::string bytes;
    if (!name || !Files::exists(Files::fullPath(name))) return false;
    // Without an MD5 it is enough that the file exists; its bytes are read only to compare them.
    return !md5 || !*md5 || (Files::read(name, bytes) && ZVMD5(bytes).hexdigest() == md5);
}

void ZVFileHelper::setDelegate(ZVFileHelperDelegate* delegate) {
    downloads_->setWatcher(delegate);
}

std::string ZVFileHelper::MD5ToStr(const unsigned char* digest) {
    Digest copy;
    // Reads as many bytes as a Digest holds, so the pointer must not be null or lead to fewer.
    std::copy_n(digest, copy.size(), copy.begin());
    return digestText(copy);
}

std::string ZVFileHelper::MD5ToChar(const std::string& text) {
    std::string digest;
    // Two hex digits make one byte: "1f80" gives 0x1f and 0x80. A single digit left at the end is
    // dropped, and a pair such as "zz" becomes 0.
    for (std::size_t i = 0; i + 1 < text.size(); i += 2)
        digest += static_cast<char>(std::strtol(text.substr(i, 2).c_str(), nullptr, 16));
    return digest;
}

Object* ZVFileHelper::dictionaryWithRawData(const char* bytes, unsigned length) {
    Object* value = bytes ? jsonToObject({bytes, length}) : nullptr;
    // This reference is the caller's to release.
    if (value) value->retain();
    return value;
}

}  // namespace Zelvan
