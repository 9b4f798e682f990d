#include "features/partners/GradedNames.h"

#include "core/Values.h"
#include "core/ZVRegex.h"

namespace Zelvan {

std::string stripLevel(const std::string& name, Strip mode) {
    static constexpr const char* patterns[] = {"2级", "\\d+级", "\\d+级$", "\\d+.+$"};
    return ZVRegex::regexStringReplace(patterns[int(mode)], name, "");
}

std::string originName(Dictionary* row) {
    return textOf(row, memberOf(row, "origin_name") ? "origin_name" : "name");
}

}  // namespace Zelvan
