// A weapon that the player owns, and what it can become.
#pragma once

#include "core/Values.h"
#include "features/bag/reforge/AttackItemInfo.h"

#include <vector>

namespace Zelvan {

class SourceAttackItemInfo : public AttackItemInfo {
public:
    using Targets = std::vector<Ref<AttackItemInfo>>;

    // Of a "pack_item_info" and the record of the role who wears it; null when it lies in the bag.
    SourceAttackItemInfo(Object* piece, Object* wearer)
        : AttackItemInfo(numOf(piece, "item_id"), numOf(piece, "upgrade_level")),
          playerItemId_(numOf(piece, "player_item_id")),
          wearerId_(numOf(wearer, "player_role_id")),
          roleName_(textOf(wearer, "role_name")),
          jobName_(textOf(wearer, "job_name")) {}

    int getPlayerItemId() const { return playerItemId_; }
    int getWearerId() const { return wearerId_; }  // 0: nobody
    const std::string& getRoleName() const { return roleName_; }
    const std::string& getJobName() const { return jobName_; }

    const Targets& getTargetItems() const { return targets_; }
    void setTargetItems(Targets targets) { targets_ = std::move(targets); }

private:
    int playerItemId_, wearerId_;
    std::string roleName_, jobName_;
    Targets targets_;
};

}  // namespace Zelvan
