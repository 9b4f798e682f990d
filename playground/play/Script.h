// A play as it is written: one act a line.
#pragma once

#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace play {

// Why a play ends badly.
struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct Word {
    std::string text;
    bool isQuoted = false;  // then it means nothing but its text

    bool is(const char* keyword) const { return !isQuoted && text == keyword; }
};
using Words = std::span<const Word>;

struct Line {
    std::string origin;  // "bag/wear.play:12"
    std::string act, rest;

    static Line of(const std::string& text, const std::string& origin = "");
    std::string text() const { return act + " " + rest; }
    std::vector<Word> words() const;  // of the rest
};

// Without comments and empty lines, with the lines of included files in their places.
std::vector<Line> readPlay(const std::string& path);

std::string joined(Words words);
double numberIn(const std::string& text);

}  // namespace play
