// Cuts the stream of a gateway into frames: a length of four bytes, then as many bytes of message.
#pragma once

#include <string>
#include <string_view>

namespace Zelvan {

class FrameCutter {
public:
    void add(std::string_view bytes);
    void clear();

    // The first message: module, action, body. "" while it is not whole. It stays here until dropped.
    std::string_view first() const;
    void dropFirst();

    bool isEmpty() const { return start_ == stream_.size(); }
    // What comes is no frame: nothing after it can be understood either.
    bool isBroken() const;

private:
    std::size_t length() const;

    std::string stream_;
    std::size_t start_ = 0;
};

// The message itself when it came packed, kept in `plain`; "" when it is damaged.
std::string_view unpackedMessage(std::string_view message, std::string& plain);

}  // namespace Zelvan
