// Keeps pictures packed on the disk. Pictures of the JXR kind itself are not unpacked by this build.
#pragma once

#include <string>
#include <string_view>

namespace Zelvan {

class JXR_Decompressor {
public:
    static bool writeJxrCache(const std::string& path, std::string_view bytes);
    static std::string compressWithZlib(std::string_view bytes);  // "" when it can't
};

}  // namespace Zelvan
