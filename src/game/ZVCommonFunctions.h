// What nearly every panel needs: colours of grades, names, the server's switches, texts of numbers and times.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/geometry/Point.h"
#include "engine/objects/Array.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
class Node;
class Texture;
}  // namespace engine

namespace Zelvan {

class ZVCommonFunctions {
public:
    ZVCommonFunctions() = delete;

    // Colours.
    static Color3 itemNameColorByQuality(int quality, int goldOilId);  // gilded pieces are yellow
    static Color3 soulNameColorByQuality(int quality);
    static Color3 stateColorByState(unsigned char state);

    // Names; "" for a number that has none.
    static std::string state_name_by_level(int level);  // 初期, 中期, 后期
    static std::string state_name_by_level_origin(int level, bool = false) { return state_name_by_level(level); }
    static std::string name_by_number(int number);  // 一 to 十
    static std::string topTitleName_By_ID(int rank);
    static std::string getEqLevelStringByLv(int upgradeLevel);

    // What the player has reached (core/FunctionIds.h), and what the server allows.
    static bool isVipEnabled();
    static int getVipLevel();

    // Numbers and times as the player reads them.
    static std::string shorten_text(const std::string& text, int maxBytes);  // whole characters, then "..."
    static std::string shorten_number_text(long long number);                // 9999, 1万, 1亿
    static std::string toTenThousand(long long number);                      // 99999, 10万
    static std::string time_text(long long secondsAgo);                      // 刚刚, 3分钟前, 2天前
    static std::string formatTimeToMinuteSeconds(long long seconds);         // 1:05
    static std::string formatTimeToHourMinuteSeconds(long long seconds);     // 00:59, 01:01:01
    enum ServerWarTimeStyle { dayAndTime, dayAndTimeLine, timeLine };        // lines end with a line feed
    static std::string formatServerWarTime(long long timestamp, int style);

    // Towns and scenes.
    static int high_town_id();  // the furthest that the player's town key opens; 0 when not known
    static bool can_enter_town(int townId);
    static bool town_players_reach_limit();

    // Resources.
    static void clean_all_cache();
    // Read anew at every call; a list comes as a counted list. Null when the file is missing or damaged.
    static Dictionary* getDictFromJson(const std::string& path);

    // Texts and lists. The first keeps empty pieces, but for the last.
    static std::vector<std::string> getArrayFromStringBySeperator(const std::string& text,
                                                                  const std::string& separator);
    static std::string getString(Object* text);  // "" for a number too
    // The main role first, then the others by level, highest first.
    static Ref<Array> sort_role_list(Dictionary* roles);

    // The attribute lines of a piece of equipment as texts, in the order of the row's columns; null without a row.
    static Array* getEqInfoByItemDBInfo(Dictionary* row, int upgradeLevel, int goldOilId, int jobId);

    static void open_recharge_dialog();

    // Unused.
    static bool isFunctionEnabled(int functionId);
    static bool isRechargeEnabled();
    static bool isWorldBossRobotEnabled();
    static bool isWeiXinAppExtEnabled();
    static bool isLetterEnabled();           // until the server says otherwise
    static bool isWorldFactionWarEnabled();  // likewise
    static Point convert_localpos_to_serv(const Point& point);
    static Point convert_servpos_to_local(const Point& point);
    static Texture* make_grayscale_image(Node* node);  // null for an empty node
    static float scale_by_sqldb();                     // of item icons
    static std::string componentsJoinedByString(const Array* numbers, const std::string& separator);
};

}  // namespace Zelvan
