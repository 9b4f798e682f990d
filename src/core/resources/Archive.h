// An open resource archive: the number of its entries, the entries, then the files' bytes. Any thread may read.
#pragma once

#include <memory>
#include <string>

namespace Zelvan {

class Archive {
public:
    static std::unique_ptr<Archive> open(const std::string& path);  // null when it can't be read
    ~Archive();
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;

    std::string entries() const;  // for ArchiveIndex::add
    // False, and no bytes, when they reach past the end.
    bool read(unsigned long offset, unsigned long size, std::string& bytes) const;

private:
    Archive(int file, unsigned long size) : file_(file), size_(size) {}

    const int file_;
    const unsigned long size_;
};

}  // namespace Zelvan
