// Numbers as the gateways send them: the highest byte first.
#pragma once

#include <string>
#include <string_view>

namespace Zelvan {

inline void appendNumber(std::string& out, unsigned long long value, int bytes) {
    while (bytes-- > 0) out += static_cast<char>(value >> (8 * bytes));
}

// Of all the bytes given, 8 at most.
inline unsigned long long readNumber(std::string_view bytes) {
    unsigned long long value = 0;
    for (const char byte : bytes) value = value << 8 | static_cast<unsigned char>(byte);
    return value;
}

}  // namespace Zelvan
