#include "features/activities/strip/GiftTexts.h"

#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVRegex.h"
#include "game/RaceSteps.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr struct {
    const char *field, *unit;
} amounts[] = {{"coins", "铜钱"}, {"fame", "声望"},      {"ingot", "元宝"},  {"power", "体力"},
               {"stone", "灵石"}, {"xian_ling", "仙令"}, {"nimbus", "武魂"}, {"state_point", "境界点"}};

std::string pre_parse_gift_data(Dictionary* gift) {
    enum Field { raceType = 1, group = 3, step = 4, fewestFields = 6 };
    const std::string message = textOf(gift, "message");
    if (numOf(gift, "type") != contestGift) return message;
    const auto fields = splitText(ZVRegex::regexStringReplace("[<>]", message, "_"), "_");
    if (fields.size() < fewestFields) return message;
    const auto number = [&](Field field) { return numOf(box(fields[field])); };
    return formatText("恭喜您在澜星赛%s%s比赛获得%s礼包", RaceSteps::name_by_race_type(number(raceType)).c_str(),
                      RaceSteps::name_by_group(number(group)).c_str(),
                      RaceSteps::name_by_race_step(number(step)).c_str());
}

// In one line; what stands in brackets is yellow.
std::string pre_parse_message(const std::string& message) {
    return colourMarkup(ZVRegex::regexStringReplace("\\n|\\r", message, ""), {{"\\[([^\\]]*)\\]", "16776960"}});
}

// Every name with the separator behind it. What this client's tables don't know yet is left out.
std::string nameList(const char* heading, Dictionary* list, const char* idField, std::string (*nameOf)(int),
                     const char* separator) {
    std::string names;
    for (const Entry& entry : entriesOf(list))
        if (const std::string name = nameOf(numOf(entry.value, idField)); !name.empty()) names += name + separator;
    return names.empty() ? "" : heading + names;
}
}  // namespace

std::string giftMessage(Dictionary* gift) {
    return pre_parse_message(pre_parse_gift_data(gift));
}

std::string rewardText(Dictionary* reward) {
    std::string text;
    for (const auto& [field, unit] : amounts)
        if (const int amount = numOf(reward, field)) text += formatText("%d%s，", amount, unit);
    text += nameList("命格：", dictOf(reward, "fates"), "fate_id", fateName, "，");
    text += nameList("物品：", dictOf(reward, "items"), "item_id", itemName, "、");
    if (text.empty()) return "";
    return "恭喜您获得" + cutText(text, text.size() - 1);  // without the last separator
}

}  // namespace Zelvan
