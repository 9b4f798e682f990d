// Activities, events and the daily assistant: where they join the game.
#pragma once

namespace Zelvan {

void registerActivitiesPanels();

}  // namespace Zelvan
