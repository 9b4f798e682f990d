/*
 * Wraps OpenSSL's MD5. The context lives from construction until finalize(), and its presence
 * tells whether the digest is still being made.
 */
#include "core/ZVMD5.h"

#include <openssl/evp.h>

namespace Zelvan {

std::string digestText(const Digest& digest) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    // High half first: 0x3A becomes "3a".
    for (const unsigned char byte : digest) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

ZVMD5::ZVMD5() : begun_(EVP_MD_CTX_new(), EVP_MD_CTX_free) {
    EVP_DigestInit_ex(begun_.get(), EVP_md5(), nullptr);
}

ZVMD5::ZVMD5(std::string_view text) : ZVMD5() {
    update(text.data(), text.size());
    finalize();
}

void ZVMD5::update(const void* bytes, std::size_t length) {
    if (begun_) EVP_DigestUpdate(begun_.get(), bytes, length);
}

void ZVMD5::finalize() {
    if (begun_) EVP_DigestFinal_ex(begun_.get(), digest_.data(), nullptr);
    // From here on update() changes nothing more, and hexdigest() gives the text.
    begun_.reset();
}

std::string ZVMD5::hexdigest() const {
    return begun_ ? "" : digestText(digest_);
}

}  // namespace Zelvan
