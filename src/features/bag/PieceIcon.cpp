#include "features/bag/PieceIcon.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/Values.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

void showPieceIcon(ZVUIBase* icon, Object* row, bool gilded) {
    if (!row) return;
    const std::string sheet = textOf(row, "plist") + (gilded ? "_金" : "");
    icon->set_frame(sheet, onlyFrameOf(sheet));
    icon->setScale(itemIconScale());
}

void fitPieceIcon(ZVUIBase* icon, Object* row, bool gilded, float size) {
    showPieceIcon(icon, row, gilded);
    fitNode(icon, size, size);
}

Color3 pieceColour(Object* row, int goldOilId) {
    return ZVCommonFunctions::itemNameColorByQuality(numOf(row, "quality"), goldOilId);
}

}  // namespace Zelvan
