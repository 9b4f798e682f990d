/*
 * Finds the groups in brackets, picks one variant from the first group by the role's sign, and
 * puts it in place of each group.
 */
#include "features/story/drama/StoryText.h"

#include "core/Text.h"

namespace Zelvan {

namespace {
// For "WuShengNv", "a|b" gives b and "a^b^c" gives c. A sign not named here gets the second
// variant in both forms. Other counts of parts give "".
std::string variantFor(const std::string& sign, const std::string& group) {
    if (const auto bySex = splitText(group, "|"); bySex.size() == 2)
        return bySex[sign == "JianLingNan" || sign == "WuShengNan" || sign == "FeiYuNan" ? 0 : 1];
    const auto byCalling = splitText(group, "^");
    if (byCalling.size() != 3) return "";
    if (sign == "JianLingNan" || sign == "JianLingNv") return byCalling[0];
    return byCalling[sign == "WuShengNan" || sign == "WuShengNv" ? 2 : 1];
}
}  // namespace

std::string parseMsg(const std::string& text, const std::string& roleSign) {
    const std::vector<std::string> groups = regexMatches(R"(\((.*?)\)())", text, 1);  // each whole, then its content
    if (groups.size() < 2) return text;
    const std::string chosen = variantFor(roleSign, groups[1]);
    if (chosen.empty()) return "";

    std::string result;
    std::size_t from = 0;
    for (std::size_t i = 0; i < groups.size(); i += 2) {
        // The search goes on behind the last group, so equal groups are replaced one after
        // another.
        const std::size_t at = text.find(groups[i], from);
        if (at == std::string::npos) break;
        result += text.substr(from, at - from) + chosen;
        from = at + groups[i].size();
    }
    return result + text.substr(from);
}

}  // namespace Zelvan
