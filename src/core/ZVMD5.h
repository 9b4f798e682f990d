// MD5 of a text or of bytes that come in pieces, as 32 lower-case hexadecimal characters.
#pragma once

#include <array>
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

struct evp_md_ctx_st;

namespace Zelvan {

using Digest = std::array<unsigned char, 16>;
std::string digestText(const Digest& digest);

class ZVMD5 {
public:
    ZVMD5();
    explicit ZVMD5(std::string_view text);

    void update(const void* bytes, std::size_t length);
    void finalize();
    std::string hexdigest() const;  // "" before finalize()
    const Digest& digest() const { return digest_; }

private:
    std::unique_ptr<evp_md_ctx_st, void (*)(evp_md_ctx_st*)> begun_;  // until finalize()
    Digest digest_{};
};

}  // namespace Zelvan
