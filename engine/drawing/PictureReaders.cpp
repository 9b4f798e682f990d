#include "engine/drawing/PictureReaders.h"

#include "engine/files/Budgets.h"

#include <png.h>

#include <csetjmp>
#include <cstdio>

#include <jerror.h>
#include <jpeglib.h>

namespace engine {

namespace {
constexpr int mostScans = 100;  // more only to keep a reader busy

// Deflate shrinks to a thousandth at best: a larger picture is a damaged or malicious header.
bool isPlausible(std::size_t width, std::size_t height, std::size_t length) {
    return width && height && width <= budget::pictureSide && height <= budget::pictureSide &&
           width * height / 8 / 1100 <= length;
}

struct JpegFailure : jpeg_error_mgr {
    std::jmp_buf leave;
};

void leaveJpeg(j_common_ptr jpeg) {
    std::longjmp(static_cast<JpegFailure*>(jpeg->err)->leave, 1);
}

// Missing data would show as grey areas.
void hearJpeg(j_common_ptr jpeg, int level) {
    const int code = jpeg->err->msg_code;
    if (level < 0 && code != JWRN_EXTRANEOUS_DATA && code != JWRN_ADOBE_XFORM) leaveJpeg(jpeg);
}

void countScans(j_common_ptr jpeg) {
    if (reinterpret_cast<j_decompress_ptr>(jpeg)->input_scan_number > mostScans) leaveJpeg(jpeg);
}

enum class Wanted { size, everything };

bool readPng(const unsigned char* bytes, std::size_t length, Wanted wanted, Pixels& pixels) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes, length)) return false;
    bool good = isPlausible(png.width, png.height, length);
    pixels.width = int(png.width);
    pixels.height = int(png.height);
    if (good && wanted == Wanted::everything) {
        png.format = PNG_FORMAT_RGBA;
        pixels.rgba.resize(PNG_IMAGE_SIZE(png));
        good = png_image_finish_read(&png, nullptr, pixels.rgba.data(), 0, nullptr) != 0;
    }
    png_image_free(&png);
    return good;
}

void readRows(jpeg_decompress_struct& jpeg, std::vector<unsigned char>& rgba) {
    jpeg.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpeg);
    rgba.resize(std::size_t(jpeg.output_width) * jpeg.output_height * 4);
    while (jpeg.output_scanline < jpeg.output_height) {
        JSAMPROW row = &rgba[std::size_t(jpeg.output_scanline) * jpeg.output_width * 4];
        jpeg_read_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_decompress(&jpeg);
}

// Errors jump back to here past the library's own C code, so nothing with a destructor may be made below setjmp.
bool readJpeg(const unsigned char* bytes, std::size_t length, Wanted wanted, Pixels& pixels) {
    if (length < 2 || bytes[0] != 0xFF || bytes[1] != 0xD8) return false;
    jpeg_decompress_struct jpeg{};
    JpegFailure failure;
    jpeg_progress_mgr progress{};
    jpeg.err = jpeg_std_error(&failure);
    failure.error_exit = leaveJpeg;
    failure.emit_message = hearJpeg;
    progress.progress_monitor = countScans;
    if (setjmp(failure.leave)) {
        jpeg_destroy_decompress(&jpeg);
        return false;
    }
    jpeg_create_decompress(&jpeg);
    jpeg.progress = &progress;
    jpeg_mem_src(&jpeg, bytes, length);
    jpeg_read_header(&jpeg, TRUE);
    if (!isPlausible(jpeg.image_width, jpeg.image_height, length)) leaveJpeg(reinterpret_cast<j_common_ptr>(&jpeg));
    pixels.width = int(jpeg.image_width);
    pixels.height = int(jpeg.image_height);
    if (wanted == Wanted::everything) readRows(jpeg, pixels.rgba);
    jpeg_destroy_decompress(&jpeg);
    return true;
}

bool read(std::string_view file, Wanted wanted, Pixels& pixels) {
    const auto* bytes = reinterpret_cast<const unsigned char*>(file.data());
    return readPng(bytes, file.size(), wanted, pixels) || readJpeg(bytes, file.size(), wanted, pixels);
}
}  // namespace

bool readPicture(std::string_view bytes, Pixels& pixels) {
    return read(bytes, Wanted::everything, pixels);
}

// A file that doesn't end as its format does was cut short, or has something appended: only all of it can tell.
bool readPictureSize(std::string_view bytes, Pixels& pixels) {
    const bool endsWell = bytes.ends_with("IEND\xAE\x42\x60\x82") || bytes.ends_with("\xFF\xD9");
    return read(bytes, endsWell ? Wanted::size : Wanted::everything, pixels);
}

}  // namespace engine
