#include "engine/drawing/PictureReaders.h"

#include <png.h>

#include <csetjmp>
#include <cstdio>

#include <jerror.h>
#include <jpeglib.h>

namespace engine {

namespace {
constexpr unsigned largestSide = 8192;
constexpr int mostScans = 100;  // more only to keep a reader busy

// Deflate shrinks to a thousandth at best: a larger picture is a damaged or malicious header.
bool isPlausible(std::size_t width, std::size_t height, std::size_t length) {
    return width && height && width <= largestSide && height <= largestSide && width * height / 8 / 1100 <= length;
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
}  // namespace

bool readPng(const unsigned char* bytes, std::size_t length, Pixels& pixels) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes, length)) return false;
    bool good = isPlausible(png.width, png.height, length);
    if (good) {
        png.format = PNG_FORMAT_RGBA;
        pixels.width = int(png.width);
        pixels.height = int(png.height);
        pixels.rgba.resize(PNG_IMAGE_SIZE(png));
        good = png_image_finish_read(&png, nullptr, pixels.rgba.data(), 0, nullptr) != 0;
    }
    png_image_free(&png);
    return good;
}

// Errors jump back to here past the library's own C code, so nothing with a destructor may be made below setjmp.
bool readJpeg(const unsigned char* bytes, std::size_t length, Pixels& pixels) {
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
    jpeg.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpeg);
    pixels.width = int(jpeg.output_width);
    pixels.height = int(jpeg.output_height);
    pixels.rgba.resize(std::size_t(jpeg.output_width) * jpeg.output_height * 4);
    while (jpeg.output_scanline < jpeg.output_height) {
        JSAMPROW row = &pixels.rgba[std::size_t(jpeg.output_scanline) * jpeg.output_width * 4];
        jpeg_read_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_decompress(&jpeg);
    jpeg_destroy_decompress(&jpeg);
    return true;
}

}  // namespace engine
