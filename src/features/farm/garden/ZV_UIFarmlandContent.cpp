#include "features/farm/garden/ZV_UIFarmlandContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/Outlined.h"
#include "core/Callbacks.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/text/Label.h"
#include "features/farm/FarmPanels.h"
#include "features/farm/garden/BatchPlanting.h"
#include "features/farm/garden/FairyStore.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandCell.h"
#include "features/farm/garden/ZV_UIFarmlandPlantDialog.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
enum Touched { plotTouched = 1, batchTouched, upgradeLandTouched, upgradeGardenTouched, storeTouched };
constexpr int vipForUpgrades = 4, vipForBatches = 6;

// Column and row. The plots are opened and improved in this order.
constexpr Point wellPlace(2, 2);
constexpr Point plotPlaces[] = {{2, 4}, {1, 3}, {0, 2}, {3, 3}, {1, 1}, {4, 2}, {3, 1}, {2, 0}};

void chooseTree() {
    if (!isFunctionOpen(function::coinTree)) return ZV_UIFarmlandContent::show_plant_dialog(experienceTree);
    pushPanel(panel::farmlandTypeDialog);
}
}  // namespace

ZV_UIFarmlandContent::ZV_UIFarmlandContent() : batch_(autoreleased(new BatchPlanting)) {
    ZV_UIFarmlandContent::config();
    addChild(batch_);
}

void ZV_UIFarmlandContent::config() {
    ZVContentPlaneBase::config();
    setConstants({{"desc_y", 26}, {"up_farm", 20}, {"x_land_inc", 130}, {"y_land_inc", 70}});
    setConstants({{"x_leftmost_land", 194}, {"y_bottommost_land", 150}});
    setConstants({{"batch_plant_x", 828}, {"batch_plant_y", 66}, {"upgrade_land_x", 110}, {"upgrade_land_y", 61}});
    setConstants({{"fairy_tree_btn_x", 80}, {"fairy_tree_diff_x", 160}, {"fairy_tree_btn_y", 65}});
}

// The face

void ZV_UIFarmlandContent::loadUIFace() {
    background_ = setBackground("ui_farmland_bg", "药园_背景.png");
    warning_ = place(label("伙伴等级无法高于主角等级", 21, {120, 94, 61}), bottomCenter, getContentSize().width / 2,
                     getFloatConfig("desc_y"), this);
    batchButton_ =
        placeAt(pictureButton(gardenSheet, "药园_批量种植.png", this, batchTouched), bottomCenter, "batch_plant", this);
    upgradeLandButton_ = placeAt(pictureButton(gardenSheet, "药园_升级红土地.png", this, upgradeLandTouched),
                                 bottomCenter, "upgrade_land", this);
    buildLand();
    watch(key::vip_level, this, [this](int) { refresh_upgrade_land(); });
}

void ZV_UIFarmlandContent::buildLand() {
    const auto addPlot = [this](const Point& at) {
        return place(Plot::object(), center, getFloatConfig("x_leftmost_land") + at.x * getFloatConfig("x_land_inc"),
                     getFloatConfig("y_bottommost_land") + at.y * getFloatConfig("y_land_inc"), this);
    };
    Plot* well = addPlot(wellPlace);
    well->setWell();
    well->setEnableTouch(false);
    for (const Point& at : plotPlaces) {
        // By its index: as its own touch data a plot would keep itself alive.
        Plot* plot = addPlot(at);
        plot->bindOnTouchWithTarget(this, box(int(plots_.size())), plotTouched);
        plot->setVisible(false);  // until it is known which are his
        plots_.push_back(plot);
    }
}

void ZV_UIFarmlandContent::buildFairyTree() {
    if (bags_) return;
    if (background_) background_->removeFromParent();
    background_ = setBackground("ui_farmland_bg", "药园_仙苑背景.png");
    warning_->setString("伙伴等级无法高于主角等级，经验丹和铜钱袋已满，则不再收获");
    removeUpgradeGardenButton();
    const auto addStore = [this](FairyStore::Kind kind) {
        const float inset = getFloatConfig("fairy_tree_btn_x") + getFloatConfig("fairy_tree_diff_x") * float(kind);
        return place(autoreleased(new FairyStore(kind, this, storeTouched)), bottomRight,
                     getContentSize().width - inset, getFloatConfig("fairy_tree_btn_y"), this);
    };
    bags_ = addStore(FairyStore::copperBags);
    pills_ = addStore(FairyStore::pills);
}

void ZV_UIFarmlandContent::addUpgradeGardenButton() {
    if (upgradeGardenButton_) return;
    const float inset = getFloatConfig("up_farm");
    upgradeGardenButton_ = place(pictureButton(gardenSheet, "药园_升级药园.png", this, upgradeGardenTouched), topRight,
                                 getContentSize().width - inset, getContentSize().height - inset, this);
}

void ZV_UIFarmlandContent::removeUpgradeGardenButton() {
    if (ZVButton* button = std::exchange(upgradeGardenButton_, nullptr)) button->removeFromParent();
}

void ZV_UIFarmlandContent::refresh_upgrade_land() {
    std::vector<int> levels;
    for (const Plot* plot : plots_)
        if (plot->state() != Plot::locked && plot->state() != Plot::unset)
            levels.push_back(std::max<int>(plot->level(), yellowLand));
    upgrade_ = nextUpgrade(levels, levels.size() == plots_.size());
    upgradeLandButton_->setFrame(gardenSheet,
                                 upgrade_.level == blackLand ? "药园_升级黑土地.png" : "药园_升级红土地.png");
    upgradeLandButton_->standsFor(upgrade_.level);  // black earth costs more
    const int vip = ZVCommonFunctions::getVipLevel();
    upgradeLandButton_->setVisible(upgrade_.level != 0 && vip >= vipForUpgrades);
    batchButton_->setVisible(!levels.empty() && !isFairy_ && vip >= vipForBatches);
}

void ZV_UIFarmlandContent::refresh_fairytree_info(int bags, int pills) {
    bags_->showStock(bags);
    pills_->showStock(pills);
}

void ZV_UIFarmlandContent::showListed(Plot* plot) {
    plot->setShowsHarvest(false);
    if (plot->num("player_role_id") != 0 && plot->num("cd") == 0)
        plot->setRipe();
    else if (plot->num("is_plant") == 0)
        plot->setPlant();
    else if (plot->num("cd") != 0)
        plot->setCD();
    if (isFairy_) plot->setFairyTree();
}

void ZV_UIFarmlandContent::showGain(Plot* plot, int pills, int bags) {
    plot->setShowsHarvest(true);
    show_gain_ani(plot->middle(), gainText(pills, bags), plot, [plot] {
        if (plot->state() != Plot::locked) plot->setFairyTreeCD();
    });
}

// With both stores full no tree grows.
bool ZV_UIFarmlandContent::isFrozen() const {
    return bags_->isFull() && pills_->isFull();
}

void ZV_UIFarmlandContent::all_land_freezed() {
    for (Plot* plot : plots_) {
        if (plot->state() == Plot::locked) continue;
        plot->setNormal();
        plot->setFairyTree();
    }
}

void ZV_UIFarmlandContent::show_gain_ani(const Point& at, const std::string& text, Node* parent,
                                         std::function<void()> then) {
    constexpr float appearSeconds = 0.02f, riseSeconds = 1.3f, rise = 10;
    constexpr int aboveAllPanels = 9999, centred = 1;
    const auto end = ifAlive(
        parent, then ? std::move(then) : [] {});
    if (!text.empty() && !parent->isRunning()) showHint(text, successIcon);
    ZVUIController* panels = parent->isRunning() ? openController() : nullptr;
    if (text.empty() || !panels) return end();

    const Point start = panels->toLocal(parent->toWorld(at));
    Label* words = place(outlinedLabel(text, 21, green), center, start.x, start.y, panels, aboveAllPanels);
    words->setHorizontalAlignment(centred);
    words->setScale(uiScale());
    words->setOpacity(0);
    auto* fade = Spawn::create({MoveBy::create(riseSeconds, {0, rise * uiScale()}), FadeOut::create(riseSeconds)});
    words->run(Sequence::create({FadeIn::create(appearSeconds), fade, callClosure([words, end] {
                                     end();
                                     words->removeFromParent();
                                 })}));
}

// The plots

bool ZV_UIFarmlandContent::getIsBatchPlant() const {
    return batch_->isOn();
}

void ZV_UIFarmlandContent::setIsBatchPlant(bool isBatch) {
    batch_->setOn(isBatch);
}

std::vector<ZV_UIFarmlandCell*> ZV_UIFarmlandContent::freePlots() const {
    std::vector<Plot*> plots = plots_;
    std::erase_if(plots, [](const Plot* plot) { return plot->state() != Plot::vacant; });
    return plots;
}

ZV_UIFarmlandCell* ZV_UIFarmlandContent::farmlandCellByID(int id) const {
    for (Plot* plot : plots_)
        if (id != 0 && plot->farmlandId() == id) return plot;
    return nullptr;
}

int ZV_UIFarmlandContent::any_free_farmland_id() const {
    const Plot* first = itemAt(freePlots(), 0);
    return first ? first->farmlandId() : 0;
}

std::vector<float> ZV_UIFarmlandContent::free_land_income(int plots) const {
    std::vector<float> factors;
    for (const Plot* plot : freePlots()) {
        factors.push_back(float(landFactor(plot->level())));
        if (int(factors.size()) == plots) break;
    }
    return factors;
}

std::vector<int> ZV_UIFarmlandContent::build_free_batch_plant_data(int most) const {
    std::vector<int> ids;
    for (const Plot* plot : freePlots())
        if (int(ids.size()) < most) ids.push_back(plot->farmlandId());
    return ids;
}

// Requests

void ZV_UIFarmlandContent::askForPlainGarden() {
    askForLand();
    if (isFunctionOpen(function::coinTree)) Module_Farm::_instance()->sendBuy_coin_tree_count_info();
}

void ZV_UIFarmlandContent::endLostBatch() {
    if (batch_->hasStopped()) setIsBatchPlant(false);
}

void ZV_UIFarmlandContent::askForLand() {
    if (isFairy_)
        Module_Fairy_tree::_instance()->sendGet_fairy_tree_info();
    else
        Module_Farm::_instance()->sendGet_farmlandinfo_list();
}

void ZV_UIFarmlandContent::show_plant_dialog(int treeType) {
    if (treeType != experienceTree && treeType != fortuneTree) return;
    auto* dialog = pushPanel<ZV_UIFarmlandPlantDialog>(panel::farmlandPlantDialog);
    if (!dialog) return;
    dialog->asyncProcessData(record({{"type", box(treeType)}}), ZV_UIFarmlandPlantDialog::treeChosen);
    dialog->askServer();
}

// Touches

void ZV_UIFarmlandContent::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case plotTouched: return event_land(itemAt(plots_, numOf(data)));
        case batchTouched: return event_batch_plant();
        case upgradeLandTouched: return event_upgrade_land();
        case upgradeGardenTouched: return event_upgrade_farm();
        case storeTouched: return event_fairytree_btn(numOf(data));
    }
}

void ZV_UIFarmlandContent::event_land(Plot* plot) {
    if (!plot || getIsBatchPlant()) return;
    switch (plot->state()) {
        case Plot::vacant: return event_plant(plot);
        case Plot::locked: return event_price(yellowLand);
        case Plot::ripe: return event_harvest(plot);
        case Plot::coolingDown: return event_clear_cd(plot);
        default: return;
    }
}

void ZV_UIFarmlandContent::event_plant(Plot* plot) {
    if (isFairy_ && !isFrozen()) return;  // its tree is just about to grow again
    if (isFairy_) return showHint("该地处于冻结状态");
    curFarmlandId_ = plot->farmlandId();
    curFarmlandLv_ = plot->level();
    chooseTree();
}

void ZV_UIFarmlandContent::event_harvest(Plot* plot) {
    if (Module_Farm::_instance()->sendHarvest(box(plot->farmlandId()))) askForLand();
}

void ZV_UIFarmlandContent::event_clear_cd(Plot* plot) {
    if (plot->secondsLeft() == 0) return askForLand();  // nothing is left to be bought off
    if (worldNum(key::player_ingot) < plot->clearingPrice()) return showHint("元宝不足");
    gainTarget_ = nullptr;
    const auto question = [plot] {
        if (plot->state() != Plot::coolingDown || plot->secondsLeft() == 0) return std::string();
        return formatText("花费%d元宝将时间设为0?", plot->clearingPrice());
    };
    askSpend({plot, question}, "clear_field_time",
             [id = plot->farmlandId()] { Module_Farm::_instance()->sendClear_farmland_cd(box(id)); });
}

void ZV_UIFarmlandContent::event_batch_plant() {
    if (getIsBatchPlant()) return;
    if (any_free_farmland_id() == 0) return showHint("没有空余土地");
    setIsBatchPlant(true);
    chooseTree();
}

// The price holds for one touch: the next field costs more.
void ZV_UIFarmlandContent::event_price(int level) {
    if (std::exchange(pricedLevel_, level) != level) price_.reset();
    if (!price_ && !isOut("farm.ingot_for_farmland", "level", level))
        Module_Farm::_instance()->sendIngot_for_farmland(box(level));
    if (awaits(this, reply::farm::ingot_for_farmland, price_.has_value())) return;
    offerLand(level, *std::exchange(price_, std::nullopt));
}

void ZV_UIFarmlandContent::event_upgrade_land() {
    gainTarget_ = nullptr;
    if (upgrade_.level < redLand) return showHint("已达到最高级", successIcon);
    event_price(upgrade_.level);
}

void ZV_UIFarmlandContent::event_upgrade_farm() {
    askOk("是否将药园升级为仙苑?\n之前未收获植物自动收获,\n仙露自动转换成铜钱袋!",
          [] { Module_Fairy_tree::_instance()->sendOpen_fairy_tree(); });
}

void ZV_UIFarmlandContent::event_fairytree_btn(int store) {
    if (awaits(this, reply::fairy_tree::get_fairy_tree_info)) return;
    gainTarget_ = nullptr;
    const int count = (store == FairyStore::pills ? pills_ : bags_)->count();
    if (count == 0) return;
    if (store == FairyStore::pills) {
        pushPanel(panel::farmlandFairyTreeDialog, ZV_DLG_INFO::with(box<short>(count)));
        return;
    }
    askSpend(formatText("打开%d个铜钱袋获得%lld铜钱?", count, count * copperBagWorth(worldNum(key::player_level))),
             "ZV_UIFarmland_getcoin", [] { Module_Fairy_tree::_instance()->sendUse_fairy_tree_coin(); });
}

}  // namespace Zelvan
