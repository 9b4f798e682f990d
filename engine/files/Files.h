// Files by name: the search paths, the package's assets, then what the game can fetch. Every reader of pictures, lists
// and sounds goes this way. Safe from any thread; a failed look-up is never remembered.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

class Dictionary;

class Files {
public:
    // Desktop: the read-only folder that stands for the package's assets.
    static void setAssetRoot(const std::string& folder);
    static std::vector<std::string> getSearchPaths();  // at start one entry "", the assets
    static void setSearchPaths(const std::vector<std::string>& paths);
    static std::string writablePath();  // exists, ends with "/"
    static void setWritablePath(const std::string& folder);

    // An absolute path; the unchanged name for an asset or a file packed in an archive; "" when there is none.
    // A file that still has to be downloaded is fetched during the call.
    static std::string fullPath(const std::string& name);
    static bool exists(const std::string& name);  // fetches nothing
    static bool isFar(const std::string& name);   // whether reading it waits for a server

    // The bytes, new[] and the caller's, or null.
    static unsigned char* read(const std::string& name, const char* mode, unsigned long* size);
    // The same as text or bytes; false when there is no such file.
    static bool read(const std::string& name, std::string& bytes);
    // Up to length bytes of an asset; nothing for a name that leads outside the package.
    static std::string readAssetPart(const std::string& name, unsigned long offset, unsigned long length);

    // The root dictionary of a property list, every leaf a String; null when missing, damaged or no dictionary.
    static Dictionary* plist(const std::string& name);     // autoreleased
    static Dictionary* newPlist(const std::string& name);  // the caller's

    // Of a zip archive that stands on the disk.
    static std::optional<std::string> zipMember(const std::string& zip, const std::string& name);
    static std::vector<std::string> zipMembers(const std::string& zip);
};

}  // namespace engine
