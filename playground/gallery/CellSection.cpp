#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/drag/ZV_UIEasyDragDrop.h"
#include "UI/layouts/ZVHBoxLayout.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Text.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr int cells = 6, heads = 4, columns = 3;
constexpr float cellSize = 90, step = 94;

class CellSection : public Section {
public:
    CellSection() : Section("拖放与进度") {}

    void loadUIFace() override {
        auto* grid = new Formation;
        addRow({autoreleased(grid)});
        const struct {
            ZVProgressBar* bar;
            float height, share;
        } bars[] = {
            {ZVProgressBar::getGreenProgressBar(), 20, 0.8f},
            {ZVProgressBar::getGreenOldProgressBar(), 20, 0.6f},
            {ZVProgressBar::getBlueProgressBar(), 20, 0.5f},
            {ZVProgressBar::getRedSmallProgressBar(), 14, 0.02f},
            {ZVProgressBar::getOrangeSmallProgressBar(), 14, 0.4f},
            {ZVProgressBar::getYellowSmallProgressBar(), 14, 1},
            {ZVProgressBar::getWorldBossProgressBar(), 20, 0.7f},
        };
        for (const auto& [bar, height, share] : bars) {
            bar->setContentSize({sectionWidth - 28, height});
            bar->setProgress(share);
            addRow({bar});
        }
        auto* working = ZVProgressBar::getBlueProgressBar();
        working->setContentSize({130, 20});
        auto* rest = ZV_UICDTime::object();
        rest->setPrefix("剩余 ");
        rest->setTime(3725);
        rest->start();
        addRow({working, rest});
        working->startTick();
    }

private:
    // Any two cells change places.
    class Formation : public ZVContentPlaneBase {
    public:
        Formation() {
            setContentSize({columns * step, 2 * step});
            for (int i = 0; i < cells; ++i) {
                auto* cell = ZV_UIEasyDragDrop::easyDragDrop(dragKind::formationRole, dragKind::formationRole,
                                                             &Formation::dropped);
                cell->setContentSize({cellSize, cellSize});
                cell->getIcon()->setPosition(cellSize / 2, cellSize / 2);
                cell->setBackgroundColor({255, 255, 255, 30});
                if (i < heads) {
                    cell->setIconWithPlist(formatText("head_%d", i + 1));
                    cell->setDragingIconWithPlist(formatText("head_%d", i + 1));
                    cell->setAcceptDrag(true);
                }
                const Point at = gridPlace(i, columns, {step / 2, 1.5f * step}, {step, -step});
                place(cell, center, at.x, at.y, this);
            }
        }
        void dropped(ZVDataObject* data) {
            auto* from = dynamic_cast<ZV_UIEasyDragDrop*>(data->getCurDragSourceNode());
            auto* to = dynamic_cast<ZV_UIEasyDragDrop*>(data->getCurDropTargetNode());
            if (!from || !to || !data->getAccept()) return;
            from->swapOBJIcon(to);
            from->swapDragAcceptState(to);
        }
    };
};
}  // namespace

ZVContentPlaneBase* cellSection() {
    return autoreleased(new CellSection);
}

}  // namespace Zelvan
