#include "features/fate/stones/FateOffer.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/String.h"
#include "features/fate/stones/FateStone.h"
#include "features/fate/stones/FateTables.h"
#include "protocol/Module_Fate.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int lateStoneLevel = 110, lateStonePrice = 3'000'000;
constexpr int firePrice = 500'000, fireBundle = 10;
constexpr int tenThousand = 10'000;
}  // namespace

std::vector<FateOffer> FateOffer::catalogue(int playerLevel) {
    std::vector<FateOffer> offers;
    const Dictionary* kinds = FateTables::kinds();
    if (!kinds) return offers;
    for (const std::string& id : kinds->keys()) {
        const FateOffer one{int(String::toInteger(id)), numOf(kinds->get(id), "fate_quality_id")};
        if (one.requireNumberByQuality() != 0) offers.push_back(one);
        if (one.kind == lateStone && playerLevel >= lateStoneLevel) offers.push_back(one);
        if (one.kind == FateStone::kilometerFire)
            offers.insert(offers.end(), {one, {one.kind, one.quality, fireBundle}});
    }
    std::ranges::stable_sort(offers, std::greater(), &FateOffer::quality);
    return offers;
}

int FateOffer::requireNumberByQuality() const {
    switch (quality) {
        case 4: return 5;
        case 5: return 20;
        case FateStone::heavenQuality: return 100;
        default: return 0;
    }
}

int FateOffer::requireNumberByFateId() const {
    if (kind == lateStone) return lateStonePrice;
    return kind == FateStone::kilometerFire ? firePrice * count : 0;
}

std::string FateOffer::priceText() const {
    if (const int copper = requireNumberByFateId()) return formatText("%d万铜钱", copper / tenThousand);
    return formatText("碎片%d", requireNumberByQuality());
}

std::string FateOffer::question() const {
    if (const int copper = requireNumberByFateId()) return formatText("花费%d万铜钱兑换该命格？", copper / tenThousand);
    return formatText("花费%d个碎片兑换该命格？", requireNumberByQuality());
}

void FateOffer::send() const {
    Module_Fate* server = Module_Fate::_instance();
    if (kind == FateStone::kilometerFire)
        server->sendExchange_kilometer_fire(box(count));
    else if (kind == lateStone)
        server->sendExchange_scrap();
    else
        server->sendExchange_fate(box<short>(kind));
}

}  // namespace Zelvan
