#include "features/farm/garden/ZV_UIFarmlandPlantDialog.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/farm/FarmPanels.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandContent.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { fullTouched = 1, refreshTouched, plantTouched };
enum DescriptionRun { seedLabelRun, seedRun, harvestLabelRun, harvestRun };
constexpr int batchCountRun = 1, batchPriceRun = 3;
constexpr int vipForTopSeed = 5, mayPlant = 16, tooFewIngots = 9;
constexpr long long copperPerLevel = 2000;
constexpr float captionSize = 21, textWidth = 250;

struct TreeLook {
    const char *icons, *seedLabel, *harvestLabel, *title;
};
constexpr TreeLook experienceLook{"经验树_品质", "当前草药 ", "收获经验 ", "药园_人物对话框标题_种植经验树.png"};
constexpr TreeLook fortuneLook{"发财树_品质", "种植品质 ", "收获铜钱 ", "药园_人物对话框标题_种植发财树.png"};

// The dialog opens on the partner who was shown last for this tree.
int& lastRoleFor(int treeType) {
    static int last_exp_role_id = 0, last_coin_role_id = 0;
    return treeType == experienceTree ? last_exp_role_id : last_coin_role_id;
}

bool isBatch() {
    return gardenLand() && gardenLand()->getIsBatchPlant();
}

// The best of the seed's group, which is what a batch plants.
int topSeedOf(int herbId) {
    Dictionary* dealt = herbRow(herbId);
    if (numOf(dealt, "start_level") >= topSeedQuality) return herbId;
    for (const auto& [id, herb] : entriesOf(herbTable()))
        if (numOf(herb, "lock") == numOf(dealt, "lock") && numOf(herb, "start_level") == topSeedQuality) return id;
    return herbId;
}
}  // namespace

ZV_UIFarmlandPlantDialog::ZV_UIFarmlandPlantDialog() = default;

Color3 ZV_UIFarmlandPlantDialog::colorByLevel(int quality) {
    constexpr Color3 colors[] = {white, green, {0, 0, 255}, {255, 0, 255}, yellow};
    return quality >= 1 && quality <= topSeedQuality ? colors[quality - 1] : white;
}

void ZV_UIFarmlandPlantDialog::config() {
    ZVWindows::config();
    setConstants({{"tree_seed_x", 83}, {"tree_seed_y", 220}, {"tree_seed_x_inc", 96}, {"tree_sz", 65}});
    setConstants({{"desc_x", 44}, {"desc_y", 137}, {"batch_x", 298}, {"batch_y", 137}});
    setConstants({{"full_x", 338}, {"full_y", 137}, {"refresh_x", 454}, {"refresh_y", 137}});
    setConstants({{"plant_y", 53}, {"cant_plant_y", 60}});
    setConstants({{"role_flip_w", 371}, {"role_flip_h", 130}, {"role_flip_y", 326}});
    setConstants({{"previous_x", 60}, {"previous_y", 326}, {"next_x", 488}, {"next_y", 326}});
}

// The face

void ZV_UIFarmlandPlantDialog::loadUIFace() {
    setBackground(gardenSheet, "药园_人物对话框背景.png");
    addSeeds();
    addTexts();
    addButtons();
    addCards(getFloatConfig("role_flip_y"));
    addArrows({getFloatConfig("previous_x"), getFloatConfig("previous_y")},
              {getFloatConfig("next_x"), getFloatConfig("next_y")});
    scalePanel(this);
}

void ZV_UIFarmlandPlantDialog::addSeeds() {
    const float y = getFloatConfig("tree_seed_y");
    for (int i = 0; i < topSeedQuality; ++i) {
        const float x = getFloatConfig("tree_seed_x") + float(i) * getFloatConfig("tree_seed_x_inc");
        seedHighlights_.push_back(place(picture(gardenSheet, "药园_人物选择_种子_高亮.png"), center, x, y, this));
        seedHighlights_.back()->setVisible(false);
        seedIcons_.push_back(place(ZVUIBase::object(), center, x, y, this));
    }
}

void ZV_UIFarmlandPlantDialog::addTexts() {
    description_ = placeAt(ZV_UITextSprite::object(), centerLeft, "desc", this);
    for (const Color3& color : {white, white, white, Color3(214, 206, 54)}) description_->addText("", color);
    description_->setFixedWidth(textWidth);

    batchText_ = placeAt(ZV_UITextSprite::object(), centerLeft, "batch", this);
    for (const char* text : {"种植数量 ", "", "种植费用 "}) batchText_->addText(text);
    batchText_->addText("", orange);
    batchText_->setFixedWidth(textWidth);

    refusal_ =
        place(label("", captionSize, orange), center, getContentSize().width / 2, getFloatConfig("cant_plant_y"), this);
    refusal_->setVisible(false);
}

void ZV_UIFarmlandPlantDialog::addButtons() {
    const auto seedButton = [this](const char* caption, int tag, const char* x, const char* y) {
        ZVButton* button = pictureButton(gardenSheet, "药园_人物选择_满级刷新按钮.png",
                                         "药园_人物选择_满级刷新按钮_高亮.png", this, tag);
        button->setString(caption, captionSize);
        return place(button, center, getFloatConfig(x), getFloatConfig(y), this);
    };
    fullButton_ = seedButton("满级", fullTouched, "full_x", "full_y");
    watch(key::vip_level, fullButton_,
          [this](int vip) { fullButton_->setVisible(vip >= vipForTopSeed && !isBatch()); });
    refreshButton_ = seedButton("刷新", refreshTouched, "refresh_x", "refresh_y");
    plantButton_ = place(bigButton("种植", this, plantTouched), center, getContentSize().width / 2,
                         getFloatConfig("plant_y"), this);
    plantButton_->setVisible(false);
}

void ZV_UIFarmlandPlantDialog::appearDidFinish() {
    if (!isBatch()) return batchText_->setVisible(false);
    refreshButton_->setVisible(false);
    plantButton_->setString("批量种植", captionSize);
}

// The seed and its harvest

int ZV_UIFarmlandPlantDialog::seedNum(const char* name) const {
    return numOf(seed_.get(), name);
}

void ZV_UIFarmlandPlantDialog::setSeed(int herbId) {
    Dictionary* seed = herbRow(herbId);
    if (!seed) return;
    seed_ = seed;
    const int quality = seedNum("start_level");
    description_->setText(textOf(seed, "name") + "\n", seedRun);
    description_->setFontColor(colorByLevel(quality), seedRun);
    for (int i = 0; i < topSeedQuality; ++i) itemAt(seedHighlights_, i)->setVisible(i + 1 == quality);
    if (isBatch()) showBatchPrice();
    refresh_desc_number();
    showWhetherHeCanPlant();
}

void ZV_UIFarmlandPlantDialog::showBatchPrice() {
    const int plots = gardenLand()->getFreeLandCount();
    batchPlants_ = seedNum("herbs_type") == experienceTree ? plots : std::clamp(gardenDew(), 0, plots);
    batchText_->setText(formatText("%d株\n", batchPlants_), batchCountRun);
    batchText_->setText(formatText("%d元宝", batchPlants_ * topSeedPrice), batchPriceRun);
    batchText_->generate();
}

void ZV_UIFarmlandPlantDialog::refresh_desc_number() {
    const ZV_UIFarmlandContent* land = gardenLand();
    if (!land || !seed_) return;
    const long long perPlant = seedNum("herbs_type") == experienceTree
                                   ? seedNum("experience")
                                   : seedNum("coin") + copperPerLevel * numOf(shownPartner(), "player_role_level");
    const int level = land->getCurFarmlandLv();
    harvest_ = isBatch() ? batchHarvest(perPlant, land->free_land_income(batchPlants_))
                         : static_cast<long long>(double(perPlant) * landFactor(level));
    description_->setText(ZVCommonFunctions::shorten_number_text(harvest_) + (isBatch() ? "" : landBonusText(level)),
                          harvestRun);
    description_->generate();
}

// A partner one level below the main role may reach that level, but not pass the main role within it.
bool ZV_UIFarmlandPlantDialog::check_role_can_plant() const {
    Dictionary* partner = shownPartner();
    if (type_ != experienceTree || !partner) return true;
    const long long overflow = harvest_ + numOf(partner, "player_role_experience") - numOf(partner, "max_experience");
    const bool isJustBelow = worldNum(key::player_level) == numOf<long long>(partner, "player_role_level") + 1;
    return !isJustBelow || overflow <= worldNum<long long>(key::player_experience);
}

// The server judges the partner, the harvest is judged here.
void ZV_UIFarmlandPlantDialog::showWhetherHeCanPlant() {
    const bool isAllowed = partnerMayPlant_ == true && check_role_can_plant();
    refusal_->setString(partnerMayPlant_ == true ? "种植后角色经验不能高于主角经验" : "伙伴等级无法超过主角等级");
    plantButton_->setVisible(isAllowed);
    refusal_->setVisible(partnerMayPlant_ && !isAllowed);
}

void ZV_UIFarmlandPlantDialog::askServer() {
    Module_Farm::_instance()->sendGet_player_roleinfo_list();
    Module_Farm::_instance()->sendGet_herbs_seed(box<unsigned char>(type_));
}

void ZV_UIFarmlandPlantDialog::partnerShown(int playerRoleId) {
    Module_Farm::_instance()->sendCheck_role_state(box(playerRoleId), box<unsigned char>(type_));
    refresh_desc_number();
    lastRoleFor(type_) = playerRoleId;
    partnerMayPlant_.reset();
    showWhetherHeCanPlant();
}

// Touches

void ZV_UIFarmlandPlantDialog::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case fullTouched: return event_full();
        case refreshTouched: return event_refresh();
        case plantTouched: return event_plant();
        default: return PartnerDialog::ZVOnTouch(data, tag);
    }
}

void ZV_UIFarmlandPlantDialog::onCloseWindows(Object* data) {
    if (gardenLand()) gardenLand()->setIsBatchPlant(false);
    ZVWindows::onCloseWindows(data);
}

void ZV_UIFarmlandPlantDialog::event_full() {
    if (awaits(this, reply::farm::get_herbs_seed)) return;
    if (seedNum("start_level") == topSeedQuality) return showHint("已经满星");
    askSpend("花费100元宝直接满级?", "buy_max_level_tree",
             [type = type_] { Module_Farm::_instance()->sendGet_top_herbs_seed(box<unsigned char>(type)); });
}

void ZV_UIFarmlandPlantDialog::event_refresh() {
    if (awaits(this, reply::farm::get_herbs_seed)) return;
    if (seedNum("start_level") == topSeedQuality) return showHint("已经满星", successIcon);
    askSpend({this, [this] { return formatText("花费%d元宝刷新?", refreshPrice_); }}, "refresh_tree",
             [type = type_] { Module_Farm::_instance()->sendRefresh_herbs_seed(box<unsigned char>(type)); });
}

void ZV_UIFarmlandPlantDialog::event_plant() {
    if (awaits(this, reply::farm::get_herbs_seed) || !shownPartner() || !gardenLand()) return;
    if (isBatch()) {
        return askSpend(formatText("要消耗%d元宝批量种植吗?", batchPlants_ * topSeedPrice), "getall_max_level_tree",
                        ifAlive(this, [this, plants = batchPlants_] { block_plant(plants); }));
    }
    const bool isSent = Module_Farm::_instance()->sendPlant_herbs(
        box(gardenLand()->getCurFarmlandId()), box(numOf(shownPartner(), "player_role_id")), box<unsigned char>(type_));
    if (isSent) closePanel(panel::farmlandPlantDialog);  // not by a touch that came before the window could be read
}

void ZV_UIFarmlandPlantDialog::block_plant(int plants) {
    Dictionary* order = record({{"seed_level_for_batch", box(dealtQuality_)},
                                {"player_role_id", box(numOf(shownPartner(), "player_role_id"))},
                                {"type", box(type_)},
                                {"plants", box(plants)}});
    closePanel(panel::farmlandPlantDialog);
    if (garden()) garden()->asyncProcessDispatch(panel::farmland, order, ZV_UIFarmlandContent::batchOrdered);
}

// Replies

void ZV_UIFarmlandPlantDialog::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case treeChosen: return async_handle_set_herbs(reply);
        case reply::farm::get_player_roleinfo_list: return async_handle_get_player_roleinfo_list(reply);
        case reply::farm::get_herbs_seed: return async_handle_get_herbs_seed(reply);
        case reply::farm::get_top_herbs_seed: return async_handle_get_top_herbs_seed(reply);
        case reply::farm::refresh_herbs_seed: return async_handle_refresh_herbs_seed(reply);
        case reply::farm::check_role_state: return async_handle_check_role_state(reply);
    }
}

void ZV_UIFarmlandPlantDialog::async_handle_set_herbs(Dictionary* choice) {
    type_ = numOf(choice, "type");
    const TreeLook& look = type_ == experienceTree ? experienceLook : fortuneLook;
    int quality = 0;
    for (ZVUIBase* icon : seedIcons_) {
        icon->set_frame(look.icons, formatText("png_output_%s_%d.png", look.icons, ++quality));
        fitNode(icon, getFloatConfig("tree_sz"), getFloatConfig("tree_sz"));
    }
    description_->setText(look.seedLabel, seedLabelRun);
    description_->setText(look.harvestLabel, harvestLabelRun);
    setTitle(gardenSheet, look.title);
}

void ZV_UIFarmlandPlantDialog::async_handle_get_player_roleinfo_list(Dictionary* reply) {
    showPartners(reply, type_ == experienceTree ? innLastThenWeakest : strongestFirst, lastRoleFor(type_));
}

void ZV_UIFarmlandPlantDialog::async_handle_get_herbs_seed(Dictionary* reply) {
    if (!isAbout("type", type_)) return;
    refreshPrice_ = numOf(reply, "refresh_ingot");
    const int id = numOf(reply, "herbs_id");
    if (!herbRow(id)) return;
    dealtQuality_ = numOf(herbRow(id), "start_level");
    setSeed(isBatch() ? topSeedOf(id) : id);
}

void ZV_UIFarmlandPlantDialog::async_handle_get_top_herbs_seed(Dictionary* reply) {
    if (showResult(reply, {{7, "成功", successIcon}, {tooFewIngots, "元宝不够"}, {10, "已经满星", successIcon}}) !=
        tooFewIngots)
        showNewSeed(reply);
}

void ZV_UIFarmlandPlantDialog::async_handle_refresh_herbs_seed(Dictionary* reply) {
    constexpr int alreadyBest = 8;
    const int result = showResult(reply, {{alreadyBest, "已经满星", successIcon}, {tooFewIngots, "元宝不够"}});
    if (result != alreadyBest && result != tooFewIngots) showNewSeed(reply);
}

void ZV_UIFarmlandPlantDialog::showNewSeed(Dictionary* reply) {
    refreshPrice_ = numOf(reply, "refresh_ingot");  // the best seed comes without one
    setSeed(numOf(reply, "herbs_id"));
}

void ZV_UIFarmlandPlantDialog::async_handle_check_role_state(Dictionary* reply) {
    if (!isAbout("player_role_id", numOf(shownPartner(), "player_role_id"))) return;
    partnerMayPlant_ = numOf(reply, "result") == mayPlant;
    showWhetherHeCanPlant();
}

}  // namespace Zelvan
