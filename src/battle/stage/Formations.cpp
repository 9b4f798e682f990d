#include "battle/stage/Formations.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/Values.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr int rows = 3;

// Lower places are drawn in front.
void moveTo(Node* place, float x, float y) {
    place->setPosition(x, y);
    place->getParent()->reorderChild(place, ZVRoleLayer::calcZOrderByPoint({x, y}));
}
}  // namespace

void Formations::build(Node* layer, const ZVUIBase& stage) {
    for (auto* side : {&left_, &right_}) {
        for (Node*& node : *side) {
            node = place(ZVUIBase::object(), center, 0, 0, layer);
            node->setContentSize({stage.getFloatConfig("place_w"), stage.getFloatConfig("place_h")});
        }
    }
}

void Formations::layOut(const ZVUIBase& stage, float distance, float leftRise, float rightRise) {
    const auto measure = [&](const char* name) { return stage.getFloatConfig(name); };
    const float axis = (left_.front()->getParent()->getContentSize().width + distance) / 2;
    const float slant = measure("place_off");
    for (int i = 0; i < places; ++i) {
        const float column = float(i / rows), row = float(i % rows);
        moveTo(left_[i], axis - measure("place_left_x") - column * measure("place_left_x_off") - row * slant,
               measure("place_left_y") + leftRise - row * measure("place_left_y_off"));
        moveTo(right_[i], axis + measure("place_right_x") + column * measure("place_right_x_off") + (2 - row) * slant,
               measure("place_right_y") + rightRise - row * measure("place_right_y_off"));
    }
}

Node* Formations::at(int position, bool left) const {
    return itemAt(left ? left_ : right_, position - 1LL);
}

}  // namespace Zelvan
