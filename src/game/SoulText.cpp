#include "game/SoulText.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"

namespace Zelvan::SoulText {

namespace {
Dictionary* typeOf(int attributeId) {
    const Array* types = arrayOf(gameTable("map_soul_warAttributeid.plist"), std::to_string(attributeId));
    return types && types->first() ? tableRow("map_soul_type.plist", numOf(types->first())) : nullptr;
}

// In the order of their colours; null when there are none.
const Array* rangesOf(Dictionary* type, int quality) {
    const Array* byQuality = arrayOf(type, "qualityColorData");
    const Array* ranges = byQuality && quality > 0 ? arrayOf(byQuality->at(quality - 1)) : nullptr;
    return ranges && ranges->count() > 0 ? ranges : nullptr;
}

// Limits are read as floats, like the value: 12.3 as a double would never be reached.
int colorOf(const Array& ranges, float value) {
    for (int i = 0; i < ranges.count(); ++i)
        if (numOf<float>(ranges.at(i), "min") <= value && value <= numOf<float>(ranges.at(i), "max")) return i;
    return unranked;
}

std::string rangeText(Dictionary* type, const Array& ranges, float value) {
    const float lowest = numOf<float>(ranges.first(), "min"), highest = numOf<float>(ranges.last(), "max");
    if (value == highest) return "(满)";
    return formatText("(%s-%s)", getAttrValueString(type, lowest).c_str(), getAttrValueString(type, highest).c_str());
}
}  // namespace

Dictionary* getSoulItemInfo(int soulId) {
    return soulId == 0 ? nullptr : tableRow("map_soul.plist", soulId);
}

std::optional<Line> getAttributeStringAndColorId(int attributeId, int rawValue, int quality) {
    Dictionary* type = typeOf(attributeId);
    if (!type) return std::nullopt;
    const float value = float(rawValue / 1000.0);
    Line line;
    line.text = formatText("%s +%s", textOf(type, "type_name").c_str(), getAttrValueString(type, value).c_str());
    if (const Array* ranges = rangesOf(type, quality)) {
        line.colorId = colorOf(*ranges, value);
        line.range = rangeText(type, *ranges, value);
    }
    return line;
}

std::string getAttrValueString(Dictionary* typeEntry, float value) {
    return formatText("%.0f", double(numOf(typeEntry, "isPercentage") != 0 ? value * 10 : value));
}

std::optional<Line> lineOf(Dictionary* soul, int number, int quality) {
    const int id = numOf(soul, formatText("location_%d_attribute_id", number));
    if (id <= 0) return std::nullopt;
    return getAttributeStringAndColorId(id, numOf(soul, formatText("location_%d_attribute_value", number)), quality);
}

std::vector<Line> linesOf(Dictionary* soul, int quality) {
    std::vector<Line> lines;
    for (int number = 1; number <= linesPerSoul; ++number)
        if (const auto line = lineOf(soul, number, quality)) lines.push_back(*line);
    return lines;
}

}  // namespace Zelvan::SoulText
