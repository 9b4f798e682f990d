// Pixels in memory: RGBA, not premultiplied, the first row at the top. May be made and read on any thread.
#pragma once

#include "engine/objects/Object.h"

#include <string>
#include <vector>

namespace engine {

class Image : public Object {
public:
    Image(int width, int height, std::vector<unsigned char> rgba);
    // Autoreleased. Null when missing or damaged; PNG and JPEG are told by content, whatever the name says.
    static Image* fromFile(const std::string& name);
    static Image* newFromFile(const std::string& name);  // the caller's, who needn't keep it to the end of the frame
    static Image* fromBytes(const void* bytes, std::size_t length, const char* nameForLog);
    // The text that the game keeps in ZVTextBitMap under the key, wrapped at the width; null when it is empty.
    static Image* fromTextItem(int key, float width);

    int getWidth() const { return width_; }
    int getHeight() const { return height_; }
    const std::vector<unsigned char>& pixels() const { return rgba_; }
    std::vector<unsigned char> takePixels();  // the image is 0 x 0 afterwards
    bool savePng(const std::string& path) const;

private:
    int width_, height_;
    std::vector<unsigned char> rgba_;
};

}  // namespace engine
