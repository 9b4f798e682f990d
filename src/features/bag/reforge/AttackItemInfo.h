// A weapon that the player may choose when he reforges.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Node.h"

#include <string>

namespace Zelvan {

class AttackItemInfo : public Object {
public:
    AttackItemInfo(int itemId, int upgradeLevel);

    int getItemId() const { return itemId_; }
    std::string getItemName() const;
    const std::string& getItemLevel() const { return level_; }  // its name
    int getItemQuality() const;
    std::string getFirstJob() const;  // of those that may wear it

private:
    int itemId_;
    std::string level_;
};

Color3 getItemColor(int quality);

}  // namespace Zelvan
