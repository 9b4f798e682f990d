/*
 * Reads the bytes as the file of an image.
 */
#include "FileFuzz.h"
#include "engine/drawing/Image.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    return readAsFile(data, size, engine::Image::fromFile);
}
