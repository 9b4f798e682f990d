#include "features/farm/garden/BatchPlanting.h"

#include "core/Callbacks.h"
#include "core/Values.h"
#include "features/farm/garden/GardenRules.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float stepSeconds = 0.4f;
}

void BatchPlanting::setOn(bool on) {
    on_ = on;
    farmlandIds_.clear();
    awaitsAnswer_ = false;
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
    awaitsAnswer_ = true;
    Module_Farm::_instance()->sendGet_herbs_seed(box<unsigned char>(treeType_));
    Module_Farm::_instance()->sendGet_top_herbs_seed(box<unsigned char>(treeType_));
}

void BatchPlanting::seedIsBest() {
    Module_Farm::_instance()->sendPlant_herbs(box(farmlandIds_.back()), box(playerRoleId_),
                                              box<unsigned char>(treeType_));
}

void BatchPlanting::planted() {
    if (!std::exchange(awaitsAnswer_, false)) return;  // that was told before
    farmlandIds_.pop_back();
    if (farmlandIds_.empty()) return setOn(false);
    after(this, stepSeconds, [this] { buySeed(); });
}

bool BatchPlanting::hasStopped() const {
    return awaitsAnswer_ && !isOut("farm.get_top_herbs_seed") && !isOut("farm.plant_herbs");
}

}  // namespace Zelvan
