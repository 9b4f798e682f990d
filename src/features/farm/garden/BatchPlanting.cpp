#include "features/farm/garden/BatchPlanting.h"

#include "core/Values.h"
#include "features/farm/garden/GardenRules.h"
#include "protocol/Module_Farm.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float stepSeconds = 0.4f;
}

void BatchPlanting::setOn(bool on) {
    on_ = on;
    if (!on) unschedule(&BatchPlanting::update_batch_plant);
}

void BatchPlanting::start(std::vector<int> farmlandIds, int playerRoleId, int treeType, int dealtQuality) {
    farmlandIds_ = std::move(farmlandIds);
    playerRoleId_ = playerRoleId;
    treeType_ = treeType;
    schedule(&BatchPlanting::update_batch_plant, stepSeconds);
    if (dealtQuality < topSeedQuality) plantNext();
}

void BatchPlanting::update_batch_plant(float) {
    if (!on_) return setOn(false);
    plantNext();
}

void BatchPlanting::plantNext() {
    if (farmlandIds_.empty() || farmlandIds_.back() == 0) return setOn(false);
    Module_Farm* farm = Module_Farm::_instance();
    auto* type = box<unsigned char>(treeType_);
    farm->sendGet_herbs_seed(type);
    farm->sendGet_top_herbs_seed(type);
    farm->sendPlant_herbs(box(farmlandIds_.back()), box(playerRoleId_), type);
    farmlandIds_.pop_back();
}

}  // namespace Zelvan
