#include "game/GoldOil.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "game/ItemRules.h"

namespace Zelvan::GoldOil {

namespace {
constexpr int anyWearer = 0;

Dictionary* tableOf(const char* name) {
    return dictOf(gameTable("map_oil.plist"), name);
}
}  // namespace

Dictionary* kinds() {
    return tableOf("金油种类");
}

Dictionary* kindOf(int goldOilId) {
    return dictOf(kinds(), std::to_string(goldOilId));
}

int oil_lv_by_id(int goldOilId) {
    return numOf(kindOf(goldOilId), "oil_lv");
}

std::string star_text_by_lv(int level) {
    return formatText("%s星", chineseNumeral(static_cast<unsigned char>(level)).c_str());
}

Dictionary* oil_attr(int goldOilId, int typeId, int jobId) {
    const int wearer = slotOfType(typeId) == slot::weapon ? jobId : anyWearer;
    const Array* entries = arrayOf(dictOf(tableOf("金油数据"), std::to_string(goldOilId)), std::to_string(typeId));
    for (int i = 0; entries && i < entries->count(); ++i) {
        Object* attackType = memberOf(entries->at(i), "attack_type");
        if (attackType && numOf(attackType) == wearer) return autoreleased(dictOf(entries->at(i))->copy());
    }
    return nullptr;
}

}  // namespace Zelvan::GoldOil
