// Files that exist only for a test, as if they were packed in an archive of the game.
#pragma once

#include "engine/files/FileFallback.h"
#include "engine/platform/Hooks.h"

#include <algorithm>
#include <initializer_list>
#include <map>
#include <mutex>
#include <string>
#include <utility>

class MemoryFiles : public engine::FileFallback {
public:
    MemoryFiles(std::initializer_list<std::pair<const std::string, std::string>> files) : files_(files) {
        engine::hooks::files = this;
    }
    ~MemoryFiles() override { engine::hooks::files = nullptr; }
    void add(const std::string& name, const std::string& bytes) { files_[name] = bytes; }
    // How often each was read since the last call.
    std::map<std::string, int> takeReads() {
        const std::lock_guard lock(lock_);
        return std::exchange(reads_, {});
    }

    bool isInitialised() override { return true; }
    bool isFileExists(const char* name) override { return files_.contains(name); }
    bool isFileNeedsDownload(const char*) override { return false; }
    std::string getRemoteFile(const char*) override { return {}; }
    std::string extractFile(const char*) override { return {}; }
    unsigned char* getFileData(const char* name, const char*, unsigned long* size) override {
        const auto file = files_.find(name);
        if (file == files_.end()) return nullptr;
        const std::lock_guard lock(lock_);
        ++reads_[name];
        *size = file->second.size();
        auto* bytes = new unsigned char[file->second.size() + 1];
        std::copy(file->second.begin(), file->second.end(), bytes);
        return bytes;
    }

private:
    std::map<std::string, std::string> files_;
    std::mutex lock_;
    std::map<std::string, int> reads_;
};
