// Chooses the partner and the seed for one plot, or for all free ones.
#pragma once

#include "UI/panels/AsksServer.h"
#include "features/farm/garden/PartnerDialog.h"

#include <optional>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFarmlandPlantDialog : public PartnerDialog, public AsksServer {
public:
    static constexpr AsyncDataTag_ treeChosen = 1;  // {"type"}

    ZV_UIFarmlandPlantDialog();
    static Color3 colorByLevel(int quality);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onCloseWindows(Object* data) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addSeeds();
    void addTexts();
    void addButtons();
    void setSeed(int herbId);
    void showBatchPrice();
    void refresh_desc_number();
    bool check_role_can_plant() const;
    void showWhetherHeCanPlant();
    void showNewSeed(Dictionary* reply);
    void partnerShown(int playerRoleId) override;
    int seedNum(const char* name) const;

    void event_full();
    void event_refresh();
    void event_plant();
    void block_plant(int plants);

    void async_handle_set_herbs(Dictionary* choice);
    void async_handle_get_player_roleinfo_list(Dictionary* reply);
    void async_handle_get_herbs_seed(Dictionary* reply);
    void async_handle_get_top_herbs_seed(Dictionary* reply);
    void async_handle_refresh_herbs_seed(Dictionary* reply);
    void async_handle_check_role_state(Dictionary* reply);

    // Children.
    std::vector<ZVUIBase*> seedIcons_, seedHighlights_;
    ZV_UITextSprite *description_ = nullptr, *batchText_ = nullptr;
    ZVButton *fullButton_ = nullptr, *refreshButton_ = nullptr, *plantButton_ = nullptr;
    Label* refusal_ = nullptr;

    Ref<Dictionary> seed_;  // the one on show: a row of the herb table
    int type_ = 0, dealtQuality_ = 0, refreshPrice_ = 0, batchPlants_ = 0;
    std::optional<bool> partnerMayPlant_;  // when the server has said it
    long long harvest_ = 0;
};

}  // namespace Zelvan
