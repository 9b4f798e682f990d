// UTF-8 character by character. Any bytes are safe: each bad one reads as U+FFFD.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// The character at `at`, which moves behind it. Not to be called at the end of the text.
char32_t nextCharacter(std::string_view text, std::size_t& at);
void appendCharacter(std::string& text, char32_t character);

bool isBlank(char32_t character);  // whatever its width

std::u16string toUtf16(std::string_view text);
std::string fromUtf16(std::u16string_view text);

}  // namespace engine
