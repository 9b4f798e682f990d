#include "features/fate/souls/SoulMoves.h"

#include "UI/Hints.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/souls/SoulRules.h"
#include "game/bag/Cells.h"
#include "protocol/Module_Seal_soul.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int done = 0;
}

bool SoulMoves::isWaiting(const SoulCell* cell) const {
    return std::ranges::any_of(waiting_, [cell](const Operation& operation) {
        return operation.source.get() == cell || operation.target.get() == cell;
    });
}

void SoulMoves::move(SoulCell* source, SoulCell* target, int weapon) {
    if (source == target || !source->soul() || isWaiting(source) || isWaiting(target)) return;
    auto* fromWeapon = box(source->isSocket() ? weapon : 0);
    auto* toWeapon = box(target->isSocket() ? weapon : 0);
    auto* module = Module_Seal_soul::_instance();
    const bool isSent = target->soul()
                            ? module->sendSwap_soul(fromWeapon, box(source->soulId()), toWeapon, box(target->soulId()))
                            : module->sendMove_soul(fromWeapon, box(source->soulId()), toWeapon, box(target->getTag()));
    if (!isSent) return;
    waiting_.push_back({source, target});
    swapCells(source, target);
}

void SoulMoves::sell(SoulCell* cell) {
    if (Module_Seal_soul::_instance()->sendSell_player_soul(box(cell->soulId())))
        waiting_.push_back({cell, nullptr});
    else
        cell->setVisible(true);
}

// A reply of the other sort belongs to something that was given up.
std::optional<SoulMoves::Operation> SoulMoves::take(bool isSale) {
    if (waiting_.empty() || isSale == bool(waiting_.front().target)) return {};
    const Operation oldest = waiting_.front();
    waiting_.pop_front();
    return oldest;
}

void SoulMoves::soulSwapedOrMovedHandler(Dictionary* reply) {
    const int result = showResult(reply, {{1, "操作失败"}});
    const auto move = take(false);
    if (move && result != done) swapCells(move->source.get(), move->target.get());
}

void SoulMoves::sellSoulHandler(Dictionary* reply) {
    const int result = showResult(reply, {{1, "出售失败"}, {3, "灵件被锁定，无法出售"}});
    const auto sale = take(true);
    if (!sale) return;
    SoulCell* cell = sale->source.get();
    cell->setVisible(true);
    if (result != done) return;
    showHint(
        formatText("获得%d灵石, %d铜钱", stonesForSale(soulQuality(cell->kind())), numOf(cell->kind(), "saleprice")),
        successIcon);
    cell->setSoul(nullptr);
}

}  // namespace Zelvan
