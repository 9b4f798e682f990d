#include "battle/results/ResultPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "battle/results/ZV_UICollectWindows.h"
#include "battle/results/ZV_UIDramaGoods.h"
#include "battle/results/ZV_UIMissionFailureWindows.h"
#include "battle/results/ZV_UIMissionRatingWindows.h"
#include "battle/results/ZV_UIMissionSuccessWindows.h"
#include "battle/results/ZV_UIPKResultWindow.h"
#include "battle/results/ZV_UIWarReportWindow.h"

namespace Zelvan {

void registerResultPanels() {
    registerPanel<ZV_UIPKResultWindow>(panel::pkResultWindow);
    registerPanel<ZV_UIPKFailureWindow>(panel::pkFailureWindow);
    registerPanel<ZV_UIPKSuccessWindow>(panel::pkSuccessWindow);
    registerPanel<ZV_UIWarReportWindow>(panel::warReportWindow);
    registerPanel<ZV_UIDramaGoods>(panel::dramaGoods);
    registerPanel<ZV_UIMissionSuccessWindows>(panel::missionSuccessWindows);
    registerPanel<ZV_UIMissionFailureWindows>(panel::missionFailureWindows);
    registerPanel<ZV_UICollectWindows>(panel::collectWindows);
    registerPanel<ZV_UIMissionRatingWindows>(panel::missionRatingWindows);
}

}  // namespace Zelvan
