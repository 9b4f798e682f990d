#include "features/partners/inheritance/InheritanceRules.h"

#include "core/Text.h"
#include "core/Values.h"

#include <initializer_list>

namespace Zelvan {

namespace {
struct Amount {
    int number;
    const char* unit;
};

std::string question(std::initializer_list<Amount> amounts) {
    std::string price;
    for (const auto& [number, unit] : amounts)
        if (number != 0) price += formatText("%s%d%s", price.empty() ? "" : "、", number, unit);
    return price.empty() ? "" : formatText("每个伙伴只能传承一次，确认花费%s进行传承？", price.c_str());
}
}  // namespace

AttributeTable attributeTableOf(Dictionary* reply) {
    AttributeTable table{};
    for (int i = 0; AttributeRow & row : table) {
        Dictionary* entry = dictOf(dictOf(reply, "attribute_info_list"), std::to_string(i++));
        row = {numOf(entry, "base"), numOf(entry, "train"), numOf(entry, "elixir")};
    }
    return table;
}

InheritancePrices InheritancePrices::of(Dictionary* reply) {
    return {.ingots = numOf(reply, "useingot"),
            .coins = numOf(reply, "coin"),
            .skillWithIngots = numOf(reply, "useingotskill"),
            .skillWithCoins = numOf(reply, "unuseingotskill")};
}

std::string InheritancePrices::coinQuestion() const {
    return question({{coins, "铜钱"}, {skillWithCoins, "阅历"}});
}

std::string InheritancePrices::ingotQuestion() const {
    return ingots == 0 ? "" : question({{ingots, "元宝"}, {coins, "铜钱"}, {skillWithIngots, "阅历"}});
}

}  // namespace Zelvan
