// The bytes of a sound file.
#pragma once

#include <string>

// Silence in 8 bits, 8,000 samples a second.
inline std::string wave(double seconds) {
    const auto number = [](unsigned value, int bytes) {
        std::string text;
        for (; bytes > 0; bytes--, value >>= 8) text += char(value);
        return text;
    };
    const std::string samples(std::size_t(seconds * 8000), char(128));
    const std::string format =
        number(1, 2) + number(1, 2) + number(8000, 4) + number(8000, 4) + number(1, 2) + number(8, 2);
    return "RIFF" + number(unsigned(36 + samples.size()), 4) + "WAVEfmt " + number(16, 4) + format + "data" +
           number(unsigned(samples.size()), 4) + samples;
}
