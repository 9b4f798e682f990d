// The ways into the sweeps. Either takes the place of the current panel.
#pragma once

#include <vector>

namespace Zelvan {

void openSweep(int mission);
void openHeroSweep(int town, const std::vector<int>& missions);

}  // namespace Zelvan
