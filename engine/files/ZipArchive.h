// Reads the members of a zip archive.
#pragma once

#include <string>
#include <vector>

namespace engine {

class ZipArchive {
public:
    static ZipArchive fromFile(const std::string& path);
    static ZipArchive fromBytes(const std::string& bytes);  // which must outlive the archive
    ZipArchive(const ZipArchive&) = delete;
    ZipArchive& operator=(const ZipArchive&) = delete;
    ~ZipArchive();

    std::vector<std::string> members() const;
    bool read(const std::string& member, std::string& bytes) const;  // false when missing or damaged

private:
    explicit ZipArchive(void* archive) : archive_(archive) {}
    void* archive_;  // null when it is no archive
};

}  // namespace engine
