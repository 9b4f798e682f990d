// Where files come from that neither the search paths nor the assets hold: archives and downloads.
// Called from any thread.
#pragma once

#include <string>

namespace engine {

class FileFallback {
public:
    virtual ~FileFallback() = default;
    virtual bool isInitialised() = 0;
    virtual bool isFileExists(const char* name) = 0;
    virtual bool isFileNeedsDownload(const char* name) = 0;   // or has already come so
    virtual bool isFar(const char*) { return false; }         // reading it waits for a server
    virtual std::string getRemoteFile(const char* name) = 0;  // fetches during the call; "" when it can't
    virtual std::string extractFile(const char* name) = 0;    // a path, or ""
    virtual unsigned char* getFileData(const char* name, const char* mode, unsigned long* size) = 0;  // new[], or null
};

}  // namespace engine
