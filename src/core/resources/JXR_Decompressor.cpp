/*
 * Packs bytes with zlib at its strongest level and hands them to writeAtomically. When packing
 * fails the bytes are stored as they came, so a reader has to expect both forms.
 */
#include "core/resources/JXR_Decompressor.h"

#include "core/Files.h"

#include <zlib.h>

namespace Zelvan {

bool JXR_Decompressor::writeJxrCache(const std::string& path, std::string_view bytes) {
    if (bytes.empty()) return false;
    const std::string packed = compressWithZlib(bytes);
    return writeAtomically(path, packed.empty() ? bytes : packed);
}

std::string JXR_Decompressor::compressWithZlib(std::string_view bytes) {
    uLongf length = compressBound(bytes.size());
    std::string packed(length, '\0');
    const int state = compress2(reinterpret_cast<Bytef*>(packed.data()), &length,
                                reinterpret_cast<const Bytef*>(bytes.data()), bytes.size(), Z_BEST_COMPRESSION);
    // compress2 has set length to what it used, so the spare tail goes.
    packed.resize(state == Z_OK ? length : 0);
    return packed;
}

}  // namespace Zelvan
