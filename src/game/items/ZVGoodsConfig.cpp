/*
 * Turns rows of the item table into what the interface shows: names, colours and the lines of an
 * item's tip. itemDisplayInfo is the general way in: it reads the type and passes equipment, reels
 * and described items on to their own builders, while other known types get a fixed sentence.
 * Equipment takes its numbers from EquipmentLines. A type with nothing to tell gives null, not an
 * empty list, so callers have to check.
 */
#include "game/items/ZVGoodsConfig.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/database/ZVDatabase.h"
#include "game/ItemRules.h"
#include "game/items/EquipmentLines.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
using namespace itemType;

// A list of exceptions: a type not named here may be sold, so a new one that may not has to be
// added.
constexpr int unsaleableTypes[] = {
    0, mount, rareMaterial, token, giftPack, levelGiftPack, eventGiftPack, strengthElixir, stuntElixir, magicElixir};
constexpr Color3 combatColour(235, 97, 0);
// In the order of the slots, counted from slot::helmet.
constexpr const char* slotNames[] = {"头盔", "武器", "魂器", "衣服", "护符", "鞋子"};
// The index is the job's number. The nulls hold the places of 0 and 4, so that the later names
// stay at theirs.
constexpr const char* jobNames[] = {nullptr, "武圣", "剑灵", "飞羽", nullptr, "将星", "术士"};
// The index is the quality; 0 and 1 are both white.
constexpr Color3 qualityColours[] = {white, white, green, {0, 174, 239}, {255, 0, 255}, {255, 241, 0}, red};

// A std::string cannot be made from null, which the gaps in jobNames would give.
std::string orEmpty(const char* name) {
    return name ? name : "";
}

float lineWidth() {
    return 320 * lineScale();
}

// The default width is worked out at each call, so it follows the scale of that moment.
Array* oneLine(const std::string& text, float width = lineWidth()) {
    Array* lines = Array::create();
    lines->append(make<ZVGoodsDisplayInfo>(text, white, width).get());
    return lines;
}

// Only the name of an elixir, or of its reel, tells what it raises: "一品武力丹".
std::string attributeNamedBy(Dictionary* row) {
    // The first attribute found in the name wins, so "一品武力丹" gives "武力". A name with none of them
    // gets the general word for an attribute.
    const std::string name = textOf(row, "name");
    for (const char* attribute : {"武力", "绝技", "法术"})
        if (name.find(attribute) != name.npos) return attribute;
    return "属性";
}

// Only the number of jobs is compared: as many as there are in allJobs means no restriction. Jobs
// 1 and 2 give "职业需求 武圣 剑灵".
std::string jobLine(Dictionary* row) {
    const std::vector<int> jobs = jobsOfItem(row);
    if (jobs.size() == std::size(allJobs)) return "职业需求 不限";
    std::string line = "职业需求";
    for (const int job : jobs) line += " " + ZVGoodsConfig::jobNameById(job);
    return line;
}
}  // namespace

// Made at the first call and kept until the program ends; callers must not delete it.
ZVGoodsConfig* ZVGoodsConfig::_instance() {
    static ZVGoodsConfig instance;
    return &instance;
}

// The result is autoreleased, so a caller that keeps it has to retain it. An unknown item gives
// null.
ZVGoodsInfo* ZVGoodsConfig::getInfoByItemId(int itemId) {
    Dictionary* row = itemRow(itemId);
    return row ? autoreleased(new ZVGoodsInfo(row)) : nullptr;
}

bool ZVGoodsConfig::itemIsEquip(int typeId) {
    return typeId >= firstEquipment && typeId <= lastEquipment;
}

bool ZVGoodsConfig::itemCanSale(int typeId) {
    return std::ranges::count(unsaleableTypes, typeId) == 0;
}

Color3 ZVGoodsConfig::itemColorByQuality(int quality) {
    return quality >= 0 && quality < std::ssize(qualityColours) ? qualityColours[quality] : white;
}

// Each call asks the database again; nothing is kept. If the query gives no result array, the name
// is empty.
std::string ZVGoodsConfig::levelStringByLevel(int upgradeLevel) {
    const std::string query = formatText("SELECT name FROM item_level WHERE level=%d LIMIT 1", upgradeLevel);
    const Array* rows = ZVDatabase::queryDBWithFile("item", query, nullptr);
    return rows ? textOf(rows->first(), "name") : "";
}

// Widened before the subtraction, so that no position can overflow an int.
std::string ZVGoodsConfig::equipTypeName(int position) {
    return orEmpty(itemAt(slotNames, static_cast<long long>(position) - slot::helmet));
}

std::string ZVGoodsConfig::jobNameById(int job) {
    return orEmpty(itemAt(jobNames, job));
}

Array* ZVGoodsConfig::itemDisplayInfo(int itemId, int upgradeLevel) {
    Dictionary* row = itemRow(itemId);
    const int type = numOf(row, "type_id");
    // Oil and job are passed as 0, so this way in shows a piece without any oil; equipDisplayInfo
    // has to be called directly to count it.
    if (itemIsEquip(type)) return equipDisplayInfo(itemId, upgradeLevel, 0, 0);
    switch (type) {
        case mount:
        case consumable: return descriptionDisplayInfo(itemId);
        case elixirReel: return reelDisplayInfo(itemId);
        case equipmentReel: return wareReelDisplayInfo(itemId);
        case material:
        case rareMaterial: return oneLine("材料，可出售", 0);
        case token: return oneLine("可在宝物商人处换购极品装备");
        case giftPack:
        case levelGiftPack:
        case eventGiftPack: return oneLine("礼包，打开可获得各种神秘物品");
        case strengthElixir:
        case stuntElixir:
        case magicElixir:
            return oneLine(formatText("永久增加%s的丹药，服用次数越多，药效越差", attributeNamedBy(row).c_str()));
        case honour: return oneLine("至高无上的荣誉象征，制作传说中神器的材料");
        default: return nullptr;
    }
}

// An unknown item gives an empty list here, where the other builders give null.
Array* ZVGoodsConfig::equipDisplayInfo(int itemId, int upgradeLevel, int goldOilId, int jobId) {
    Array* lines = Array::create();
    Dictionary* row = itemRow(itemId);
    if (!row) return lines;
    const EquipmentLines piece(row, upgradeLevel, goldOilId, jobId);
    // Every column is offered and combat refuses those that are not its own. Values of zero are
    // left out, and the lines stand in the order of the row's keys.
    for (const std::string& column : row->keys())
        if (const auto line = piece.combat(column); line && line->value != 0)
            lines->append(make<ZVGoodsDisplayInfo>(line->text, combatColour).get());
    // These two lines are added even when the piece has no combat value at all.
    lines->append(make<ZVGoodsDisplayInfo>(formatText("等级需求 %d级", numOf(row, "require_level"))).get());
    lines->append(make<ZVGoodsDisplayInfo>(jobLine(row)).get());
    return lines;
}

Array* ZVGoodsConfig::descriptionDisplayInfo(int itemId) {
    Dictionary* row = itemRow(itemId);
    return row ? oneLine(textOf(row, "description")) : nullptr;
}

Array* ZVGoodsConfig::reelDisplayInfo(int itemId) {
    Dictionary* row = itemRow(itemId);
    return row ? oneLine(formatText("永久增加%s的丹药制作卷轴", attributeNamedBy(row).c_str())) : nullptr;
}

Array* ZVGoodsConfig::wareReelDisplayInfo(int itemId) {
    Dictionary* row = itemRow(itemId);
    return row ? oneLine(formatText("可制作%d级装备，并保留一定强化等级", numOf(row, "require_level"))) : nullptr;
}

}  // namespace Zelvan
