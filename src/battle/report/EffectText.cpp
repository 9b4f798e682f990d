/*
 * Splits a text at "|" into integers once, so that callers can read fields by index, as a tail or
 * in pairs without minding the length.
 */
#include "battle/report/EffectText.h"

#include "core/Values.h"
#include "engine/objects/String.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

EffectText::EffectText(const std::string& text) {
    for (const std::string& field : ZVCommonFunctions::getArrayFromStringBySeperator(text, "|"))
        fields_.push_back(int(String::toInteger(field)));
}

int EffectText::operator[](int index) const {
    return itemAt(fields_, index);
}

std::vector<int> EffectText::from(int first) const {
    if (first >= size()) return {};
    return {fields_.begin() + first, fields_.end()};
}

std::vector<std::pair<int, int>> EffectText::pairsFrom(int first) const {
    std::vector<std::pair<int, int>> pairs;
    // A number without a partner is dropped: for "5|10|20|30", pairsFrom(1) gives only (10, 20).
    for (int i = first; i + 1 < size(); i += 2) pairs.emplace_back(fields_[i], fields_[i + 1]);
    return pairs;
}

}  // namespace Zelvan
