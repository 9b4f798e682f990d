#include "features/shop/vip/VipStanding.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int thresholds[] = {0, 100, 500, 1000, 2000, 5000, 10000, 20000, 50000, 100000, 200000, 500000, 1000000};
constexpr int topLevel = std::size(thresholds) - 1;

std::string nameOf(int level) {
    return formatText("VIP%d", level);
}
}  // namespace

VipStanding::VipStanding(int level, int ingotsToNextLevel)
    : level_(std::clamp(level, 0, topLevel)), missing_(std::max(ingotsToNextLevel, 0)) {}

bool VipStanding::isTop() const {
    return level_ == topLevel;
}

int VipStanding::nextLevel() const {
    return std::min(level_ + 1, topLevel);
}

int VipStanding::threshold() const {
    return thresholds[nextLevel()];
}

int VipStanding::recharged() const {
    return std::max(threshold() - missing_, 0);
}

float VipStanding::progress() const {
    return isTop() ? 1 : shareOf(recharged(), threshold());
}

std::string VipStanding::levelText() const {
    return formatText("您当前级别: %s", level_ == 0 ? "无" : nameOf(level_).c_str());
}

std::string VipStanding::goalText() const {
    return isTop() ? "恭喜您！已经满级" : formatText("再充值%d元宝，您将成为VIP%d", missing_, nextLevel());
}

std::string VipStanding::progressText() const {
    return formatText("%i/%i", recharged(), threshold());
}

std::string VipStanding::headingOf(int level) const {
    if (level != nextLevel()) return formatText("VIP%d消费项目：", level);
    return formatText(isTop() ? "当前VIP%d,可使用以下消费项目：" : "升级到VIP%d,可使用以下消费项目：", level);
}

std::string VipStanding::privilegesOf(int level) {
    const Array* privileges = arrayOf(gameTable("map_vip.plist"), nameOf(level));
    if (!privileges) return "";
    std::string lines;
    int number = 0;
    for (Object* privilege : *privileges) {
        const std::string line = textOf(privilege);
        const bool isNumbered = line.substr(0, 1) == std::to_string(++number);
        lines += (isNumbered ? "" : formatText("%i.", number)) + line + "\n";
    }
    return lines;
}

}  // namespace Zelvan
