// MD5 of a text or of bytes that come in pieces, as 32 lower-case hexadecimal characters.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace Zelvan {

using Digest = std::array<unsigned char, 16>;
std::string digestText(const Digest& digest);

class ZVMD5 {
public:
    ZVMD5() = default;
    explicit ZVMD5(std::string_view text);

    void update(const void* bytes, std::size_t length);
    void finalize();
    std::string hexdigest() const;  // "" before finalize()
    const Digest& digest() const { return digest_; }

private:
    void addBlock(const unsigned char* block);

    bool finalized_ = false;
    std::array<unsigned char, 64> waiting_{};
    std::uint64_t length_ = 0;
    std::array<std::uint32_t, 4> state_{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    Digest digest_{};
};

}  // namespace Zelvan
