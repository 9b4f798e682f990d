// The road to the west, wider than the screen and dragged sideways. Escorts and kings are its children. It undoes its
// panel's scale: its own units are the screen's.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <functional>
#include <vector>

namespace Zelvan {

class EscortFigure;
class KingFigure;

class ZV_UITakeBible_RoadBox : public ZVContentPlaneBase {
public:
    enum Hidden { hiddenRight = 1, hiddenLeft = 2 };

    // After every drag it tells on which sides more road lies.
    explicit ZV_UITakeBible_RoadBox(std::function<void(int hidden)> dragged);

    std::vector<EscortFigure*> escorts() const;
    EscortFigure* escortOf(int tag) const;
    KingFigure* kingOf(int id) const;  // by the escort's tag, or else by its owner's id on the main server

    void removeFigures();

    void initControls() override;
    void touchMoved(Touch* touch) override;

private:
    Size addScenery(const char* sheet, const char* frame, float x);

    std::function<void(int)> dragged_;
};

}  // namespace Zelvan
