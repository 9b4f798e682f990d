#include "game/Openers.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Values.h"

namespace Zelvan {

void showLoadingNotice() {
    openTip(panel::loadingResourceTemplate, nullptr);
}

void hideLoadingNotice() {
    const auto* window = openPanel<ZVTipWindows>(panel::tipWindows);
    if (window && window->getContentType() == panel::loadingResourceTemplate) closePanel(panel::tipWindows);
}

void openFormation(int returnType) {
    openWithBackdrop(panel::deploy, record({{formationReturnsTo, box(returnType)}}));
}

}  // namespace Zelvan
