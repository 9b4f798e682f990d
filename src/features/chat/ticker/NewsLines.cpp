#include "features/chat/ticker/NewsLines.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/chat/window/ChatText.h"
#include "game/items/ItemTypes.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/items/ZVGoodsInfo.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char linkPattern[] = R"re(href="([^"]+)".*>([^<]+)<([^<]))re";
constexpr std::size_t longestLink = 1024;  // the pattern takes very long over long texts

std::string nameIn(Object* push) {
    return escapeMarkup(textOf(push, "nickname"));
}
}  // namespace

Announcement announcementOf(const std::string& content) {
    const std::size_t start = std::min(content.find("href="), content.size());
    const std::vector<std::string> link = regexMatches(linkPattern, cutText(content.substr(start), longestLink));
    const bool hasLink = link.size() > 2;
    const std::string text = escapeMarkup(hasLink ? link[2] : content);
    return {formatText("<c:Y>[公告] %s</c>", text.c_str()), hasLink ? link[1] : ""};
}

std::string craftedItemLine(Object* push) {
    const ZVGoodsInfo* item = ZVGoodsConfig::getInfoByItemId(numOf(push, "item_id"));
    if (!item) return "";
    const Color3 ink = numOf(push, "gold_oil_id") != 0 ? yellow : ZVGoodsConfig::itemColorByQuality(item->getQuality());
    const int rgb = ink.r << 16 | ink.g << 8 | ink.b, type = item->getTypeId();
    const std::string maker = nameIn(push), name = escapeMarkup(item->getName());
    if (type >= itemType::firstEquipment && type <= itemType::lastEquipment)
        return formatText("<c:Y>[通告] %s</c>经过千锤百炼，锻造出<c:%d>%s</c>", maker.c_str(), rgb, name.c_str());
    if (type >= itemType::strengthElixir && type <= itemType::magicElixir)
        return formatText("<c:Y>[通告] %s</c>引动丹雷，炼制成<c:%d>%s</c>", maker.c_str(), rgb, name.c_str());
    return "";
}

std::string goodFateLine(Object* push) {
    const std::string fate = escapeMarkup(fateName(numOf(push, "fate_id")));
    if (fate.empty()) return "";
    return formatText("<c:Y>[通告] %s</c>鸿运当头，猎到了命格<c:Y>%s</c>", nameIn(push).c_str(), fate.c_str());
}

std::string rollCakeLine(Object* push) {
    Dictionary* prize = dictOf(dictOf(gameTable("map_roll_cake.plist"), "奖励"), textOf(push, "type"));
    if (!prize) return "";
    const int skill = numOf(prize, "skill"), points = numOf(prize, "state_point"), coins = numOf(prize, "coin");
    std::string gains;
    if (skill != 0) gains += formatText("%d阅历", skill);
    if (points != 0) gains += formatText("、%lld点境界点", points * numOf<long long>(push, "festival_times"));
    const std::string copper = coins == 0 ? "" : formatText("%s%d铜钱", gains.empty() ? "" : "、", coins);
    if (!gains.empty()) gains = "<c:Y>" + gains + "</c>";
    return formatText("<c:Y>[通告] %s</c>博到了<c:Y>%s</c>，获得了%s%s", nameIn(push).c_str(),
                      escapeMarkup(textOf(prize, "nick_name")).c_str(), gains.c_str(), copper.c_str());
}

}  // namespace Zelvan
