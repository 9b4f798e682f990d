#include "features/story/quests/NpcServices.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/FunctionIds.h"
#include "core/Tables.h"
#include "core/Values.h"

#include <map>

namespace Zelvan {

namespace {
enum Service { inn = -9, shop, cardShop, luckyShop, fateHunt, giftCode, soulShop, vote, nothing };
constexpr int luckyShopFunction = 42;

const std::map<std::string, Service> servicesByKey = {
    {"伙伴邀请", inn},       {"道具店", shop},   {"装备商人", shop},         {"玉牌商人", cardShop},
    {"神秘商人", luckyShop}, {"猎命", fateHunt}, {"激活兑换礼券", giftCode}, {"票选", vote}};

bool tradesSouls(int town) {
    return memberOf(gameTable("map_tiandi.plist"), std::to_string(town));
}

void tellMerchant(int type, int npcId) {
    if (ZVContentPlaneBase* goods = findPanel(type)) goods->set(box(npcId), "town_npc_id");
}

void openShop(bool forCards, int npcId, const std::string& npcName) {
    openWithBackdrop(panel::propShop,
                     record({{"npc_name", box(npcName)}, {"npc_id", box(npcId)}, {"is_card_shop", box(forCards)}}));
}

void openLuckyShop(int npcId) {
    if (!isFunctionOpen(luckyShopFunction)) return showHint("须臾幻境2通关后开启");
    ZVUIController::_instance()->open(panel::luckyShopNew, 0, "", "");
    tellMerchant(panel::luckyShopNew, npcId);
}

void openFateHunt() {
    if (!isFunctionOpen(function::fate)) return showHint("须臾幻境8通关后开启");
    openWithBackdrop(panel::fateShop);
}

void pushOverDialog(int type) {
    pushPanel(type);
    closePanel(panel::npcDialog);
}
}  // namespace

std::vector<NpcService> servicesOf(Dictionary* npcFile, int town) {
    const std::string title = textOf(npcFile, "shop_name"), origin = textOf(npcFile, "origin_name");
    const auto known = servicesByKey.find(origin.empty() ? title : origin);
    if (known == servicesByKey.end() || title.empty()) return {};
    std::vector<NpcService> services{{known->second, title}};
    if (known->second == cardShop && tradesSouls(town)) services.push_back({soulShop, "灵件兑换"});
    return services;
}

bool isService(int rowId) {
    return rowId >= inn && rowId <= nothing;
}

void openService(int rowId, int npcId, const std::string& npcName) {
    switch (rowId) {
        case inn: return openWithBackdrop(panel::partners);
        case shop:
        case cardShop: return openShop(rowId == cardShop, npcId, npcName);
        case luckyShop: return openLuckyShop(npcId);
        case fateHunt: return openFateHunt();
        case giftCode: return ZVUIController::_instance()->open(panel::giftCard, 0, "", "");
        case soulShop: pushOverDialog(panel::getSoul); return tellMerchant(panel::getSoul, npcId);
        case vote: return pushOverDialog(panel::stVote);
    }
}

}  // namespace Zelvan
