// Challenges and collections: where they join the game.
#pragma once

namespace Zelvan {

void registerChallengesPanels();

}  // namespace Zelvan
