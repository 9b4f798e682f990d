#include "features/cross_server_realm/realm/CardRow.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

void addCardRow(ZVUIBase* window, const std::vector<ZVUIBase*>& cards) {
    const Size face = window->getContentSize();
    const float gap = window->getFloatConfig("cell_space"), step = cards.front()->getWidth() + gap;
    float x = (face.width - float(cards.size()) * step + gap) / 2;
    for (ZVUIBase* card : cards) {
        place(card, centerLeft, x, face.height / 2 - window->getFloatConfig("black_off"), window);
        x += step;
    }
}

}  // namespace Zelvan
