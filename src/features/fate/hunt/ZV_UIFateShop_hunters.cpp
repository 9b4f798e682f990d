// Hiring hunters, one by one or on and on, and summoning those who are away.
#include "features/fate/hunt/ZV_UIFateShop.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/text/Label.h"
#include "features/fate/hunt/ZV_UIFateNPC.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Fate.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int success = 0;
constexpr char hireRequest[] = "fate.appoint_fate_npc";
constexpr int oneKeyVipLevel = 5, oneKeyLevel = 90;
constexpr std::size_t fullStrip = 20;
constexpr float findMargin = 24, findRise = 15, findSeconds = 1.3f;

void announceLastHunter() {
    showHint("你遇到了姜子牙", successIcon);
}
}  // namespace

bool ZV_UIFateShop::enable_one_key_fate() {
    return ZVCommonFunctions::getVipLevel() >= oneKeyVipLevel || worldNum(key::player_level) >= oneKeyLevel;
}

ZV_UIFateNPC* ZV_UIFateShop::hunter(int id) const {
    return itemAt(npcButtons_, id - firstHunter);
}

void ZV_UIFateShop::async_handle_get_fate_npc(Dictionary* reply) {
    for (const Entry& entry : entriesOf(dictOf(reply, "fate_npc"))) {
        const int id = numOf(entry.value, "fate_npc_id");
        ZV_UIFateNPC* npc = hunter(id);
        if (!npc) continue;
        npc->setFateNPCID(id);
        npc->setCanBuyTimes(numOf(entry.value, "can_buy_times"), numOf(entry.value, "buy_price"));
        npc->setStatus(numOf(entry.value, "status"));
    }
    setCurNPC();
}

// The best one who is there wears the bubble.
void ZV_UIFateShop::setCurNPC() {
    npcBubble_->removeFromParent(false);
    int best = lastHunter;
    while (best >= firstHunter && hunter(best)->getStatus() == ZV_UIFateNPC::absent) --best;
    curNpcId_ = std::max<int>(best, firstHunter);
    ZV_UIFateNPC* npc = hunter(best);
    if (!npc) return;
    npcBubble_->setPosition(npc->getWidth(), npc->getHeight());
    npc->addChild(npcBubble_.get(), 1);
}

// Hiring

void ZV_UIFateShop::event_npc(ZV_UIFateNPC* npc) {
    const int id = npc ? npc->getFateNPCID() : 0;
    if (isHuntingOn() || id == 0 || awaits(this, reply::fate::get_fate_npc)) return;
    isOneKeyFate_ = false;
    if (npc->getStatus() != ZV_UIFateNPC::present) return offerSummon(npc);
    hire(id);
}

void ZV_UIFateShop::hire(int id) {
    Module_Fate::_instance()->sendAppoint_fate_npc(box<unsigned char>(id));
}

void ZV_UIFateShop::event_onekey_fate() {
    if (awaits(this, reply::fate::get_fate_npc)) return;
    if (!enable_one_key_fate()) return showHint("VIP5级以上才能一键猎命");
    if (curNpcId_ == lastHunter) return announceLastHunter();
    if (!isHuntingOn()) huntOn();
}

// A hire that is still under way leads on with its own reply.
void ZV_UIFateShop::huntOn() {
    hire(curNpcId_);
    isOneKeyFate_ = isOut(hireRequest);
}

bool ZV_UIFateShop::isHuntingOn() const {
    return isOneKeyFate_ && isOut(hireRequest);
}

void ZV_UIFateShop::async_handle_appoint_fate_npc(Dictionary* reply) {
    const int hired = std::clamp<int>(numOf(asked(), "fate_npc_id"), firstHunter, lastHunter);
    const bool succeeded = showResult(reply, {{10, "命格NPC无效"}, {11, "临时包已满"}, {12, "铜钱不足"}}) == success;
    if (!succeeded) hunter(hired)->setStatus(ZV_UIFateNPC::present);
    const bool found = succeeded && takeFind(hired, reply);
    setCurNPC();
    if (succeeded && curNpcId_ == lastHunter) announceLastHunter();

    if (!found || !isRunning() || curNpcId_ == lastHunter || tempFateCells_.size() >= fullStrip) isOneKeyFate_ = false;
    if (isOneKeyFate_) huntOn();
}

// Answers whether the strip has one more stone.
bool ZV_UIFateShop::takeFind(int hired, Dictionary* reply) {
    const int kind = numOf<unsigned short>(reply, "fate_id"), tempId = numOf(reply, "temp_fate_id");
    const int met = std::max<int>(numOf(reply, "new_fate_npc_id"), firstHunter);
    if (hired != firstHunter && hired != met) hunter(hired)->setStatus(ZV_UIFateNPC::absent);
    if (ZV_UIFateNPC* next = hunter(met)) next->setStatus(ZV_UIFateNPC::present);
    showAppointAnimate(hunter(hired), kind, met);
    if (kind == 0 || tempId == 0 || tempFate(tempId)) return false;
    addTempFate(tempId, kind);
    ZVGuide::_instance()->fateAppoint();
    return true;
}

void ZV_UIFateShop::showAppointAnimate(const ZV_UIFateNPC* hired, int fateId, int met) {
    const std::string stone = textOf(FateTables::kind(fateId), "name");
    if (stone.empty()) return;
    const std::string next = met > firstHunter ? textOf(ZV_UIFateNPC::map_fate_npc(met), "name") : "";
    std::string text = formatText("获得“%s”", stone.c_str());
    if (!next.empty()) text += formatText("，并遇到%s", next.c_str());
    const Size size = label(text)->getContentSize();
    const Point middle(std::max(hired->getX(), findMargin + size.width / 2),
                       getFloatConfig("appoint_animate_y") + size.height / 2);
    floatText(this, middle, text, green, findRise, findSeconds);
}

// Summoning

void ZV_UIFateShop::offerSummon(ZV_UIFateNPC* npc) {
    const auto question = [npc] {
        const int left = npc->getCanBuyTimes();
        return left ? formatText("花费%d元宝召唤张道陵(剩%d次)?", npc->getBuyPrice(), left) : "";
    };
    askSpend({npc, question}, "fateshop_summon_npc",
             [id = npc->getFateNPCID()] { Module_Fate::_instance()->sendBuy_fate_npc(box<unsigned char>(id)); });
}

void ZV_UIFateShop::async_handle_buy_fate_npc(Dictionary* reply) {
    ZV_UIFateNPC* npc = hunter(numOf(asked(), "fate_npc_id"));
    if (!npc) return;
    const int result = showResult(
        reply, {{4, "元宝不足"}, {11, "临时包已满"}, {12, "铜钱不足"}, {21, "NPC无效"}, {22, "购买次数已满"}});
    if (result != success) return;
    npc->setCanBuyTimes(std::max(npc->getCanBuyTimes() - 1, 0), npc->getBuyPrice());
    npc->setStatus(ZV_UIFateNPC::present);
    setCurNPC();
}

}  // namespace Zelvan
