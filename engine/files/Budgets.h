// How much the game takes of what comes from outside: servers, downloaded files, other players. A few kilobytes can
// unpack to gigabytes, a download need not end, and a name can be a page long.
#pragma once

#include <cstddef>

namespace engine::budget {

inline constexpr std::size_t answerBytes = 16 << 20;  // of a message or a web page, unpacked
inline constexpr long values = 250'000;               // in one of them; the longest battle report has some ten thousand
inline constexpr long fileValues = 2'000'000;         // in a JSON file of the game's own
inline constexpr int entries = 3000;                  // of a list, the first ones: a panel may make a row of each
inline constexpr std::size_t nesting = 200;           // of JSON: destroying deeper values would exhaust the stack

inline constexpr std::size_t fileBytes = 256 << 20;  // of a download whose size nobody knows
inline constexpr std::size_t freeBytes = 1 << 20;    // that downloads and copies leave on the phone, for the settings

inline constexpr std::size_t nameBytes = 48;
inline constexpr long textPixels = 4 << 20;  // of a picture that a text becomes
inline constexpr unsigned pictureSide = 8192;

}  // namespace engine::budget
