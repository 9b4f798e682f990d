// The panels of the server contest.
#pragma once

namespace Zelvan {

void registerContestPanels();

}  // namespace Zelvan
