/*
 * Works out what one column of an item row adds and puts it into words. The column's name is the
 * key throughout: it picks the wording, the base value, the growth under "_up" and the oil's
 * growth under "item_…_up". The row and the oil are held as plain pointers, so both must outlive
 * this object.
 */
#include "game/items/EquipmentLines.h"

#include "core/Text.h"
#include "core/Values.h"
#include "game/GoldOil.h"

#include <map>

namespace Zelvan {

namespace {
using Formats = std::map<std::string, const char*>;
// Also the list of what counts as a combat column: any other name gets no line, so a caller may
// offer every column of a row.
const Formats combatFormats = {
    {"health", "生命 +%d"},           {"attack", "普通攻击 +%d"},        {"defense", "普通防御 +%d"},
    {"stunt_attack", "绝技攻击 +%d"}, {"stunt_defense", "绝技防御 +%d"}, {"magic_attack", "法术攻击 +%d"},
    {"magic_defense", "法术防御 +%d"}};
const Formats primaryFormats = {{"strength", "武力 +%d"}, {"agile", "绝技 +%d"}, {"intellect", "法术 +%d"}};

// Wraps round at 32 bits; unsigned, since level and growth come from outside.
int grownValue(int base, int growth, int oilBonus, int level) {
    // Level 1 is the base alone. A base of 100 with growth 10 and oil 5 gives 130 at level 3: 100
    // + 2 * 15.
    return int(unsigned(base) + (unsigned(level) - 1) * (unsigned(growth) + unsigned(oilBonus)));
}
}  // namespace

EquipmentLines::EquipmentLines(Dictionary* row, int upgradeLevel, int goldOilId, int jobId)
    : row_(row),
      oil_(goldOilId != 0 ? GoldOil::oil_attr(goldOilId, numOf(row, "type_id"), jobId) : nullptr),
      upgradeLevel_(upgradeLevel) {}

std::optional<EquipmentLines::Line> EquipmentLines::combat(const std::string& column) const {
    const auto format = combatFormats.find(column);
    if (format == combatFormats.end()) return {};
    const int growth = numOf(row_, column + "_up"), oilBonus = numOf(oil_, "item_" + column + "_up");
    const int value = grownValue(numOf(row_, column), growth, oilBonus, upgradeLevel_);
    return Line{formatText(format->second, value), value, growth != 0};
}

// Level and oil have no part here, so the value is the row's own and does not grow.
std::optional<EquipmentLines::Line> EquipmentLines::primary(const std::string& column) const {
    const auto format = primaryFormats.find(column);
    if (format == primaryFormats.end()) return {};
    const int value = numOf(row_, column);
    return Line{formatText(format->second, value), value, false};
}

}  // namespace Zelvan
