/*
 * Lists and unpacks the members of a zip archive through minizip. One handle, opened by the
 * constructor and closed by the destructor, serves both methods. Each of them moves the handle's
 * current-file cursor, although they are const.
 */
#include "engine/files/ZipArchive.h"

#include "engine/files/Budgets.h"

#include <minizip/unzip.h>

namespace engine {

ZipArchive::ZipArchive(const std::string& path) : archive_(unzOpen64(path.c_str())) {}

ZipArchive::~ZipArchive() {
    if (archive_) unzClose(archive_);
}

std::vector<std::string> ZipArchive::members() const {
    std::vector<std::string> names;
    if (!archive_) return names;
    for (int state = unzGoToFirstFile(archive_); state == UNZ_OK; state = unzGoToNextFile(archive_)) {
        unz_file_info64 info;
        if (unzGetCurrentFileInfo64(archive_, &info, nullptr, 0, nullptr, 0, nullptr, 0) != UNZ_OK) break;
        // The first info call gives the length of the name, the second fills a buffer of just that
        // size.
        std::string name(info.size_filename, '\0');
        unzGetCurrentFileInfo64(archive_, nullptr, name.data(), name.size(), nullptr, 0, nullptr, 0);
        names.push_back(std::move(name));
    }
    return names;
}

bool ZipArchive::read(const std::string& member, std::string& bytes) const {
    constexpr int caseCounts = 1;
    bytes.clear();
    if (!archive_ || unzLocateFile(archive_, member.c_str(), caseCounts) != UNZ_OK) return false;
    if (unzOpenCurrentFile(archive_) != UNZ_OK) return false;
    char part[16384];
    int length = 1;
    // The cap is tested before each part, so bytes can pass it by one part at most; length then
    // stays above zero and the member counts as unreadable.
    while (bytes.size() <= budget::fileBytes && (length = unzReadCurrentFile(archive_, part, sizeof part)) > 0)
        bytes.append(part, length);
    // Closing compares the checksum.
    if (unzCloseCurrentFile(archive_) == UNZ_OK && length == 0) return true;
    bytes.clear();
    return false;
}

}  // namespace engine
