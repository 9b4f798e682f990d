#include "features/bag/window/RoleLines.h"

namespace Zelvan {

namespace {
constexpr const char* captions[roleLines] = {"职业", "武力", "生命", "绝技", "战法", "法术"};

// The name of a tactic may be followed by remarks.
std::string beforeComma(std::string text) {
    for (const char* comma : {"，", ","})
        if (const std::size_t at = text.find(comma); at != std::string::npos && at > 0) text.resize(at);
    return text;
}
}  // namespace

std::string getRoleInfoString(LeftContentInfoTag_ line, const std::string& value) {
    return captions[line] + (" " + (line == tacticLine ? beforeComma(value) : value));
}

const char* getEqBgIconWithJobId(int job) {
    switch (job) {
        case 1: return "拳套.png";
        case 3: return "弓.png";
        case 5: return "长兵.png";
        case 6: return "法杖.png";
        default: return "剑.png";
    }
}

}  // namespace Zelvan
