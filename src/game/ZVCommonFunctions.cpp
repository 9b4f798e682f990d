#include "game/ZVCommonFunctions.h"

#include "AccountCenter/AccountCentrePluginBase.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Build.h"
#include "UI/widgets/GreyPicture.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/files/JsonValue.h"
#include "engine/platform/Log.h"
#include "game/items/EquipmentLines.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"

#include <algorithm>
#include <span>

namespace Zelvan {

namespace {
constexpr long long minute = 60, hour = 60 * minute, day = 24 * hour;
constexpr int highestNamedQuality = 5;

constexpr Color3 soulColours[] = {{34, 172, 56}, {0, 174, 239}, {255, 0, 255}, {255, 241, 0}, {164, 0, 0}};
constexpr const char* stateNames[] = {"初期", "中期", "后期"};
constexpr const char* topTitles[] = {"六界之神", "天界上神", "大罗金仙", "通玄上仙",
                                     "长生仙",   "飞仙",     "地仙",     "天下第一"};

// Counted from 1.
std::string nameOf(int number, std::span<const char* const> names) {
    const char* name = itemAt(names, number - 1LL);
    return name ? name : "";
}
}  // namespace

// Colours

Color3 ZVCommonFunctions::itemNameColorByQuality(int quality, int goldOilId) {
    if (goldOilId != 0) return yellow;
    return quality <= highestNamedQuality ? ZVGoodsConfig::itemColorByQuality(quality) : white;
}

Color3 ZVCommonFunctions::soulNameColorByQuality(int quality) {
    return quality >= 0 && quality < std::ssize(soulColours) ? soulColours[quality] : white;
}

Color3 ZVCommonFunctions::stateColorByState(unsigned char state) {
    if (state <= 3) return {40, 130, 160};
    return state <= 6 ? Color3(255, 0, 255) : yellow;
}

// Names

std::string ZVCommonFunctions::state_name_by_level(int level) {
    return nameOf(level, stateNames);
}

std::string ZVCommonFunctions::name_by_number(int number) {
    return chineseNumeral(number);
}

std::string ZVCommonFunctions::topTitleName_By_ID(int rank) {
    return nameOf(rank, topTitles);
}

std::string ZVCommonFunctions::getEqLevelStringByLv(int upgradeLevel) {
    return ZVGoodsConfig::levelStringByLevel(upgradeLevel);
}

// Switches

bool ZVCommonFunctions::isFunctionEnabled(int functionId) {
    if (!worldValue(key::mod_player_function_list)) log("未取到mod_player_function_list，可能尚未发送该API");
    return isFunctionOpen(functionId);
}

bool ZVCommonFunctions::isVipEnabled() {
    return worldBool(key::vip_system);
}

bool ZVCommonFunctions::isRechargeEnabled() {
    return worldBool(key::recharge_enable);
}

bool ZVCommonFunctions::isWorldBossRobotEnabled() {
    return worldBool(key::world_boss_robot_enable);
}

bool ZVCommonFunctions::isWeiXinAppExtEnabled() {
    return worldBool(key::wei_xin_app_ext_enable);
}

bool ZVCommonFunctions::isLetterEnabled() {
    return worldBool(key::letter_enable, true);
}

bool ZVCommonFunctions::isWorldFactionWarEnabled() {
    return worldBool(key::world_faction_war_enable, true);
}

int ZVCommonFunctions::getVipLevel() {
    return worldNum(key::vip_level);
}

// Numbers and times

std::string ZVCommonFunctions::shorten_text(const std::string& text, int maxBytes) {
    return std::ssize(text) > maxBytes ? cutText(text, std::size_t(std::max(maxBytes, 0))) + "..." : text;
}

std::string ZVCommonFunctions::shorten_number_text(long long number) {
    return shortNumber(number);
}

std::string ZVCommonFunctions::toTenThousand(long long number) {
    return number > 99999 ? formatText("%lld万", number / 10000) : std::to_string(number);
}

std::string ZVCommonFunctions::time_text(long long secondsAgo) {
    const long long minutes = secondsAgo / minute;
    if (secondsAgo / day > 30) return "1月前";
    if (secondsAgo >= day) return formatText("%d天前", int(secondsAgo / day));
    if (secondsAgo >= hour) return formatText("%d小时前", int(secondsAgo / hour));
    if (minutes >= 30 && minutes < 40) return "半小时前";
    return minutes >= 1 ? formatText("%d分钟前", int(minutes)) : "刚刚";
}

std::string ZVCommonFunctions::formatTimeToMinuteSeconds(long long seconds) {
    seconds = std::max(seconds, 0LL);
    return formatText("%lld:%02lld", seconds / minute, seconds % minute);
}

std::string ZVCommonFunctions::formatTimeToHourMinuteSeconds(long long seconds) {
    seconds = std::max(seconds, 0LL);
    const std::string hours = seconds >= hour ? formatText("%02lld:", seconds / hour) : "";
    return hours + formatText("%02lld:%02lld", seconds % hour / minute, seconds % minute);
}

std::string ZVCommonFunctions::formatServerWarTime(long long timestamp, int style) {
    const std::tm local = localTime(timestamp);
    const std::string date = formatText("%d月%d日", local.tm_mon + 1, local.tm_mday);
    const std::string time = formatText("%d:%02d", local.tm_hour, local.tm_min);
    switch (style) {
        case dayAndTime: return date + time;
        case dayAndTimeLine: return date + " " + time + "\n";
        case timeLine: return time + "\n";
        default: return "";
    }
}

// Towns and scenes

int ZVCommonFunctions::high_town_id() {
    const int townKey = worldNum(key::town_key);
    if (townKey == 0) return 0;
    int highest = 0;
    for (const Entry& town : entriesOf(gameTable("map_城镇.plist")))
        if (numOf(town.value, "town_key") == townKey) highest = town.key;
    return highest;
}

bool ZVCommonFunctions::can_enter_town(int townId) {
    return townId == 0 || worldNum(key::town_key) == 0 || townId <= high_town_id();
}

bool ZVCommonFunctions::town_players_reach_limit() {
    if (ZVWorld::isGameStarted()) return isSceneFull();
    log("ZVWorld: NULL!");
    return true;
}

Point ZVCommonFunctions::convert_localpos_to_serv(const Point& point) {
    return toServerMap(point);
}

Point ZVCommonFunctions::convert_servpos_to_local(const Point& point) {
    return fromServerMap(point.x, point.y);
}

// Resources

void ZVCommonFunctions::clean_all_cache() {
    ZVRoleHelper* figures = ZVRoleHelper::_instance();
    figures->cleanPreActions();
    figures->cleanEffect();
    figures->cleanPlist();
    SpriteFrames::removeUnused();
    Textures::purge();
}

Texture* ZVCommonFunctions::make_grayscale_image(Node* node) {
    return greyPicture(node);
}

float ZVCommonFunctions::scale_by_sqldb() {
    return itemIconScale();
}

Dictionary* ZVCommonFunctions::getDictFromJson(const std::string& path) {
    std::string text;
    if (!Files::read(path, text)) return nullptr;
    Object* const content = jsonToObject(text);
    const Array* const list = arrayOf(content);
    if (!list) return dictOf(content);
    // A damaged text comes as an empty list too.
    if (list->count() == 0 && JsonValue::parse(text.data(), text.size()).kind() != JsonValue::array) return nullptr;
    Dictionary* const counted = Dictionary::create();
    for (Object* element : *list) counted->set(element, counted->count());
    return counted;
}

// Texts and lists

std::string ZVCommonFunctions::componentsJoinedByString(const Array* numbers, const std::string& separator) {
    std::string text;
    if (!numbers) return text;
    for (Object* number : *numbers) text += (text.empty() ? "" : separator) + std::to_string(numOf(number));
    return text;
}

std::vector<std::string> ZVCommonFunctions::getArrayFromStringBySeperator(const std::string& text,
                                                                          const std::string& separator) {
    std::vector<std::string> pieces = separator.empty() ? std::vector{text} : splitText(text, separator);
    if (!pieces.empty() && pieces.back().empty()) pieces.pop_back();
    return pieces;
}

std::string ZVCommonFunctions::getString(Object* text) {
    return text && text->valueKind() == ValueKind::text ? textOf(text) : "";
}

Ref<Array> ZVCommonFunctions::sort_role_list(Dictionary* roles) {
    const auto sorted = make<Array>();
    if (!roles) return sorted;
    for (const std::string& name : roles->keys())
        if (Dictionary* role = dictOf(roles, name)) sorted->append(role);
    const auto rankOf = [mainRole = worldNum(key::main_player_role_id)](Object* role) {
        return std::pair(numOf(role, "player_role_id") == mainRole, numOf(role, "level"));
    };
    sorted->sort([&](Object* a, Object* b) { return rankOf(a) > rankOf(b); });
    return sorted;
}

Array* ZVCommonFunctions::getEqInfoByItemDBInfo(Dictionary* row, int upgradeLevel, int goldOilId, int jobId) {
    if (!row) return nullptr;
    const EquipmentLines piece(row, upgradeLevel, goldOilId, jobId);
    Array* const texts = Array::create();
    for (const std::string& column : row->keys()) {
        if (const auto line = piece.combat(column); line && line->grows) texts->append(String::create(line->text));
        if (const auto line = piece.primary(column); line && line->value != 0)
            texts->append(String::create(line->text));
    }
    return texts;
}

void ZVCommonFunctions::open_recharge_dialog() {
    const ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    if (account->is_assoc_paltform()) return ZVJniCommon::showPurchaseUI(account->stored_character_uuid());
    if (AccountCentrePluginBase* centre = account->accountCentre()) centre->show_recharge_ui();
}

}  // namespace Zelvan
