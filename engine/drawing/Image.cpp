/*
 * Makes images from picture bytes and writes them out as PNG. The ways in from a file or from
 * memory meet in decode(), which logs a failure and returns null. They differ in who owns the
 * result: newFromFile() leaves it to the caller, the others autorelease it.
 */
#include "engine/drawing/Image.h"

#include "engine/drawing/PictureReaders.h"
#include "engine/files/Files.h"
#include "engine/platform/Log.h"

#include <png.h>

#include <utility>

namespace engine {

namespace {
Image* decode(const void* bytes, std::size_t length, const char* nameForLog) {
    Pixels pixels;
    if (readPicture({static_cast<const char*>(bytes), length}, pixels))
        return new Image(pixels.width, pixels.height, std::move(pixels.rgba));
    log("%s is no picture, or damaged.", nameForLog);
    return nullptr;
}
}  // namespace

Image::Image(int width, int height, std::vector<unsigned char> rgba)
    : width_(width), height_(height), rgba_(std::move(rgba)) {
    // Missing pixels become transparent black, so an empty vector makes a blank image; 2 x 3 needs
    // 24 bytes.
    rgba_.resize(std::size_t(width) * std::size_t(height) * 4);
}

Image* Image::fromFile(const std::string& name) {
    return autoreleased(newFromFile(name));
}

Image* Image::newFromFile(const std::string& name) {
    std::string bytes;
    return Files::read(name, bytes) ? decode(bytes.data(), bytes.size(), name.c_str()) : nullptr;
}

Image* Image::fromBytes(const void* bytes, std::size_t length, const char* nameForLog) {
    return autoreleased(decode(bytes, length, nameForLog));
}

std::vector<unsigned char> Image::takePixels() {
    // The size goes with the pixels, so that the two still agree.
    width_ = height_ = 0;
    return std::exchange(rgba_, {});
}

bool Image::savePng(const std::string& path) const {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = png_uint_32(width_);
    png.height = png_uint_32(height_);
    png.format = PNG_FORMAT_RGBA;
    // A row stride of 0 means rows without gaps.
    if (png_image_write_to_file(&png, path.c_str(), 0, rgba_.data(), 0, nullptr)) return true;
    log("%s can't be written: %s", path.c_str(), png.message);
    return false;
}

}  // namespace engine
