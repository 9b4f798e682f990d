// The garden's land: eight plots around a well, which are reclaimed, planted, harvested and improved. In a fairy
// garden their trees fill two stores by themselves.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/farm/garden/GardenRules.h"

#include <functional>
#include <optional>
#include <vector>

namespace Zelvan {

class BatchPlanting;
class FairyStore;
class ZV_UIFarmlandCell;
class ZVButton;

class ZV_UIFarmlandContent : public ZVContentPlaneBase {
public:
    static constexpr AsyncDataTag_ batchOrdered = 2;  // by the planting dialog

    ZV_UIFarmlandContent();
    static ZV_UIFarmlandContent* object() { return autoreleased(new ZV_UIFarmlandContent); }

    bool isFairy() const { return isFairy_; }
    // Of the free plot that was touched last.
    int getCurFarmlandId() const { return curFarmlandId_; }
    int getCurFarmlandLv() const { return curFarmlandLv_; }
    int getFreeLandCount() const { return int(freePlots().size()); }
    bool getIsBatchPlant() const;
    void setIsBatchPlant(bool isBatch);
    std::vector<float> free_land_income(int plots) const;  // the factors of the first free plots; 0: of all

    void askForPlainGarden();
    void endLostBatch();
    static void show_plant_dialog(int treeType);
    // A green text that rises above all panels from a point of the parent. `then` runs if the parent still lives.
    static void show_gain_ani(const Point& at, const std::string& text, Node* parent, std::function<void()> then = {});

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    using Plot = ZV_UIFarmlandCell;

    void buildLand();
    void buildFairyTree();
    void addUpgradeGardenButton();
    void removeUpgradeGardenButton();
    void refresh_upgrade_land();
    void refresh_fairytree_info(int bags, int pills);
    void showListed(Plot* plot);
    void showGain(Plot* plot, int pills, int bags);
    bool isFrozen() const;
    void all_land_freezed();

    std::vector<Plot*> freePlots() const;
    Plot* farmlandCellByID(int id) const;
    int any_free_farmland_id() const;
    std::vector<int> build_free_batch_plant_data(int most) const;
    void askForLand();

    void event_land(Plot* plot);
    void event_plant(Plot* plot);
    void event_harvest(Plot* plot);
    void event_clear_cd(Plot* plot);
    void event_batch_plant();
    void event_price(int level);  // yellow: of a new plot
    void event_upgrade_land();
    void event_upgrade_farm();
    void event_fairytree_btn(int store);

    void show_upgrade_fram_btn(Dictionary* reply);
    void async_handle_open_fairy_tree(Dictionary* reply);
    void async_handle_get_farmlandinfo_list(Dictionary* reply);
    void async_handle_ingot_for_farmland(Dictionary* reply);
    void offerLand(int level, int price);
    void async_handle_reclamation(Dictionary* reply);
    void async_handle_up_farmland_level(Dictionary* reply);
    void async_handle_clear_farmland_cd(Dictionary* reply);
    void async_handle_plant_herbs(Dictionary* reply);
    void async_handle_harvest(Dictionary* reply);
    void async_handle_batch_plant(Dictionary* order);
    void async_handle_get_top_herbs_seed(Dictionary* reply);
    void async_handle_use_fairy_tree_coin(Dictionary* reply);
    void async_handle_use_fairy_tree_expr(Dictionary* reply);
    void async_handle_fairytree_harvest(Dictionary* reply);

    // Children.
    ZVUIBase* background_ = nullptr;
    Label* warning_ = nullptr;
    std::vector<Plot*> plots_;
    ZVButton *batchButton_ = nullptr, *upgradeLandButton_ = nullptr, *upgradeGardenButton_ = nullptr;
    FairyStore *bags_ = nullptr, *pills_ = nullptr;  // in a fairy garden
    BatchPlanting* batch_;

    Plot* gainTarget_ = nullptr;  // where the next list shows what the stores have gained
    LandUpgrade upgrade_;
    int curFarmlandId_ = 0, curFarmlandLv_ = 0;
    int pricedLevel_ = 0;       // of the land whose price the player wants to know; 0: none
    std::optional<int> price_;  // once the server has told it
    bool isFairy_ = false;
};

}  // namespace Zelvan
