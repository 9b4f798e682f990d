// The file formats behind Image. False for another format and for damaged files.
#pragma once

#include <string_view>
#include <vector>

namespace engine {

struct Pixels {
    int width = 0, height = 0;
    std::vector<unsigned char> rgba;
};

bool readPicture(std::string_view bytes, Pixels& pixels);
bool readPictureSize(std::string_view bytes, Pixels& pixels);  // looks only at the file's two ends

}  // namespace engine
