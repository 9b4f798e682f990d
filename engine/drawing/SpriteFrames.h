// The frames of all loaded sheets by name. A sheet is a property list beside its picture, which has the list's name
// with .png or .jpg, or the one in metadata/realTextureFileName. Under "frames" stands for each name: frame
// "{{x,y},{w,h}}" from the picture's top left, and for a trimmed or turned one also offset "{x,y}", sourceSize "{w,h}"
// and rotated.
#pragma once

#include <string>

namespace engine {

class SpriteFrame;

class SpriteFrames {
public:
    // False when the sheet or its picture is missing or damaged. A frame name that exists already is kept.
    // The picture is cached under the list's name with ".pvr.ccz" in place of ".plist".
    static bool addFile(const std::string& plist);
    static void add(SpriteFrame* frame, const std::string& name);
    static SpriteFrame* frame(const std::string& name);  // or null
    static void removeFile(const std::string& plist);
    static void removeUnused();  // what nobody but this cache holds
    static void purge();
};

}  // namespace engine
