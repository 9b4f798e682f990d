#pragma once

namespace Zelvan {

// The mission panel, the tracker's cell, the sweeps and idle practice.
void registerMissionPanels();

}  // namespace Zelvan
