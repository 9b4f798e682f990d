#include "features/farm/garden/BatchPlanting.h"

#include "core/Callbacks.h"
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
    farmlandIds_.clear();
}

void BatchPlanting::start(std::vector<int> farmlandIds, int playerRoleId, int treeType, int dealtQuality) {
    farmlandIds_ = std::move(farmlandIds);
    playerRoleId_ = playerRoleId;
    treeType_ = treeType;
    if (dealtQuality < topSeedQuality) return buySeed();
    after(this, stepSeconds, [this] { buySeed(); });
}

void BatchPlanting::buySeed() {
    if (!isPlanting()) return;
    Module_Farm::_instance()->sendGet_herbs_seed(box<unsigned char>(treeType_));
    Module_Farm::_instance()->sendGet_top_herbs_seed(box<unsigned char>(treeType_));
}

void BatchPlanting::seedIsBest() {
    Module_Farm::_instance()->sendPlant_herbs(box(farmlandIds_.back()), box(playerRoleId_),
                                              box<unsigned char>(treeType_));
}

void BatchPlanting::planted() {
    farmlandIds_.pop_back();
    if (farmlandIds_.empty()) return setOn(false);
    after(this, stepSeconds, [this] { buySeed(); });
}

}  // namespace Zelvan
