#include "features/cross_server_realm/escort/EscortRules.h"

#include "core/Text.h"
#include "engine/platform/Random.h"
#include "game/OwnPlayer.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>

namespace Zelvan::escort {

namespace {
constexpr struct {
    const char *name, *stem;
    int baseFame;
} envoys[grades] = {
    {"白龙马", "白马", 50},    {"沙悟净", "沙悟净", 100}, {"猪八戒", "猪八戒", 200},
    {"孙悟空", "孙悟空", 300}, {"唐僧", "唐僧", 800},
};

constexpr int lowestLane = 100;
constexpr double lastStretch = 40;
constexpr int quickSeconds = 90 * 60, quickStepPrice = 25;
constexpr int incenseTypes = 3;

bool isGrade(int grade) {
    return grade >= 0 && grade < grades;
}

long long sumUpTo(long long n) {
    return n * (n + 1) / 2;
}
}  // namespace

std::string envoyName(int grade) {
    return isGrade(grade) ? envoys[grade].name : "";
}

std::string envoyPicture(int grade, const char* prefix, const char* suffix) {
    return isGrade(grade) ? formatText("%s%s%s.png", prefix, envoys[grade].stem, suffix) : "";
}

int envoyNumber(Object* field) {
    return inRealm() ? numOf(field, "protection") : numOf(field);
}

int envoyIndex(int number) {
    return inRealm() ? number - 1 : number;
}

int gradeOf(Object* field) {
    const int index = envoyIndex(envoyNumber(field));
    return isGrade(index) ? index : noGrade;
}

EscortRecord EscortRecord::of(Object* entry) {
    Object* fields = memberOf(entry, "clss_take_player");
    return {.tag = numOf(fields, inRealm() ? "st_player_id" : "player_id"),
            .playerId = numOf(fields, "player_id"),
            .grade = gradeOf(memberOf(fields, "protection")),
            .startTime = numOf(fields, "start_time"),
            .arrivalTime = numOf(fields, "arrival_time"),
            .distance = numOf<unsigned short>(fields, "distance"),
            .kings = numOf(fields, "remain_count"),
            .hasKingTeam = numOf(fields, "mission_monster_team_id") > 0};
}

bool EscortRecord::isUnderWay(long long now) const {
    return tag > 0 && distance != 0 && arrivalTime >= now;
}

bool EscortRecord::meetsKings(long long now) const {
    return grade == monk && kings != 0 && hasKingTeam && now - startTime < kingsWaitSeconds;
}

int laneOf(int startTime, float highestLane, float figureHeight) {
    Random::seed(startTime);
    const int lanes = int(highestLane - figureHeight / 2);
    return lanes > 0 ? std::max(int(Random::next() % lanes), lowestLane) : lowestLane;
}

float startX(float roadEnd, int distance, long long secondsLeft) {
    return float((roadEnd - lastStretch) / distance * double(distance - secondsLeft));
}

long long quickPrice(int timesUsed) {
    return finishPrice(timesUsed, quickSeconds);
}

long long finishPrice(int timesUsed, long long secondsLeft) {
    const long long steps = (std::max(secondsLeft, 0LL) + quickSeconds - 1) / quickSeconds;
    return quickStepPrice * (sumUpTo(timesUsed + steps) - sumUpTo(timesUsed));
}

int incenseBonus(int incenseType, int rulaiLevel) {
    return incenseType >= 1 && incenseType <= incenseTypes ? rulaiLevel * (1 << incenseType) : 0;
}

int fameWithBonus(int fame, int grade, int bonus) {
    if (!isGrade(grade)) return fame;
    const int base = envoys[grade].baseFame, raised = base * (bonus + 100) / 100;
    if (fame == base) return raised;
    return grade == monk && fame == base - fameLostToKings ? raised - fameLostToKings : fame;
}

std::string arrivalText(int fame, int coins) {
    const std::string copper = coins < 100000 ? std::to_string(coins) : formatText("%d万", coins / 10000);
    return formatText("取经完成，获得声望%d 铜钱%s", fame, copper.c_str());
}

std::string vipRefusal() {
    return ZVCommonFunctions::isVipEnabled() ? "VIP等级不足" : "该功能已经关闭";
}

}  // namespace Zelvan::escort
