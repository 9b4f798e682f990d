/*
 * Reads byte ranges of one archive through a descriptor that the object owns from open until its
 * destructor. The size is taken once at opening, and every read is checked against it.
 */
#include "core/resources/Archive.h"

#include "core/resources/ArchiveIndex.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>

namespace Zelvan {

std::unique_ptr<Archive> Archive::open(const std::string& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return nullptr;
    struct stat state;
    if (fstat(file, &state) == 0 && S_ISREG(state.st_mode))
        return std::unique_ptr<Archive>(new Archive(file, static_cast<unsigned long>(state.st_size)));
    close(file);
    return nullptr;
}

Archive::~Archive() {
    close(file_);
}

std::string Archive::entries() const {
    std::string count, entries;
    std::uint32_t number = 0;
    if (!read(0, sizeof number, count)) return "";
    std::memcpy(&number, count.data(), sizeof number);
    // The count is capped by what the file has room for: 100 bytes hold (100 - 4) / 44 = 2
    // entries, whatever the number says. The read above has proved that there are at least 4
    // bytes, so the subtraction can't wrap.
    const unsigned long present = std::min<unsigned long>(number, (size_ - sizeof number) / sizeof(ArchiveEntry));
    read(sizeof number, present * sizeof(ArchiveEntry), entries);
    return entries;
}

bool Archive::read(unsigned long offset, unsigned long size, std::string& bytes) const {
    bytes.clear();
    // Subtracting instead of adding offset and size keeps huge values from wrapping round.
    if (offset > size_ || size > size_ - offset) return false;
    bytes.resize(size);
    // Positioned, because several threads read at once.
    for (unsigned long done = 0; done < size;) {
        const ssize_t got = pread(file_, bytes.data() + done, size - done, static_cast<off_t>(offset + done));
        if (got < 0 && errno == EINTR) continue;
        // Zero means that the file has become shorter since it was opened.
        if (got <= 0) {
            bytes.clear();
            return false;
        }
        done += static_cast<unsigned long>(got);
    }
    return true;
}

}  // namespace Zelvan
