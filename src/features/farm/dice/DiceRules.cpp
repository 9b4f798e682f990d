#include "features/farm/dice/DiceRules.h"

#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Face { cloud = 1, ingot = 2, peach = 3, ruyi = 5, coin = 6 };

template <Face face>
bool fourOf(const DiceFaces& faces) {
    return std::ranges::count(faces, int(face)) == 4;
}

template <int count>
bool alike(const DiceFaces& faces) {
    for (const int face : {cloud, ingot, peach, ruyi, coin})
        if (std::ranges::count(faces, face) == count) return true;
    return false;
}

bool allDifferent(const DiceFaces& faces) {
    return std::ranges::is_permutation(faces, DiceFaces{1, 2, 3, 4, 5, 6});
}
}  // namespace

const std::array<DiceCombination, 8> diceCombinations{{
    {"寿比南山", "吉星高照_等级_蟠桃.png", "第一次博得4个桃子则奖励铜钱50000", 50000, fourOf<peach>},
    {"财源滚滚", "吉星高照_等级_铜钱.png", "第一次博得4个铜钱则奖励铜钱60000", 60000, fourOf<coin>},
    {"平步青云", "吉星高照_等级_云.png", "第一次博得4个云则奖励铜钱70000", 70000, fourOf<cloud>},
    {"万事如意", "吉星高照_等级_如意.png", "第一次博得4个如意则奖励铜钱80000", 80000, fourOf<ruyi>},
    {"招财进宝", "吉星高照_等级_元宝.png", "第一次博得4个元宝则奖励铜钱100000", 100000, fourOf<ingot>},
    {"福禄寿", "吉星高照_等级_鱼.png", "第一次博得6个不同图案则奖励铜钱200000", 200000, allDifferent},
    {"五子登科", "吉星高照_等级_官帽.png", "第一次博得5个相同图案则奖励铜钱300000", 300000, alike<5>},
    {"洪福齐天", "吉星高照_等级_福.png", "第一次博得6个相同图案则奖励铜钱400000", 400000, alike<6>},
}};

const DiceCombination* check_first_roll_award(const DiceFaces& faces, int level) {
    for (int i = std::min(level, int(diceCombinations.size())) - 1; i >= 0; --i)
        if (diceCombinations[i].isShownBy(faces)) return &diceCombinations[i];
    return nullptr;
}

DiceFaces sortedFaces(DiceFaces faces) {
    std::ranges::sort(faces, {}, [](int face) { return face == luckyFace ? 0 : face; });
    return faces;
}

std::optional<RealmLevel> realmLevelOf(Dictionary* levels, long long exp) {
    std::optional<RealmLevel> reached;
    for (const Entry& level : entriesOf(levels)) {
        reached = RealmLevel{level.key, numOf(level.value, "需求经验")};
        if (reached->requiredExp >= exp) break;
    }
    return reached;
}

}  // namespace Zelvan
