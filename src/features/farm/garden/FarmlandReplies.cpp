// What the server's replies do to the garden's land and to its stores.
#include "features/farm/garden/ZV_UIFarmlandContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/platform/Log.h"
#include "features/farm/garden/BatchPlanting.h"
#include "features/farm/garden/FairyStore.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandCell.h"
#include "features/farm/garden/ZV_UIFarmlandNavBar.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr int farmDone = 7, fairyDone = 2, tooFewIngots = 19, seedIsBest = 10;

// The two gardens name the same things differently.
struct LandKeys {
    const char *list, *id, *cooldown, *level;
};
constexpr LandKeys plainKeys{"farminfo_list", "farmland_id", "cd", "farmland_level"};
constexpr LandKeys fairyKeys{"farm_list", "farm_id", "cd_time", "level"};

void takePlanted(ZV_UIFarmlandCell* plot, Object* fields) {
    plot->take(fields, {"player_role_id", "player_role_name", "player_role_level", "player_role_experience",
                        "max_experience", "herbs_id"});
}

void takeListed(ZV_UIFarmlandCell* plot, Object* entry, const LandKeys& keys, bool isFrozen) {
    plot->set(box(numOf(entry, keys.id)), "farmland_id");
    plot->set(box(numOf(entry, keys.level)), "farmland_level");
    plot->set(box(isFrozen ? 0 : numOf(entry, keys.cooldown)), "cd");
    plot->set(box(memberOf(entry, "is_plant") ? numOf(entry, "is_plant") : -1), "is_plant");
    takePlanted(plot, entry);
    plot->setNormal();
}

std::string harvestText(Dictionary* reply) {
    if (numOf(reply, "type") != experienceTree) return formatText("获得%d铜钱", numOf(reply, "coin"));
    const std::string name = textOf(reply, "rolename");
    const int experience = numOf(reply, "exp"), level = numOf(reply, "level");
    return level != 0 ? formatText("%s获得%d经验，升至%d级", name.c_str(), experience, level)
                      : formatText("%s获得%d经验", name.c_str(), experience);
}
}  // namespace

void ZV_UIFarmlandContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case batchOrdered: return async_handle_batch_plant(reply);
        case reply::farm::get_farmlandinfo_list:
        case reply::fairy_tree::get_fairy_tree_info: return async_handle_get_farmlandinfo_list(reply);
        case reply::farm::get_top_herbs_seed: return async_handle_get_top_herbs_seed(reply);
        case reply::farm::plant_herbs: return async_handle_plant_herbs(reply);
        case reply::farm::harvest: return async_handle_harvest(reply);
        case reply::farm::clear_farmland_cd: return async_handle_clear_farmland_cd(reply);
        case reply::farm::reclamation: return async_handle_reclamation(reply);
        case reply::farm::ingot_for_farmland: return async_handle_ingot_for_farmland(reply);
        case reply::farm::up_farmland_level: return async_handle_up_farmland_level(reply);
        case reply::fairy_tree::is_fairy_tree_open: return show_upgrade_fram_btn(reply);
        case reply::fairy_tree::open_fairy_tree: return async_handle_open_fairy_tree(reply);
    }
    if (!isFairy_) return;  // there are no stores yet
    switch (tag) {
        case reply::fairy_tree::use_fairy_tree_coin: return async_handle_use_fairy_tree_coin(reply);
        case reply::fairy_tree::use_fairy_tree_expr: return async_handle_use_fairy_tree_expr(reply);
        case reply::fairy_tree::notify_fairy_tree_harvest: return async_handle_fairytree_harvest(reply);
    }
}

void ZV_UIFarmlandContent::show_upgrade_fram_btn(Dictionary* reply) {
    isFairy_ = numOf(reply, "open") == 0;
    if (isFairy_) {
        buildFairyTree();
        return askForLand();
    }
    gainTarget_ = nullptr;
    addUpgradeGardenButton();
    askForPlainGarden();
}

void ZV_UIFarmlandContent::async_handle_open_fairy_tree(Dictionary* reply) {
    if (showResult(reply, {{3, "升级失败"}, {4, "有未种植的高级经验树"}}) != fairyDone) return;
    setIsBatchPlant(false);  // no more seeds are bought
    removeUpgradeGardenButton();
    Module_Fairy_tree::_instance()->sendIs_fairy_tree_open();
}

void ZV_UIFarmlandContent::async_handle_get_farmlandinfo_list(Dictionary* reply) {
    const LandKeys& keys = isFairy_ ? fairyKeys : plainKeys;
    Dictionary* list = dictOf(reply, keys.list);
    if (!list) return;
    const auto entries =
        sortedEntries(list, [&](Object* a, Object* b) { return numOf(a, keys.id) < numOf(b, keys.id); });
    if (entries.size() > plots_.size()) log("handle_get_farmlandinfo_list下发数据有误");
    const int bags = numOf(reply, "coin_num"), pills = numOf(reply, "expr_num");
    const bool areFull = isFairy_ && bags == storeCapacity && pills == storeCapacity;
    const Plot* gainTarget = std::exchange(gainTarget_, nullptr);

    for (std::size_t i = 0; i < plots_.size(); ++i) {
        Plot* plot = plots_[i];
        plot->setVisible(true);
        if (i >= entries.size()) {
            plot->setLocked();
            continue;
        }
        takeListed(plot, entries[i].value, keys, areFull);
        if (plot == gainTarget)
            showGain(plot, pills - pills_->count(), bags - bags_->count());
        else
            showListed(plot);
    }
    refresh_upgrade_land();
    if (isFairy_) refresh_fairytree_info(bags, pills);
}

void ZV_UIFarmlandContent::async_handle_ingot_for_farmland(Dictionary* reply) {
    if (isAbout("level", pricedLevel_)) price_ = numOf(reply, "ingot");
}

void ZV_UIFarmlandContent::offerLand(int level, int price) {
    if (level == yellowLand)
        return askSpend(formatText("您是否愿意花费%d元宝开启新农田?", price), "buy_new_field",
                        [] { Module_Farm::_instance()->sendReclamation(); });
    if (level != upgrade_.level || level == 0) return;
    askSpend(level == redLand ? formatText("花%d元宝将土地升级为红土地，冷却时间缩短到6小时，收益增加20%%", price)
                              : formatText("花%d元宝将土地升级为黑土地，冷却时间缩短到4小时，收益增加40%%", price),
             "upgrade_field_level", [id = itemAt(plots_, upgrade_.index)->farmlandId()] {
                 Module_Farm::_instance()->sendUp_farmland_level(box(id));
             });
}

void ZV_UIFarmlandContent::async_handle_reclamation(Dictionary* reply) {
    constexpr int tooDear = 9, noMoreLand = 12;
    const int result =
        showResult(reply, {{farmDone, "成功", successIcon}, {tooDear, "元宝不足"}, {noMoreLand, "已经达到最大土地数"}});
    const int id = numOf(reply, "farmland_id");
    if (result == tooDear || result == noMoreLand || (result != farmDone && id == 0)) return;
    const auto first = std::ranges::find(plots_, Plot::locked, &Plot::state);
    const Plot* known = farmlandCellByID(id);
    if (first == plots_.end() || (known && known->state() != Plot::locked)) return;
    (*first)->set(box(id), "farmland_id");
    (*first)->setNormal();
    for (Plot* plot : plots_) plot->standsForNew();  // the next field costs more
    if (isFairy_) gainTarget_ = *first;
    refresh_upgrade_land();
}

void ZV_UIFarmlandContent::async_handle_up_farmland_level(Dictionary* reply) {
    const int result = showResult(reply, {{farmDone, "成功", successIcon},
                                          {tooFewIngots, "元宝不足"},
                                          {21, "vip等级不够"},
                                          {22, "正在种植，不能升级"},
                                          {23, "不能升级"}});
    if (result == farmDone) askForLand();
}

void ZV_UIFarmlandContent::async_handle_clear_farmland_cd(Dictionary* reply) {
    Plot* plot = farmlandCellByID(numOf(asked(), "farmland_id"));
    if (showResult(reply, {{tooFewIngots, "元宝不足"}}) == tooFewIngots || !plot) return askForLand();
    if (isFairy_)
        gainTarget_ = plot;  // its yield is told by itself, before or after this
    else
        plot->setNormal();
}

void ZV_UIFarmlandContent::async_handle_plant_herbs(Dictionary* reply) {
    if (batch_->isPlanting()) batch_->planted();
    Plot* plot = farmlandCellByID(numOf(reply, "farmland_id"));
    if (!plot || numOf(reply, "herbs_id") == 0) return;
    if (!isRunning()) showHint("种植成功", successIcon);
    takePlanted(plot, reply);
    plot->take(reply, {"remaining_time", "coin", "ripe_time"});
    plot->setPlant();
    if (numOf(reply, "type") == fortuneTree && garden()) {
        garden()->getNavBar()->setCoinTreeCount(std::max(gardenDew(), 1) - 1);
        Module_Farm::_instance()->sendBuy_coin_tree_count_info();
    }
}

void ZV_UIFarmlandContent::async_handle_harvest(Dictionary* reply) {
    constexpr float rise = 45, seconds = 2, halfLine = 12;
    Plot* plot = farmlandCellByID(numOf(asked(), "farmland_id"));
    if (!plot) return;
    plot->standsForNew();  // the next touch buys off the cool-down
    if (numOf(reply, "result") != farmDone) {
        showHint("收获失败");
        return askForLand();
    }
    // On the grid, so that no neighbour covers it.
    floatText(this, plot->getPosition() + Point(0, halfLine), harvestText(reply), green, rise, seconds);
}

void ZV_UIFarmlandContent::async_handle_batch_plant(Dictionary* order) {
    const int type = numOf(order, "type"), dew = numOf(order, "coinTreeCount");
    const auto refuse = [this](const char* why) {
        showHint(why);
        setIsBatchPlant(false);
    };
    if (type == fortuneTree && dew < 1) return refuse("仙露不足");
    const int agreed = numOf(order, "plants");  // dew or land that has come since was not in the price
    std::vector<int> ids = build_free_batch_plant_data(type == fortuneTree ? std::min(dew, agreed) : agreed);
    if (ids.empty()) return refuse("没有空余土地");
    batch_->start(std::move(ids), numOf(order, "player_role_id"), type, numOf(order, "seed_level_for_batch"));
}

void ZV_UIFarmlandContent::async_handle_get_top_herbs_seed(Dictionary* reply) {
    if (!batch_->isPlanting()) return;  // the dialog has asked, and tells the player itself
    const int result = showResult(reply, {{9, "元宝不够"}});
    if (result == farmDone || result == seedIsBest) return batch_->seedIsBest();
    setIsBatchPlant(false);
}

void ZV_UIFarmlandContent::async_handle_use_fairy_tree_coin(Dictionary* reply) {
    if (showResult(reply, {{3, "失败"}}) != fairyDone) return;
    const bool wasFrozen = isFrozen();
    bags_->showRest(0);
    if (wasFrozen) askForLand();
    const Point top = bags_->getPosition() + Point(-bags_->getWidth() / 2, bags_->getHeight());
    show_gain_ani(top, formatText("%d铜钱", numOf(reply, "coin")), this);
}

void ZV_UIFarmlandContent::async_handle_use_fairy_tree_expr(Dictionary* reply) {
    const bool wasFrozen = isFrozen();
    pills_->showRest(pills_->count() - std::max(numOf(reply, "use_num"), 0));
    if (wasFrozen != isFrozen()) askForLand();
}

void ZV_UIFarmlandContent::async_handle_fairytree_harvest(Dictionary* reply) {
    Plot* plot = farmlandCellByID(numOf(reply, "farm_id"));
    if (!plot) return;
    plot->set(box(numOf(reply, "cd_time")), "cd");
    if (isFrozen()) return all_land_freezed();

    const int newPills = pills_->isFull() ? 0 : numOf(reply, "new_expr_num");
    const int newBags = bags_->isFull() ? 0 : numOf(reply, "new_coin_num");
    refresh_fairytree_info(std::min(bags_->count() + newBags, storeCapacity),
                           std::min(pills_->count() + newPills, storeCapacity));
    if (isFrozen()) plot->set(box(0), "cd");
    plot->setNormal();
    showGain(plot, newPills, newBags);
}

}  // namespace Zelvan
