#include "network/FrameCutter.h"

#include "core/Files.h"
#include "engine/files/Budgets.h"
#include "network/BigEndian.h"

namespace Zelvan {

namespace {
constexpr std::size_t lengthBytes = 4, shortest = 2, longest = engine::budget::answerBytes;
constexpr std::string_view packedStart = "\x78\x9c";
}  // namespace

void FrameCutter::add(std::string_view bytes) {
    stream_.erase(0, start_);
    start_ = 0;
    stream_ += bytes;
}

void FrameCutter::clear() {
    stream_.clear();
    start_ = 0;
}

// Of the first message; `shortest` while its bytes are still to come.
std::size_t FrameCutter::length() const {
    const std::string_view rest = std::string_view(stream_).substr(start_);
    return rest.size() < lengthBytes ? shortest : readNumber(rest.substr(0, lengthBytes));
}

bool FrameCutter::isBroken() const {
    return length() < shortest || length() > longest;
}

std::string_view FrameCutter::first() const {
    const std::string_view rest = std::string_view(stream_).substr(start_);
    if (isBroken() || rest.size() < lengthBytes + length()) return {};
    return rest.substr(lengthBytes, length());
}

void FrameCutter::dropFirst() {
    start_ += lengthBytes + length();
    if (isEmpty()) clear();
}

std::string_view unpackedMessage(std::string_view message, std::string& plain) {
    if (!message.starts_with(packedStart)) return message;
    return inflateAll(message, plain) && plain.size() > shortest ? std::string_view(plain) : std::string_view();
}

}  // namespace Zelvan
