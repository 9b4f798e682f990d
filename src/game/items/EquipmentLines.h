// What a piece of equipment adds in combat, at its upgrade level and with its gold oil.
#pragma once

#include "core/Names.h"

#include <optional>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class EquipmentLines {
public:
    struct Line {
        std::string text;  // "普通攻击 +120"
        int value;
        bool grows;  // with each upgrade, even without oil
    };

    // The job chooses the oil's bonus of a weapon.
    EquipmentLines(Dictionary* row, int upgradeLevel, int goldOilId, int jobId);

    // By the name of a column of the item table; nothing for a column of another kind.
    std::optional<Line> combat(const std::string& column) const;
    std::optional<Line> primary(const std::string& column) const;

private:
    Dictionary *const row_, *const oil_;
    const int upgradeLevel_;
};

}  // namespace Zelvan
