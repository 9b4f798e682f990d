// Seal souls as the tables describe them: their kinds, and their attribute lines as texts.
#pragma once

#include "core/Names.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan::SoulText {

inline constexpr int linesPerSoul = 3;
inline constexpr int unranked = 5;  // the colour index of a value that lies in no range: white

struct Line {
    std::string text;        // "攻击 +120"
    int colorId = unranked;  // for soulNameColorByQuality
    std::string range;       // "(100-200)", "(满)" or ""
};

// {"name", "origin_name", "soul_quality_id", "soul_location_id", "saleprice"}; null for an unknown kind.
Dictionary* getSoulItemInfo(int soulId);

// The raw value is in thousandths. Quality 0 has no ranges. Nothing for an attribute that the tables lack.
std::optional<Line> getAttributeStringAndColorId(int attributeId, int rawValue, int quality);
std::string getAttrValueString(Dictionary* typeEntry, float value);

// Of a soul as the server sends it: one of its lines, 1 to 3, and all that it has.
std::optional<Line> lineOf(Dictionary* soul, int number, int quality);
std::vector<Line> linesOf(Dictionary* soul, int quality);

}  // namespace Zelvan::SoulText
