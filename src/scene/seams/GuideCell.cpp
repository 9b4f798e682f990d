/*
 * Keeps a single maker in a file-wide pointer: the last registration counts, and makeGuideCell
 * only forwards to it.
 */
#include "scene/seams/GuideCell.h"

namespace Zelvan {

namespace {
GuideCellMaker maker = nullptr;
}

void registerGuideCell(GuideCellMaker make) {
    maker = make;
}

ZVUIBase* makeGuideCell(const GuideCellFace& face, ZVTouchSelector* target) {
    return maker ? maker(face, target) : nullptr;
}

}  // namespace Zelvan
