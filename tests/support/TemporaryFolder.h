// A folder that goes with the test.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

struct TemporaryFolder {
    std::string path;

    TemporaryFolder() {
        std::string pattern = std::filesystem::temp_directory_path().string() + "/game-test-XXXXXX";
        path = std::string(mkdtemp(pattern.data())) + "/";
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    std::string write(const std::string& name, const std::string& bytes) const {
        std::filesystem::create_directories(std::filesystem::path(path + name).parent_path());
        std::ofstream(path + name, std::ios::binary) << bytes;
        return path + name;
    }
};
