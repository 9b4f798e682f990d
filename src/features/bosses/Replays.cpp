#include "features/bosses/Replays.h"

#include "UI/Hints.h"
#include "network/WarReport.h"

namespace Zelvan {

void fetchReplay(Object* panel, int reportId, int module, int action) {
    if (fetchWarReport(panel, warReportUrl("wr", reportId), module, action) == Fetched::Empty) showHint(noReportHint);
}

}  // namespace Zelvan
