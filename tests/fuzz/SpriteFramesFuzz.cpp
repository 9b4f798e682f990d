/*
 * Reads the bytes as sprite frames over a picture of one pixel, then purges them for the next run.
 */
#include "FileFuzz.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"

using namespace engine;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static Image picture(1, 1, {});
    Textures::add(&picture, "fuzz.pvr.ccz");
    readAsFile(data, size, SpriteFrames::addFile);
    SpriteFrames::purge();
    return 0;
}
