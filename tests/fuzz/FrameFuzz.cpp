// What a gateway may send, falling into pieces at random: the first byte says where.
#include "network/FrameCutter.h"

#include <algorithm>
#include <cstdint>
#include <cstdlib>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    const std::string_view stream(reinterpret_cast<const char*>(data) + 1, size - 1);
    // Pieces are 1 to 32 bytes long: a first byte of 0 gives 1, and 255 gives 32.
    const std::size_t step = data[0] % 32 + 1;

    Zelvan::FrameCutter cutter;
    std::size_t taken = 0;
    for (std::size_t at = 0; at < stream.size() && !cutter.isBroken(); at += step) {
        cutter.add(stream.substr(at, step));
        for (std::string_view message; !(message = cutter.first()).empty(); cutter.dropFirst()) {
            // Each message follows a head of 4 bytes and must match the stream at that place,
            // however the pieces fell. It is only a view, so it is dropped last.
            if (message != stream.substr(taken + 4, message.size())) std::abort();
            taken += 4 + message.size();
            std::string plain;
            Zelvan::unpackedMessage(message, plain);
        }
    }
    return 0;
}
