// The frames of all loaded sheets by name.
#pragma once

#include <string>

namespace engine {

class SpriteFrame;

class SpriteFrames {
public:
    static bool addFile(const std::string& plist);  // a name that exists already is kept
    static void add(SpriteFrame* frame, const std::string& name);
    static SpriteFrame* frame(const std::string& name);  // or null
    static void removeFile(const std::string& plist);
    static void removeUnused();  // what nobody but this cache holds
    static void purge();
};

}  // namespace engine
