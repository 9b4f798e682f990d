// The file formats behind Image. False for another format and for damaged files.
#pragma once

#include <cstddef>
#include <vector>

namespace engine {

struct Pixels {
    int width = 0, height = 0;
    std::vector<unsigned char> rgba;
};

bool readPng(const unsigned char* bytes, std::size_t length, Pixels& pixels);
bool readJpeg(const unsigned char* bytes, std::size_t length, Pixels& pixels);

}  // namespace engine
