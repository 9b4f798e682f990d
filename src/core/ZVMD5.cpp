#include "core/ZVMD5.h"

#include <algorithm>
#include <bit>
#include <cstring>

namespace Zelvan {

namespace {
// floor(2^32 x |sin(i + 1)|)
constexpr std::uint32_t sines[64] = {
    0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501,
    0x698098d8, 0x8b44f7af, 0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821,
    0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa, 0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8,
    0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8, 0x676f02d9, 0x8d2a4c8a,
    0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
    0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665,
    0xf4292244, 0x432aff97, 0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1,
    0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1, 0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391};
constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};

template <class T>
void writeLittleEndian(unsigned char* to, T value) {
    for (std::size_t i = 0; i < sizeof value; ++i) to[i] = static_cast<unsigned char>(value >> (8 * i));
}
}  // namespace

std::string digestText(const Digest& digest) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (const unsigned char byte : digest) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

ZVMD5::ZVMD5(std::string_view text) {
    update(text.data(), text.size());
    finalize();
}

void ZVMD5::update(const void* bytes, std::size_t length) {
    const auto* from = static_cast<const unsigned char*>(bytes);
    while (length > 0) {
        const std::size_t filled = length_ % 64, taken = std::min(length, 64 - filled);
        length_ += taken;
        if (taken == 64) {
            addBlock(from);
        } else {
            std::memcpy(waiting_.data() + filled, from, taken);
            if (filled + taken == 64) addBlock(waiting_.data());
        }
        from += taken;
        length -= taken;
    }
}

void ZVMD5::finalize() {
    if (finalized_) return;
    unsigned char end[72] = {0x80};
    const std::size_t padding = (119 - length_ % 64) % 64 + 1;
    writeLittleEndian(end + padding, length_ * 8);
    update(end, padding + 8);
    for (std::size_t i = 0; i < 4; ++i) writeLittleEndian(digest_.data() + 4 * i, state_[i]);
    waiting_ = {};
    length_ = 0;
    finalized_ = true;
}

std::string ZVMD5::hexdigest() const {
    return finalized_ ? digestText(digest_) : "";
}

void ZVMD5::addBlock(const unsigned char* block) {
    std::uint32_t words[16];
    for (int i = 0; i < 16; ++i)
        words[i] = block[4 * i] | block[4 * i + 1] << 8 | block[4 * i + 2] << 16 |
                   static_cast<std::uint32_t>(block[4 * i + 3]) << 24;

    auto [a, b, c, d] = state_;
    for (int i = 0; i < 64; ++i) {
        const int round = i / 16;
        const std::uint32_t mixed = round == 0   ? (b & c) | (~b & d)
                                    : round == 1 ? (b & d) | (c & ~d)
                                    : round == 2 ? b ^ c ^ d
                                                 : c ^ (b | ~d);
        constexpr int steps[4] = {1, 5, 3, 7}, starts[4] = {0, 1, 5, 0};
        const std::uint32_t sum = a + mixed + sines[i] + words[(steps[round] * i + starts[round]) % 16];
        a = d;
        d = c;
        c = b;
        b += std::rotl(sum, turns[round][i % 4]);
    }
    state_[0] += a;
    state_[1] += b;
    state_[2] += c;
    state_[3] += d;
}

}  // namespace Zelvan
