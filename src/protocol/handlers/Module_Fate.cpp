/*
 * Shows the outcome of two exchanges as a hint and, when one succeeds, asks for the bag list anew.
 */
#include "protocol/Module_Fate.h"

#include "UI/Hints.h"

using namespace Zelvan;

namespace {
constexpr int success = 0;
}

int Module_Fate::procExchange_fate(Dictionary* reply) {
    // showResult also hands back the code: 0 shows 兑换成功 and leads to the request below, while 23
    // shows 命格无法兑换 and leaves the bag list alone.
    const int result = showResult(reply, {{success, "兑换成功", successIcon},
                                          {1, "命格背包满"},
                                          {23, "命格无法兑换"},
                                          {24, "玩家等级不足"},
                                          {25, "碎片数不足"}});
    if (result == success) sendGet_bag_list();
    return 1;
}

int Module_Fate::procExchange_kilometer_fire(Dictionary* reply) {
    const int result = showResult(reply, {{success, "兑换成功", successIcon},
                                          {28, "兑换失败"},
                                          {29, "背包不足"},
                                          {30, "铜钱不足"},
                                          {31, "玩家等级不足"}});
    if (result == success) sendGet_bag_list();
    return 1;
}
