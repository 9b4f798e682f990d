// Regular expressions on whole characters, by the rules of the Java side.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Regex {
public:
    // For every match the whole of it, then its groups, "" for one that took no part; an empty group "()" is left out.
    static std::vector<std::string> matches(const std::string& pattern, const std::string& text);
    // "$1" stands for a group; a malformed pattern or reference gives the text unchanged.
    static std::string replace(const std::string& pattern, const std::string& text, const std::string& replacement);
};

}  // namespace engine
