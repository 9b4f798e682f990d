/*
 * Opens the bytes as an archive, indexes its entries and reads the packed ones.
 */
#include "core/resources/Archive.h"
#include "core/resources/ArchiveIndex.h"

#include <sys/mman.h>
#include <unistd.h>

#include <cstdlib>

using namespace Zelvan;

extern "C" int LLVMFuzzerTestOneInput(const unsigned char* bytes, std::size_t length) {
    // Archives are opened by path, so the file in memory is reached through its descriptor's path.
    const int file = memfd_create("archive", 0);
    if (write(file, bytes, length) != static_cast<ssize_t>(length)) std::abort();
    const auto archive = Archive::open("/proc/self/fd/" + std::to_string(file));
    close(file);

    const std::string entries = archive->entries();
    ArchiveIndex index;
    index.add(entries);
    index.find("ui/icon.png");
    for (std::size_t at = 0; at + sizeof(ArchiveEntry) <= entries.size(); at += sizeof(ArchiveEntry)) {
        ArchiveEntry entry;
        // Copied out, because the text need not be aligned for an entry.
        std::memcpy(&entry, &entries[at], sizeof entry);
        std::string data;
        // A read may fail, but one that succeeds must deliver exactly the promised size.
        if (entry.isPacked() && archive->read(static_cast<unsigned long>(entry.offset), entry.size, data) &&
            data.size() != entry.size)
            std::abort();
    }
    return 0;
}
