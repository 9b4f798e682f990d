// A list of weapons under column titles. Its owner gives it a background, and so its size, before it builds its face.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/bag/reforge/AttackItemInfo.h"

#include <functional>
#include <vector>

namespace Zelvan {

class ZVButton;
class ZVScroll;

class ZVUIListBase : public ZVContentPlaneBase {
public:
    static constexpr Color3 titleColour{200, 150, 100};

    struct Column {
        const char* title;
        float halfWidth;
    };
    struct Row {
        std::vector<std::string> texts;  // one a column; the last two take the weapon's colour
        Ref<AttackItemInfo> weapon;
    };
    using Chosen = std::function<void(AttackItemInfo* weapon)>;

    // The columns are always the same. The first row is the lowest.
    void updateListItems(const std::vector<Column>& columns, const std::vector<Row>& rows, Chosen chosen);

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton* rowButton(const Row& row, const std::vector<float>& columnStarts);

    ZVScroll* scroll_ = nullptr;  // child
    Chosen chosen_;
};

}  // namespace Zelvan
