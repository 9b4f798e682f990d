#include "features/bag/training/ElixirRules.h"

#include <algorithm>

namespace Zelvan::elixir {

namespace {
constexpr const char* iconPrefixes[grades] = {"item_一", "item_二", "item_三", "item_四",
                                              "item_五", "item_六", "item_七"};
constexpr int firstLevels[grades] = {15, 20, 30, 40, 50, 60, 90};
constexpr int firstVipLevels[grades] = {5, 5, 5, 5, 5, 7, 7};

int reached(const int (&thresholds)[grades], int level) {
    return int(std::ranges::upper_bound(thresholds, level) - thresholds);
}
}  // namespace

int gradeOf(std::string_view plist) {
    for (int i = 0; i < grades; ++i)
        if (plist.starts_with(iconPrefixes[i])) return i + 1;
    return 0;
}

int gradeAtLevel(int roleLevel) {
    return reached(firstLevels, roleLevel);
}

int gradeAtVip(int vipLevel) {
    return reached(firstVipLevels, vipLevel);
}

}  // namespace Zelvan::elixir
