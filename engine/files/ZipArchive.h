// Reads the members of a zip archive on the disk.
#pragma once

#include <string>
#include <vector>

namespace engine {

class ZipArchive {
public:
    explicit ZipArchive(const std::string& path);
    ZipArchive(const ZipArchive&) = delete;
    ZipArchive& operator=(const ZipArchive&) = delete;
    ~ZipArchive();

    std::vector<std::string> members() const;
    bool read(const std::string& member, std::string& bytes) const;  // false when missing or damaged

private:
    void* archive_;  // null when it is no archive
};

}  // namespace engine
